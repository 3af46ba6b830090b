/*
 * Exercises offices and holiday calendars over the routes of a running test service and checks
 * what people with different permissions get back. All tests share one service, two Ukrainian
 * offices (Kyiv and Lviv) and one calendar that both offices use. Several tests expect exactly
 * these two offices in a list, so an office created along the way is removed again, and the test
 * that leaves more offices behind comes last. People are signed in per test, with just the
 * permissions that the case is about.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { holiday, holidayDay } from "#common/records/holiday.ts";
import { location } from "#common/records/location.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let kyiv: string;
let lviv: string;
let calendar: string;
beforeAll(async () => {
  vorkan = await startTesting();
  const { store } = vorkan;
  kyiv = store.insert(location, { name: "Kyiv", country: "UA", city: "Київ" });
  lviv = store.insert(location, { name: "Lviv", country: "UA", city: "Львів" });
  calendar = store.insert(holiday, { name: "Feasts" });
  store.insert(holidayDay, { holidayId: calendar, day: "2000-01-01", name: "New Year" });
  // This person has no office, so both offices count as other ones. The holidays permission is
  // needed as well: without it the change would be saved but the calendars left out, as a test
  // below shows.
  const editor = vorkan.person(["locations.module.other.write", "holidays.module.write"]);
  for (const id of [kyiv, lviv]) await editor.patch(`/locations/${id}`, { holidays: [calendar] });
});
afterAll(() => vorkan.close());

const [readOwn, writeOwn] = ["locations.module.self.read", "locations.module.self.write"];
const [readOthers, writeOthers] = ["locations.module.other.read", "locations.module.other.write"];
const officePermissions = [readOwn, writeOwn, readOthers, writeOthers];

// Each row adds one permission to the row before. Reading other offices does not make them
// editable (fourth row), and creating an office depends on the permission to write one's own, not
// on that for others.
it.each<{ permissions: string[]; listed: string[]; editable: string[]; canCreate: boolean }>([
  { permissions: [], listed: [], editable: [], canCreate: false },
  { permissions: [readOwn], listed: ["Kyiv"], editable: [], canCreate: false },
  { permissions: [readOwn, writeOwn], listed: ["Kyiv"], editable: ["Kyiv"], canCreate: true },
  { permissions: [readOwn, writeOwn, readOthers], listed: ["Kyiv", "Lviv"], editable: ["Kyiv"], canCreate: true },
  { permissions: officePermissions, listed: ["Kyiv", "Lviv"], editable: ["Kyiv", "Lviv"], canCreate: true },
])("an employee in Kyiv with $permissions sees $listed and can edit $editable", async ({ permissions, listed, editable, canCreate }) => {
  const person = vorkan.person(permissions, { locationId: kyiv });
  // With "users", the list contains only offices that the user may view; without it, the names of all.
  const { result, data } = (await person.get("/locations?relations=users,holidays&orderBy=name&orderDir=ASC")).body;
  // `result` holds the ids in the requested order, while `data.location` is keyed by id, so the
  // records have to be put in order through `result`.
  const offices: { name: string; readonly: boolean }[] = result.map((id: string) => data.location[id]);
  expect(offices.map(({ name }) => name)).toEqual(listed);
  expect(offices.filter(({ readonly }) => !readonly).map(({ name }) => name)).toEqual(editable);

  const statusIf = (isAllowed: boolean) => (isAllowed ? 200 : 403);
  expect((await person.patch(`/locations/${kyiv}`, { address: "1" })).status).toBe(statusIf(editable.includes("Kyiv")));
  expect((await person.patch(`/locations/${lviv}`, { address: "1" })).status).toBe(statusIf(editable.includes("Lviv")));
  const created = await person.post("/locations", { name: "New", country: "PL" });
  expect(created.status).toBe(statusIf(canCreate));
  // The next rows and tests expect only Kyiv and Lviv, so the new office must not stay.
  if (created.status === 200) vorkan.store.remove(location, created.body.result);
});

it("shows all offices and their holidays to employees without permissions", async () => {
  const employee = vorkan.person([], { locationId: kyiv });
  const options = (await employee.get("/locations?orderBy=name&orderDir=ASC&page=1&perPage=1")).body;
  // The total counts both offices although the page holds one. Comparing the whole of `data` also
  // proves that nothing beyond the id, the name and `readonly` reaches an employee without
  // permissions.
  expect([options.meta.total, options.data]).toEqual([2, { location: { [kyiv]: { id: kyiv, name: "Kyiv", readonly: true } } }]);

  const listOwn = async (person: SignedIn) => (await person.get("/locations?itSelf=true&relations=holidays")).body;
  const { result, data } = await listOwn(employee);
  expect([result, data.location[kyiv].holidays]).toEqual([[kyiv], [calendar]]);
  expect(Object.values(data.holidayDay)).toMatchObject([{ name: "New Year" }]);
  // Even all four office permissions give no own office: `itSelf=true` asks where the person
  // works, not what the person may read.
  const withoutOffice = vorkan.person(officePermissions);
  expect((await listOwn(withoutOffice)).result).toEqual([]);

  const listAll = async (filter: string) => (await employee.get(`/locations?itSelf=false&relations=holidays&${filter}`)).body;
  expect((await listAll("country=UA")).result).toHaveLength(2);
  expect((await listAll("country=PL")).result).toEqual([]);
  const other = await listAll(`ids=${lviv}`);
  expect([other.result, other.data.location[lviv].holidays]).toEqual([[lviv], [calendar]]);
  expect(other.data.location[lviv]).not.toHaveProperty("users");
});

it("does not let users who can only edit offices create one, even with an existing id", async () => {
  // Editing needs only this permission, so the request would pass if the server took the id in the
  // body for an existing office. A POST has to count as a creation, which needs the permission to
  // write one's own office.
  const editor = vorkan.person([writeOthers]);
  expect((await editor.post("/locations", { id: lviv, name: "New", country: "PL" })).status).toBe(403);
});

it("saves an office without its calendars if the user cannot change holidays", async () => {
  const editor = vorkan.person(officePermissions);
  // The empty list would remove the calendar if it were applied. The property is dropped without
  // an error, and the rest of the change is still saved.
  const { data } = (await editor.patch(`/locations/${lviv}?relations=holidays`, { postalCode: "79000", holidays: [] })).body;
  expect(data.location[lviv]).toMatchObject({ postalCode: "79000", holidays: [calendar] });
});

// A "+" in a query string is a space, so "+Львів+" arrives as " Львів " and has to be trimmed, and
// a city of one space does not filter at all. Upper and lower case are equal in both alphabets.
// "київ" finds nothing because `search` looks at the name, "Kyiv", and not at the city.
it.each([
  ["search=KYI", ["Kyiv"]],
  ["search=київ", []],
  ["city=ЛЬВ&country=UA", ["Lviv"]],
  ["city=+Львів+", ["Lviv"]],
  ["search=lviv+", ["Lviv"]],
  ["city=+&country=UA", ["Kyiv", "Lviv"]],
  ["country=PL", []],
])("finds offices by %s", async (query, names) => {
  const { result, data } = (await vorkan.person(officePermissions).get(`/locations?relations=users&${query}`)).body;
  expect(result.map((id: string) => data.location[id].name)).toEqual(names);
});

it("sorts the days of a calendar, deletes days that a change leaves out, and keeps properties that it leaves out", async () => {
  const editor = vorkan.person(["holidays.module.read", "holidays.module.write"]);
  // The response names the calendar in `result`. Its `days` are ids in the order of the server,
  // and the records are in `data.holidayDay`.
  const daysOf = ({ body: { data, result } }: Awaited<ReturnType<SignedIn["get"]>>) =>
    data.holiday[result].days.map((id: string) => data.holidayDay[id]);
  // Days are sent as day and month and stored in the year 2000: "25.12" becomes "2000-12-25". As
  // 2000 is a leap year, "29.02" is a real date too. The order here is deliberately not that of
  // the calendar.
  const sent = ["25.12", "01.03", "29.02"].map((day) => ({ day, name: day, workingDay: false }));
  const created = await editor.post("/holidays", { name: "Year", days: sent });
  expect(daysOf(created).map(({ day }: { day: string }) => day)).toEqual(["2000-02-29", "2000-03-01", "2000-12-25"]);

  const [leap, spring] = daysOf(created);
  // The list replaces the old one: the spring day is kept by its id, New Year is new, and 29
  // February and 25 December are missing, so they are deleted. The spring day sends only
  // `workingDay` and must keep its date and name.
  const days = [
    { id: spring.id, workingDay: true },
    { day: "01.01", name: "New Year" },
  ];
  const changed = daysOf(await editor.patch(`/holidays/${created.body.result}`, { days }));
  expect(changed).toMatchObject([{ day: "2000-01-01" }, { id: spring.id, day: "2000-03-01", name: "01.03", workingDay: true }]);
  expect(vorkan.store.get(holidayDay, leap.id)).toBeUndefined();
});

it("rejects a calendar with a day of another calendar", async () => {
  const editor = vorkan.person(["holidays.module.read", "holidays.module.write"]);
  const otherCalendar = vorkan.store.insert(holiday, { name: "Year" });
  const otherDay = vorkan.store.insert(holidayDay, { holidayId: otherCalendar, day: "2000-03-01", name: "Spring" });
  // The id exists, but under another calendar. Accepting it would let a change of one calendar
  // take a day away from another.
  const { status, body } = await editor.patch(`/holidays/${calendar}`, { days: [{ id: otherDay }] });
  expect([status, Object.keys(body.fields)]).toEqual([422, ["days"]]);
});

// In Ukrainian the names are Німеччина, Україна and Швейцарія, so Switzerland comes last. Sorting
// by the codes CH, DE and UA would put Switzerland first, which neither row expects.
it.each([
  ["en", ["Germany", "Switzerland", "Ukraine"]],
  ["ua", ["Germany", "Ukraine", "Switzerland"]],
])("sorts offices by the names of their countries in %s", async (language, sorted) => {
  const { store } = vorkan;
  const countryNames = { DE: "Germany", CH: "Switzerland", UA: "Ukraine" };
  // The offices are named after their countries in English, so the expected order can be read from
  // the names. The `ids` filter keeps other offices out of the list, also those of the previous
  // row.
  const ids = Object.entries(countryNames).map(([country, name]) => store.insert(location, { name, country }));
  const { body } = await vorkan
    .person(officePermissions)
    .get(`/locations?ids=${ids.join()}&orderBy=country&orderDir=ASC&page=1`, { "x-lang": language });
  expect(body.result.map((id: string) => body.data.location[id].name)).toEqual(sorted);
});
