/*
 * Checks that the right name, or none, is found in sample CVs of many layouts. Each layout is
 * rendered both as a PDF and as a DOCX, read back with `textOf` and passed to `extractDetails`, so
 * text reading and name search are tested together. The shared blocks of skills and work surround
 * the names with realistic distractions.
 */
import { expect, it } from "vitest";
import { extractDetails } from "./extractDetails.ts";
import { docx, pdf, type SampleLine } from "./samples.ts";
import { textOf } from "./text.ts";

/**
 * Long on purpose: the body size is the one with the most characters. These 62 characters, used
 * twice in `work`, outweigh the 31 characters of its two headings at 14.
 */
const story = "Led the redesign of the main product and taught two colleagues";
/**
 * "Public Speaking" and "Event Planning" are shaped like names and contain no word from
 * `nonNames`, so only size, position and the email address can rule them out.
 */
const skills = [["Skills", 14], "Adobe Photoshop", "Public Speaking", "Event Planning", ["Languages", 14], "English"] as SampleLine[];
const work = [["Work Experience", 14], ["Acme Corporation", 11], story, ["Key Achievements", 14], story] as SampleLine[];
const skillsUa = [["Навички", 14], "Adobe Photoshop", "Робота в команді", ["Мови", 14], "Англійська"] as SampleLine[];
/**
 * "Нова Пошта" is shaped like a name, too, and is rejected because of "пошта" in `nonNames`.
 */
const workUa = [["Досвід роботи", 14], ["Нова Пошта", 11], "Керувала командою з пʼяти людей", ["Освіта", 14]] as SampleLine[];
const workRu = [["Опыт работы", 14], ["Альфа Банк", 11], "Руководил командой из пяти человек", ["Образование", 14]] as SampleLine[];

/**
 * `what` completes the test title. `name` is the expected result in the order first, middle, last,
 * or empty if no name may be found.
 */
type Layout = [what: string, name: string, ...columns: SampleLine[][]];
/**
 * A layout usually isolates one clue. In "a larger job above", the job has size 34 and the name
 * only 18, but "i.tkach" and "Ткач" both reduce to the consonants "tkc", so the name wins.
 */
const layouts: Layout[] = [
  ["skills at the side", "Emily Johnson", ["New York", "emily@mail.test", ...skills], [["Emily Johnson", 28], "UX Designer", ...work]],
  [
    "an email address without the name",
    "Олена Кравець",
    ["Біла Церква", "sunny@mail.test", ...skillsUa],
    [["Олена Кравець", 26], ...workUa],
  ],
  ["the name at the side", "Иван Жуков", [["Иван", 22], ["Жуков", 22], "Нижний Новгород", "wolf@mail.test"], [["Обо мне", 14], ...workRu]],
  ["capital letters", "Тарас Гончар", [["ТАРАС ГОНЧАР", 24], "Кухар", "cook@mail.test", ...workUa]],
  ["separate accents", "Сергій Їжак", [["Сергій Їжак".normalize("NFD"), 24], "Кухар", ...workUa]],
  ["spaced letters", "Марія Коваль", [["МАРІЯ КОВАЛЬ", 24, 8], ["ДИЗАЙНЕРКА", 12, 4], "mk@mail.test", ...workUa]],
  ["a title above", "Grace Lee", [["Curriculum vitae", 30], ["Grace Lee", 18], "gl@mail.test", ...work]],
  ["a title beside", "Софія Бондар", [["Резюме: Софія Бондар", 20], "+380 67 123 45 67", ...workUa]],
  ["two lines", "Noah Williams", skills, [["Noah", 30], ["Williams", 30], "Barista", ...work]],
  ["two lines in capitals, all of one size", "Ганна Лис", ["ГАННА", "ЛИС", "Бариста", "Київ"]],
  ["a job beside", "Дмитро Савчук", [["Дмитро Савчук – Бариста", 22], "ds@mail.test", ...workUa]],
  ["a larger job above", "Ирина Ткач", [["Бариста", 34], ["Ирина Ткач", 18], "i.tkach@mail.test", ...workRu]],
  ["a table", "Ірина Мельник", [["Сільпо Маркет", 22], "Імʼя", "Ірина Мельник", "Місто", "Кривий Ріг"]],
  ["a form", "Юлія Гнатюк", [["Сільпо Маркет", 22], "ПІБ: Гнатюк Юлія", "Місто: Кривий Ріг"]],
  ["the father's name", "Сергій Іванович Руденко", [["РУДЕНКО", 26], ["Сергій Іванович", 26], "Водій", ...workUa]],
  ["the surname first", "Екатерина Сергеевна Кузнецова", [["Кузнецова Екатерина Сергеевна", 20], "Женщина, 30 лет", ...workRu]],
  ["the surname first, in Latin letters", "Olena Kovalenko", [["Kovalenko Olena", 20], "Lviv, ok@mail.test", ...work]],
  ["an initial and a degree", "John A. Smith", [["John A. Smith, MBA", 20], "San Diego", ...work]],
  ["a hyphen and an apostrophe in the name", "Anna-Maria O'Neill", skills, [["ANNA-MARIA O'NEILL", 20], ...work]],
  [
    "letters of one size, the job first",
    "Ivan Petrenko",
    ["Frontend Developer", "Ivan Petrenko | Kyiv", "tel|ivan@mail.test", "Skills", "Public Speaking"],
  ],
  ["references", "Mia Clark", ["References", "John Brown", "Mary Black", "mia@mail.test"], [["Mia Clark", 20], ...work]],
  ["no name, but skills", "", ["Public Speaking", "Event Planning", "cat@mail.test"], work],
  ["no name, but a large greeting", "", [["Hello there!", 30], ["Fun Facts", 14], "Coffee Lover", ...work]],
];

/** Only matters for phone numbers. */
const country = "";
const nameOf = async (file: Uint8Array) => {
  // Missing parts are null and get dropped, so a CV without a name gives an empty string.
  const { firstName, middleName, lastName } = extractDetails(await textOf(file), country);
  return [firstName, middleName, lastName].filter(Boolean).join(" ");
};

it.each(layouts)("finds the name in a CV with %s", async (_, name, ...columns) => {
  // Comparing both formats at once shows in a failure which of them differs.
  expect([await nameOf(new Uint8Array(Buffer.from(pdf(...columns)))), await nameOf(docx(...columns))]).toEqual([name, name]);
});
