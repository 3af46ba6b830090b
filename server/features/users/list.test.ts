/*
 * Tests the filters, sort orders and read restrictions of the employee list through GET requests.
 * `beforeAll` creates five people named Testenko, and `names` searches for that last name, so
 * other accounts do not disturb the expected results. The map `ids` connects the names used in
 * queries with the ids of people and other records. The clock is fixed because test periods,
 * birthdays and anniversaries are judged relative to today.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { department } from "#common/records/department.ts";
import { level } from "#common/records/level.ts";
import { location } from "#common/records/location.ts";
import { skill } from "#common/records/skill.ts";
import { tag } from "#common/records/tag.ts";
import { user, type User } from "#common/records/user.ts";
import { usersContact, usersSkill } from "#common/records/userRows.ts";
import { readChange, writeChange } from "../../engine/data/change.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";

let vorkan: Testing;
const ids: Record<string, string> = {};
let admin: SignedIn;
let reader: SignedIn;
/** Works in Cem's office, with the permissions of `reader`. */
let neighbour: SignedIn;

beforeAll(async () => {
  vorkan = await startTesting();
  // Today is both Ada's birthday and the last day of Bob's test period, which covers the boundary
  // cases.
  vorkan.service.clock.moveTo(new Date("2027-03-10T12:00:00Z"));
  const { store } = vorkan;
  const add = (firstName: string, values: Partial<User>, keys: string[] = []) => {
    // People share this map with departments, skills and other records, so a name may be used only
    // once.
    ids[firstName] = vorkan.person(keys, { firstName, lastName: "Testenko", ...values }).id;
    return ids[firstName];
  };
  const kyiv = store.insert(location, { name: "Kyiv" });
  ids.Kyiv = kyiv;
  ids.Sales = store.insert(department, { name: "Sales" });
  ids.Art = store.insert(department, { name: "Art" });
  ids.Senior = store.insert(level, { name: "Senior" });
  ids.Go = store.insert(skill, { name: "Go" });
  ids.Mentor = store.insert(tag, { name: "Mentor" });
  const languages = [{ id: "1", language_id: "pl", language_range_id: null, ordering: 0 }];
  // The lower amount 900 must sort before Bob's 1000. Compared as text, "1000" would come before
  // "900-1300".
  add("Ada", { birthDate: "1990-03-10", hireDate: "2020-12-30", salary: "900-1300", salaryCurrency: "EUR", departmentId: ids.Sales });
  add("Bob", { birthDate: "1985-01-05", hireDate: "2027-02-01", testPeriod: "2027-03-10", salary: "1000", departmentId: ids.Art });
  // Cem's test period ended yesterday, so he no longer counts as being on it, while Bob still
  // does.
  add("Cem", {
    birthDate: "2000-12-31",
    hireDate: "2027-01-01",
    testPeriod: "2027-03-09",
    locationId: kyiv,
    levelId: ids.Senior,
    languages,
  });
  // Dan is dismissed and appears only if the requested status includes him. Eva is blocked but
  // still listed by default.
  add("Dan", { status: "archived", dismissalDate: "2026-01-01" });
  add("Eva", { status: "blocked", country: "PL" });
  store.insert(usersContact, { userId: ids.Cem!, type: "telegram", value: "@cem" });
  store.insert(usersSkill, { userId: ids.Cem!, skillId: ids.Go });
  writeChange(store, user, readChange(store, user, { tags: [ids.Mentor] }, ids.Cem), ids.Cem);
  admin = vorkan.person(["all"]);
  // These keys lack `users.location.other.read`, so filters by readable properties find only
  // people of the user's own office or of none. They do not open skills either.
  const keys = ["users.module.read", "users.information.job.other.read", "users.information.general.other.read"];
  reader = vorkan.person(keys);
  neighbour = vorkan.person(keys, { locationId: kyiv });
});
afterAll(() => vorkan.close());

/** Returns the names of found people. "$Sales" in the query stands for the id of the record with this name. */
async function names(person: SignedIn, query: string) {
  // A name missing from `ids` turns into the text "undefined" in the query, so check the spelling
  // if a case finds nobody.
  const queryWithIds = query.replace(/\$(\w+)/g, (_, name) => ids[name]!);
  const { result, data } = (await person.get(`/users/common?search=Testenko&${queryWithIds}`)).body;
  return result.map((id: string) => data.user[id].firstName).join(" ");
}

// The names are compared as one string, so the order is fixed by first name. The birthday range
// runs across New Year: from 20 December to 10 January it must find Cem, born on 31 December, and
// Bob, born on 5 January.
describe("people are found", () => {
  const byName = "&orderBy=first_name&orderDir=ASC";
  it.each([
    ["", "Ada Bob Cem Eva"],
    ["status=all", "Ada Bob Cem Dan Eva"],
    ["status=archived,blocked", "Dan Eva"],
    ["departmentIds=$Sales,$Art", "Ada Bob"],
    ["usersWithoutDepartment=true", "Cem Eva"],
    ["levelIds=$Senior", "Cem"],
    ["locationIds=NULL", "Ada Bob Eva"],
    ["employmentIds=not-selected", "Ada Bob Cem Eva"],
    ["skillIds=$Go", "Cem"],
    ["tagIds=$Mentor", "Cem"],
    ["languageIds=pl,en", "Cem"],
    ["contactType=telegram", "Cem"],
    ["country=PL", "Eva"],
    ["testPeriod=onTestPeriod", "Bob"],
    ["testPeriod=notOnTestPeriod", "Ada Cem Eva"],
    ["todayBirthDate=2026-12-20,2027-01-10", "Bob Cem"],
    ["anniversary=2027-02-01,2027-02-28", "Bob"],
    ["ids=$Ada,$Eva", "Ada Eva"],
  ])("by %s", async (query, expected) => expect(await names(admin, query + byName)).toBe(expected));
});

// Only the beginning is compared, because people without the property are in the list too.
// Ascending age starts with the latest birth date, and ascending tenure with the latest hire date.
describe("people are sorted", () => {
  // "birth_date" and "anniversary" sort by the next such day, starting with today, 10 March
  it.each([
    ["department", "Bob Ada"],
    ["salary", "Ada Bob"],
    ["age", "Cem Ada Bob"],
    ["tenure", "Bob Cem Ada"],
    ["birth_date", "Ada Cem Bob"],
    ["anniversary", "Ada Cem Bob"],
  ])("by %s", async (orderBy, expected) => expect((await names(admin, `orderBy=${orderBy}&orderDir=ASC`)).startsWith(expected)).toBe(true));
});

it("sorts people with the same first name by last name", async () => {
  // The people are neither created nor requested in alphabetical order, so the expected order can
  // come only from sorting.
  const people = ["Wolf", "Abel", "Moss"].map((lastName) => vorkan.person([], { firstName: "Zoe", lastName }).id);
  const { result, data } = (await admin.get(`/users/common?ids=${people.join()}&orderBy=first_name&orderDir=ASC`)).body;
  expect(result.map((id: string) => data.user[id].lastName)).toEqual(["Abel", "Moss", "Wolf"]);
});

it("ignores filters and sort orders by hidden properties, and finds people only in offices where the property is visible", async () => {
  const everybody = await names(reader, "");
  expect(await names(reader, "skillIds=$Go")).toBe(everybody);
  // Skills are hidden from the reader, so that filter changes nothing. Levels are readable, but
  // Cem works in another office, so this one finds nobody.
  expect(await names(reader, "levelIds=$Senior")).toBe("");
  expect(await names(neighbour, "levelIds=$Senior")).toBe("Cem");
  // Ignoring the sort by age must leave the same order as sorting by the time of the last update.
  expect(await names(reader, "orderBy=age&orderDir=ASC")).toBe(await names(reader, "orderBy=updated_at&orderDir=ASC"));
});
