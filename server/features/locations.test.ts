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
  const editor = vorkan.person(["locations.module.other.write", "holidays.module.write"]);
  for (const id of [kyiv, lviv]) await editor.patch(`/locations/${id}`, { holidays: [calendar] });
});
afterAll(() => vorkan.close());

const [readOwn, writeOwn] = ["locations.module.self.read", "locations.module.self.write"];
const [readOthers, writeOthers] = ["locations.module.other.read", "locations.module.other.write"];
const everything = [readOwn, writeOwn, readOthers, writeOthers];

it.each([
  { held: [], listed: [], changes: [403, 403, 403] },
  { held: [readOwn], listed: ["Kyiv"], changes: [403, 403, 403] },
  { held: [readOwn, writeOwn], listed: ["Kyiv"], changes: [200, 403, 200] },
  { held: [readOwn, writeOwn, readOthers], listed: ["Kyiv", "Lviv"], changes: [200, 403, 200] },
  { held: everything, listed: ["Kyiv", "Lviv"], changes: [200, 200, 200] },
])("whoever works in Kyiv and holds $held sees $listed", async ({ held, listed, changes }) => {
  const person = vorkan.person(held, { locationId: kyiv });
  const { result, data } = (await person.get("/locations?relations=users,holidays&orderBy=name&orderDir=ASC")).body;
  expect(result.map((id: string) => data.location[id].name)).toEqual(listed);
  const isFixed = (id: string) => data.location[id].readonly;
  expect(result.map(isFixed)).toEqual(changes.slice(0, listed.length).map((status) => status === 403));

  const made = await person.post("/locations", { name: "New", country: "PL" });
  const answers = [
    await person.patch(`/locations/${kyiv}`, { address: "1" }),
    await person.patch(`/locations/${lviv}`, { address: "1" }),
    made,
  ];
  expect(answers.map(({ status }) => status)).toEqual(changes);
  if (made.status === 200) vorkan.store.remove(location, made.body.result);
});

it("lets everybody choose from all offices, and see when people there are off", async () => {
  const clerk = vorkan.person([], { locationId: kyiv });
  const choice = (await clerk.get("/locations?orderBy=name&orderDir=ASC&page=1&perPage=1")).body;
  expect([choice.meta.total, choice.data]).toEqual([2, { location: { [kyiv]: { id: kyiv, name: "Kyiv", readonly: true } } }]);

  const own = async (person: SignedIn) => (await person.get("/locations?itSelf=true&relations=holidays")).body;
  const { result, data } = await own(clerk);
  expect([result, data.location[kyiv].holidays]).toEqual([[kyiv], [calendar]]);
  expect(Object.values(data.holidayDay)).toMatchObject([{ name: "New Year" }]);
  expect((await own(vorkan.person(everything))).result).toEqual([]);

  const all = async (more: string) => (await clerk.get(`/locations?itSelf=false&relations=holidays&${more}`)).body;
  expect((await all("country=UA")).result).toHaveLength(2);
  expect((await all("country=PL")).result).toEqual([]);
  const others = await all(`ids=${lviv}`);
  expect([others.result, others.data.location[lviv].holidays]).toEqual([[lviv], [calendar]]);
  expect(others.data.location[lviv]).not.toHaveProperty("users");
});

it("makes no office for those who may only change what is there, even if they name one", async () => {
  const editor = vorkan.person([writeOthers]);
  expect((await editor.post("/locations", { id: lviv, name: "New", country: "PL" })).status).toBe(403);
});

it("keeps an office's calendars from those who may not change holidays, and saves the rest", async () => {
  const editor = vorkan.person(everything);
  const { data } = (await editor.patch(`/locations/${lviv}?relations=holidays`, { postalCode: "79000", holidays: [] })).body;
  expect(data.location[lviv]).toMatchObject({ postalCode: "79000", holidays: [calendar] });
});

it.each([
  ["search=KYI", ["Kyiv"]],
  ["search=київ", []],
  ["city=ЛЬВ&country=UA", ["Lviv"]],
  ["city=+Львів+", ["Lviv"]],
  ["search=lviv+", ["Lviv"]],
  ["city=+&country=UA", ["Kyiv", "Lviv"]],
  ["country=PL", []],
])("finds offices by %s", async (query, names) => {
  const { result, data } = (await vorkan.person(everything).get(`/locations?relations=users&${query}`)).body;
  expect(result.map((id: string) => data.location[id].name)).toEqual(names);
});

it("keeps the days of a calendar in the order of the year, and the rows that were not sent anew", async () => {
  const editor = vorkan.person(["holidays.module.read", "holidays.module.write"]);
  const daysOf = ({ body: { data, result } }: Awaited<ReturnType<SignedIn["get"]>>) =>
    data.holiday[result].days.map((id: string) => data.holidayDay[id]);
  const sent = ["25.12", "01.03", "29.02"].map((day) => ({ day, name: day, workingDay: false }));
  const made = await editor.post("/holidays", { name: "Year", days: sent });
  expect(daysOf(made).map(({ day }: { day: string }) => day)).toEqual(["2000-02-29", "2000-03-01", "2000-12-25"]);

  const [leap, spring] = daysOf(made);
  const days = [
    { id: spring.id, workingDay: true },
    { day: "01.01", name: "New Year" },
  ];
  const changed = daysOf(await editor.patch(`/holidays/${made.body.result}`, { days }));
  expect(changed).toMatchObject([{ day: "2000-01-01" }, { id: spring.id, day: "2000-03-01", name: "01.03", workingDay: true }]);
  expect(vorkan.store.get(holidayDay, leap.id)).toBeUndefined();

  const foreign = await editor.patch(`/holidays/${calendar}`, { days: [{ id: spring.id }] });
  expect([foreign.status, Object.keys(foreign.body.fields)]).toEqual([422, ["days"]]);
});

it.each([
  ["en", ["Germany", "Switzerland", "Ukraine"]],
  ["ua", ["Germany", "Ukraine", "Switzerland"]],
])("puts offices in order by the names that their countries have in %s", async (language, sorted) => {
  const { store } = vorkan;
  const made = { DE: "Germany", CH: "Switzerland", UA: "Ukraine" };
  const ids = Object.entries(made).map(([country, name]) => store.insert(location, { name, country }));
  const { body } = await vorkan
    .person(everything)
    .get(`/locations?ids=${ids.join()}&orderBy=country&orderDir=ASC&page=1`, { "x-lang": language });
  expect(body.result.map((id: string) => body.data.location[id].name)).toEqual(sorted);
});
