// Most employees of the demo company have generated names and jobs.
import type { Job } from "./positions.demo.ts";

/** Names in Cyrillic and Latin letters. Men's and women's names alternate. */
const firstNames = [
  "Остап Ostap",
  "Ірина Iryna",
  "Павло Pavlo",
  "Тетяна Tetiana",
  "Микола Mykola",
  "Світлана Svitlana",
  "Юрій Yurii",
  "Марія Mariia",
  "Степан Stepan",
  "Діана Diana",
  "Олексій Oleksii",
  "Людмила Liudmyla",
  "Василь Vasyl",
  "Катерина Kateryna",
  "Тимофій Tymofii",
  "Зоряна Zoriana",
  "Гліб Hlib",
  "Ольга Olha",
  "Захар Zakhar",
  "Лідія Lidiia",
  "Ярослав Yaroslav",
];

/**
 * Each entry is a Cyrillic and a Latin spelling with one space between, because `nameAt` splits
 * there. The length must not be divisible by 3, 5 or 7: with 35 entries, steps of 5 would reach
 * only 7 surnames, and full names would repeat after 21 people.
 */
const lastNames = [
  "Їжак Yizhak",
  "Кравченко Kravchenko",
  "Ткачук Tkachuk",
  "Єрмак Yermak",
  "Бондаренко Bondarenko",
  "Ґалаґан Galagan",
  "Гуменюк Humeniuk",
  "Довженко Dovzhenko",
  "Заєць Zaiets",
  "Іваненко Ivanenko",
  "Кириленко Kyrylenko",
  "Литвин Lytvyn",
  "Мороз Moroz",
  "Назаренко Nazarenko",
  "Онищук Onyshchuk",
  "Панченко Panchenko",
  "Руденко Rudenko",
  "Сорока Soroka",
  "Терещенко Tereshchenko",
  "Усик Usyk",
  "Филипчук Fylypchuk",
  "Харченко Kharchenko",
  "Цимбал Tsymbal",
  "Чумак Chumak",
  "Шаповал Shapoval",
  "Щербак Shcherbak",
  "Юрчук Yurchuk",
  "Яременко Yaremenko",
  "Гончар Honchar",
  "Вовк Vovk",
  "Білик Bilyk",
  "Дяченко Diachenko",
  "Кушнір Kushnir",
  "Пономаренко Ponomarenko",
];

/** Number of generated employees by job. */
const jobs: Partial<Record<Job, number>> = {
  "Customer support specialist": 32,
  "Research engineer": 14,
  "Account executive": 14,
  "Backend engineer": 12,
  "Frontend engineer": 8,
  "QA engineer": 7,
  "Data analyst": 4,
  Adviser: 4,
  "Product designer": 3,
  "Office coordinator": 3,
};

type Colleague = [firstName: string, lastName: string, job: Job, monthsEmployed: number, email: string];

/** Returns a generated name. The lists' lengths have no common divisor, so full names repeat only after some 700 people. */
export function nameAt(index: number) {
  const names = [firstNames[index % firstNames.length]!, lastNames[(index * 5) % lastNames.length]!].map((name) => name.split(" "));
  // Every fourth person is shown in Latin letters. Index 3 takes Тетяна and, at (3 * 5) % 34 = 15,
  // Панченко, which gives Tetiana Panchenko.
  const isLatin = index % 4 === 3;
  const [firstName, lastName] = names.map(([cyrillic, latin]) => (isLatin ? latin : cyrillic)) as [string, string];
  // The handle is Latin even if the name is shown in Cyrillic, because it becomes the beginning of
  // the email address.
  return { firstName, lastName, handle: names.map(([, latin]) => latin!.toLowerCase()).join(".") };
}

/**
 * People are numbered in the order of `jobs`: 0 to 31 are support specialists, 32 to 45 research
 * engineers. Changing a count moves the names after it to other jobs.
 */
export const colleagues: Colleague[] = Object.entries(jobs)
  .flatMap(([job, count]) => Array.from({ length: count }, () => job as Job))
  .map((job, index) => {
    const { firstName, lastName, handle } = nameAt(index);
    // The months range from 0 to 89. Index 7 gives 96 % 90 = 6.
    return [firstName, lastName, job, (index * 13 + 5) % 90, `${handle}@vorkan.test`];
  });

/**
 * Depends on women's names standing at odd positions. Both spellings become separate entries.
 */
export const womensNames = firstNames.filter((_, index) => index % 2 === 1).flatMap((name) => name.split(" "));
