// The people of the demo company and what they work as.
import type { User } from "#common/records/user.ts";

/**
 * Maps the name of a position to its description, or to null when it has none. The names are
 * repeated as plain text in `people` and in the `jobs` of `departments`, so a renamed position
 * must be changed in all three places. The compiler does not help with that: the annotation makes
 * `keyof typeof positions` an ordinary string, and a misspelled position in `people` still
 * compiles. Each position is a job of exactly one department at present; "Data analyst", for
 * example, belongs to Product. The descriptions use Markdown, where `\n\n` begins a new paragraph
 * or a list.
 */
export const positions: Record<string, string | null> = {
  "Account executive": null,
  "Backend engineer": "Writes the services behind our products.\n\n- Node.js or Go\n- SQL\n- at least **three years** of practice",
  "Customer support specialist": null,
  "Data analyst": null,
  "Engineering manager": "Leads a team of four to eight engineers and talks to each of them *every week*.",
  "Frontend engineer": null,
  "Head of finance": null,
  "HR generalist": null,
  "Legal counsel": "Every contract passes this desk before it is signed.",
  "Office coordinator": null,
  "Product designer": "Shows three clickable drafts in the interview.",
  "Product manager": null,
  "QA engineer": null,
  "Talent partner": null,
};

/** What people see and change of their own records. */
const ownRecord = [
  "profile.avatar.change.write",
  "profile.information.additional.contacts.read",
  "profile.information.additional.contacts.write",
  "profile.information.children.read",
  "profile.information.education.read",
  "profile.information.languages.read",
  "profile.information.languages.write",
  "profile.information.portfolio.read",
  "profile.information.portfolio.write",
  "profile.information.salary.read",
  "profile.information.skills.read",
  "profile.information.tags.read",
];

/**
 * Maps the name of a role to its permissions. There is no annotation, so `keyof typeof roles` is
 * the union of these four names and the compiler rejects an unknown role in `accounts`. The
 * permissions themselves are plain strings here, and a misspelled one compiles. Owner and
 * Administrator hold a single entry each, while Recruiter and Employee spread `ownRecord`, so a
 * line added there reaches both of them but not the first two. Employee, for example, has the 12
 * entries of `ownRecord` and 3 of its own, 15 together.
 */
export const roles = {
  Owner: ["owner"],
  Administrator: ["all"],
  Recruiter: [
    "recruiter",
    ...ownRecord,
    "candidates.create",
    "candidates.information.main.read",
    "candidates.information.main.write",
    "departments.module.read",
    "levels.module.read",
    "messages.module.candidates.read",
    "messages.module.candidates.write",
    "platforms.module.read",
    "positions.module.read",
    "skills.module.read",
    "steps.module.read",
    "tags.module.read",
    "templates.module.read",
    "users.module.read",
    "vacancies.module.read",
    "vacancies.module.write",
  ],
  Employee: [...ownRecord, "knowledge.module.public.read", "posts.module.read", "users.module.read"],
};

/** Those whose addresses a newcomer signs in with. */
export const accounts: Record<string, keyof typeof roles> = {
  "owner@vorkan.test": "Owner",
  "admin@vorkan.test": "Administrator",
  "recruiter@vorkan.test": "Recruiter",
  "employee@vorkan.test": "Employee",
};

/** First name, last name, position, months in the company and the address, when it does not follow from the name. */
export const people: [string, string, keyof typeof positions, number, string?][] = [
  ["Iryna", "Marchenko", "Head of finance", 98, "owner@vorkan.test"],
  ["Oleh", "Bondar", "HR generalist", 87, "admin@vorkan.test"],
  ["Sofia", "Kravets", "Talent partner", 41, "recruiter@vorkan.test"],
  ["Marko", "Lysenko", "Frontend engineer", 14, "employee@vorkan.test"],
  ["Олена", "Гнатюк", "Account executive", 52, "olena.hnatiuk@vorkan.test"],
  ["Daniel", "Novak", "Account executive", 19],
  ["Христина", "Ярема", "Account executive", 7, "khrystyna.yarema@vorkan.test"],
  ["Andrii", "Tkachenko", "Backend engineer", 74],
  ["Тарас", "Шевчук", "Backend engineer", 66, "taras.shevchuk@vorkan.test"],
  ["Євген", "Коваль", "Backend engineer", 58, "yevhen.koval@vorkan.test"],
  ["Emma", "Lindqvist", "Backend engineer", 45],
  ["Bohdan", "Savchuk", "Backend engineer", 37],
  ["Ігор", "Мельник", "Backend engineer", 28, "ihor.melnyk@vorkan.test"],
  ["Łukasz", "Zieliński", "Backend engineer", 22, "lukasz.zielinski@vorkan.test"],
  ["Nazar", "Petrenko", "Backend engineer", 11],
  ["Соломія", "Ґудзь", "Backend engineer", 3, "solomiia.gudz@vorkan.test"],
  ["Kateryna", "Moroz", "Customer support specialist", 49],
  ["Роман", "Їжакевич", "Customer support specialist", 33, "roman.yizhakevych@vorkan.test"],
  ["Юлія", "Поліщук", "Customer support specialist", 25, "yuliia.polishchuk@vorkan.test"],
  ["Tom", "Baker", "Customer support specialist", 16],
  ["Марʼяна", "Олійник", "Customer support specialist", 5, "mariana.oliinyk@vorkan.test"],
  ["Viktor", "Hrytsenko", "Data analyst", 36],
  ["Аліна", "Бойко", "Data analyst", 12, "alina.boiko@vorkan.test"],
  ["Serhii", "Rudenko", "Engineering manager", 83],
  ["Ганна", "Кравчук", "Engineering manager", 61, "hanna.kravchuk@vorkan.test"],
  ["Maksym", "Bilous", "Frontend engineer", 55],
  ["Дарина", "Лисенко", "Frontend engineer", 44, "daryna.lysenko@vorkan.test"],
  ["Chloé", "Martin", "Frontend engineer", 31, "chloe.martin@vorkan.test"],
  ["Остап", "Федорук", "Frontend engineer", 24, "ostap.fedoruk@vorkan.test"],
  ["Yana", "Klymenko", "Frontend engineer", 17],
  ["Артем", "Єфименко", "Frontend engineer", 9, "artem.yefymenko@vorkan.test"],
  ["Polina", "Sydorenko", "Frontend engineer", 2],
  ["Наталія", "Дорошенко", "HR generalist", 39, "nataliia.doroshenko@vorkan.test"],
  ["James", "Whitfield", "Legal counsel", 47],
  ["Оксана", "Паламарчук", "Office coordinator", 29, "oksana.palamarchuk@vorkan.test"],
  ["Zlata", "Ostapenko", "Product designer", 57],
  ["Іван", "Романюк", "Product designer", 34, "ivan.romaniuk@vorkan.test"],
  ["Mia", "Fischer", "Product designer", 21],
  ["Лев", "Данилюк", "Product designer", 6, "lev.danyliuk@vorkan.test"],
  ["Dmytro", "Vasylenko", "Product manager", 63],
  ["Вікторія", "Стеценко", "Product manager", 26, "viktoriia.stetsenko@vorkan.test"],
  ["Oliver", "Grant", "Product manager", 10],
  ["Roman", "Havryliuk", "QA engineer", 43],
  ["Анастасія", "Ющенко", "QA engineer", 18, "anastasiia.yushchenko@vorkan.test"],
  ["Ihor", "Zadorozhnyi", "QA engineer", 8],
  ["Уляна", "Чорна", "Talent partner", 20, "uliana.chorna@vorkan.test"],
  ["Denys", "Honchar", "Backend engineer", 35],
  ["Lina", "Berg", "Product designer", 0],
];

/** Those who do not work here any more, or not yet. */
export const standings: Record<string, Partial<User>> = {
  "denys.honchar@vorkan.test": { status: "archived", dismissalType: "resigned", dismissalComment: "Moved to another city" },
  "lina.berg@vorkan.test": { status: "invited" },
};
