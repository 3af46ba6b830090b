// Employees of the demo company.
import type { Id } from "#common/api.ts";
import { user, type User } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { hour } from "../engine/clock.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { setSetting } from "../engine/settings.ts";
import { colleagues } from "./colleagues.demo.ts";
import { fillEmployments } from "./employments.demo.ts";
import { fillPositions, type Job } from "./positions.demo.ts";
import { fillRoles } from "./roles.demo.ts";
import { fillTimetables } from "./timetables.demo.ts";
import { fillDetails } from "./userDetails.demo.ts";
import { userByEmail } from "./users/kind.ts";

/** Roles of the demo accounts, by e-mail address. */
export const accounts: Record<string, keyof ReturnType<typeof fillRoles>> = {
  "owner@vorkan.test": "Owner",
  "admin@vorkan.test": "Administrator",
  "recruiter@vorkan.test": "Recruiter",
  "employee@vorkan.test": "Employee",
  "hr@vorkan.test": "HR manager",
};

/** `months` is the time in the company. The e-mail address is derived from the name if it is missing. */
type DemoEmployee = [firstName: string, lastName: string, job: Job, months: number, email?: string];
/**
 * The position in this list matters: `exceptionsAt` picks people by it, and office, salary,
 * birthday and other details are derived from it. Inserting somebody in the middle would shift all
 * of these for everybody after. Only the first `demo.size` entries are used, so the account with
 * the role "HR manager", at index 32, needs a size of at least 33.
 */
const employees: DemoEmployee[] = [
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
  ["Nataliia", "Doroshenko", "HR generalist", 39, "hr@vorkan.test"],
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
  ["Мирослава", "Їжак", "Research engineer", 64, "myroslava.yizhak@vorkan.test"],
  ...colleagues,
];

/** Returns the special properties of an employee, by the index in `employees`: some have left, been invited, or have an anniversary. */
function exceptionsAt(demo: Demo, index: number): Partial<User> {
  // `overrides` is spread last, so it could also replace the status or the date.
  const dismissed = (dismissalDate: string, overrides: Partial<User>): Partial<User> => ({
    status: "archived",
    dismissalDate,
    ...overrides,
  });
  // These values are spread last into the record in `fillUsers` and replace the generated ones,
  // such as the hire date at index 62. Index 55 has a dismissal date but no "archived" status,
  // unlike those made with `dismissed`.
  const exceptions: Record<number, Partial<User>> = {
    46: dismissed(demo.monthsAgo(1), { dismissalType: "resigned", dismissalComment: "Moved to another city" }),
    47: { status: "invited" },
    55: { dismissalDate: demo.day(12), dismissalType: "resigned", dismissalComment: "Goes to university" },
    // hired on this day four years ago, which also exists if today is February 29
    62: { hireDate: `${Number(demo.day(0).slice(0, 4)) - 4}${demo.day(0).slice(4)}` },
    70: { status: "blocked" },
    84: dismissed(demo.monthsAgo(3), { dismissalType: "mutualAgreement" }),
    96: { status: "inactive" },
    103: { status: "invited" },
    118: { status: "blocked" },
    127: dismissed(demo.monthsAgo(2), { dismissalType: "dismissed" }),
  };
  // An empty object leaves the generated record as it is.
  return exceptions[index] ?? {};
}

/**
 * `index` is the position in `employees`, not in the resulting map, which lacks people whose
 * address was already in use.
 */
export type Colleague = { id: Id; firstName: string; job: Job; months: number; index: number };

/** Returns the employees by the first part of their e-mail addresses: "owner", "recruiter", "roman.havryliuk". */
export function* fillUsers(demo: Demo): Generator<void, Map<string, Colleague>> {
  const { store, owner } = demo;
  const roles = demo.resultOf(fillRoles);
  const positions = demo.resultOf(fillPositions);
  const timetables = demo.resultOf(fillTimetables);
  const employments = demo.resultOf(fillEmployments);
  const detailsOf = demo.resultOf(fillDetails);
  const staff = new Map<string, Colleague>();
  setSetting(store, "users.defaultRoleId", roles.Employee);
  setSetting(store, "users.tagsEnabled", "true");
  // The index comes from the list and not from a count of written records, so skipping somebody
  // does not change the details of those who follow.
  for (const [index, [firstName, lastName, job, months, givenEmail]] of employees.slice(0, demo.size).entries()) {
    // The derived address keeps the letters of the name, so names with Cyrillic or accented
    // letters have an explicit address in the list.
    const email = givenEmail ?? `${firstName}.${lastName}@vorkan.test`.toLowerCase();
    const handle = email.split("@")[0]!;
    const colleague = { firstName, job, months, index };
    // the company's existing owner takes the place of this employee
    if (owner && accounts[email] === "Owner") {
      // Nothing is written for the owner, but the map still needs the entry, so that others can
      // find the owner by handle. Name, job and months are those of the list, not of the existing
      // record.
      staff.set(handle, { ...colleague, id: owner.id });
      continue;
    }
    // the existing owner may already use this address
    if (userByEmail(store, email)) continue;
    // The demo accounts have a role as their handle, such as "recruiter", so their nickname is
    // made from the name instead. It only goes into contacts and portfolio links, while the map
    // keeps the handle as its key.
    const nickname = email in accounts ? `${firstName}.${lastName}`.toLowerCase() : handle;
    // One in eleven works part time: index 6, 17, 28 and so on. Timetable and employment both
    // depend on this, so they agree.
    const isPartTime = index % 11 === 6;
    // The order of the spreads matters, since later values win: first the basic data, then the
    // details, then the exceptions. The trial period is set only below 4 months. With 2 months,
    // `monthsAgo` gets -1, which is a month ahead, so that period is still running.
    const body = {
      firstName,
      lastName,
      email,
      roleId: roles[accounts[email] ?? "Employee"],
      positionId: positions[job],
      timetableId: timetables[isPartTime ? "Half days" : "Full week"],
      employmentId: employments[isPartTime ? "Part time" : "Full time"],
      // people hired this month started on its first day, since other days may be in the future
      hireDate: demo.monthsAgo(months, months === 0 ? 0 : index * 5),
      // ends three months after the hire date
      testPeriod: months < 4 ? demo.monthsAgo(months - 3) : null,
      ...detailsOf(colleague, nickname),
      ...exceptionsAt(demo, index),
    };
    // `writeChange` returns the id of the record, which completes the entry. The entry is made
    // before the `yield`, so the map already contains this person when the generator pauses.
    staff.set(handle, { ...colleague, id: writeChange(store, user, readChange(store, user, body)) });
    // Pauses after each written employee, so the caller can do other work in between. Skipped
    // entries do not pause.
    yield;
  }
  // The map is the generator's return value, so it is available only once the generator has run to
  // its end. A `for...of` loop would drop it.
  return staff;
}

/** Sets plausible creation and change dates. It runs last, since other parts change these records. */
export function setUserDates(demo: Demo): void {
  const { store, now, owner } = demo;
  for (const { id, index } of demo.resultOf(fillUsers).values()) {
    // The existing owner is a record that this demo did not create, so its dates stay.
    if (id === owner?.id) continue;
    // The hire date is read back from the store, since an exception may have replaced the one
    // derived from `months`.
    const createdAt = `${store.get(user, id)!.hireDate}T00:00:00.000Z`;
    // Spreads the changes over about four months, with the last hour left free so that none is in
    // the future. Index 10 gives 370 % 150 = 70, so 70 * 19 + 1 = 1331 hours ago, which is about
    // 55 days.
    const changedAt = new Date(now.getTime() - ((index * 37) % 150) * 19 * hour - hour).toISOString();
    // Both are ISO strings in UTC of the same length, so comparing them as text compares the
    // times. The later one is taken, since a record cannot change before it exists: index 47 was
    // hired this month, but its computed change is about 70 days old, so it gets the creation
    // date.
    store.update(user, id, { createdAt, updatedAt: createdAt > changedAt ? createdAt : changedAt });
  }
}
