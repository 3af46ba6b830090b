/*
 * Checks over HTTP what the public career page shows and when its changes are announced. All tests
 * share one service, whose vacancies and page settings are reset before each test. The signed-in
 * `publisher` creates and changes data, and `vorkan.visitor`, who has no session, reads it.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { employment } from "#common/records/employment.ts";
import { location } from "#common/records/location.ts";
import { notificationSetting } from "#common/records/notification.ts";
import { step } from "#common/records/step.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";

let vorkan: Testing;
let publisher: SignedIn;
let office: Id;
let fullTime: Id;
const active = "vacancies.career.general.pageIsActive";
const description = "vacancies.career.general.careerDescription";
beforeAll(async () => {
  vorkan = await startTesting();
  publisher = vorkan.person(["all"]);
  // `createVacancy` sends no steps, so new vacancies depend on this default step. Without it they
  // would have none and be refused.
  vorkan.store.insert(step, { name: "Call", default: true });
  office = vorkan.store.insert(location, { name: "Lviv", country: "UA", city: "Львів", address: "Площа Ринок, 1" });
  // The word "Secret" stands in notes, which visitors must not get. A test searches the whole
  // response for it.
  fullTime = vorkan.store.insert(employment, { name: "Full time", note: "Secret" });
});
beforeEach(async () => {
  // The condition "true" matches every vacancy. The step, office and employment from `beforeAll`
  // stay.
  vorkan.store.find(vacancy, "true").forEach(({ id }) => vorkan.store.remove(vacancy, id));
  await save({ [active]: true, [description]: "" });
});
afterAll(() => vorkan.close());

/**
 * The settings route takes a list of pairs, so `{ a: 1 }` is sent as `[{ key: "a", value: 1 }]`.
 */
const save = (values: Record<string, unknown>) =>
  publisher.put("/settings", { data: Object.entries(values).map(([key, value]) => ({ key, value })) });
const vacancyValues = {
  name: "Baker",
  description: "Bread",
  note: "Secret",
  isPublished: true,
  cashSalaryMin: 900,
  cashCurrency: "USD",
  experienceFrom: "0",
};
/**
 * `values` comes last and can therefore replace any default, for example `isPublished`. Resolves
 * to the new id.
 */
const createVacancy = async (values: object = {}): Promise<Id> =>
  (await publisher.post("/vacancies/common", { ...vacancyValues, locationIds: [office], employmentIds: [fullTime], ...values })).body
    .result;

const alwaysPublic = ["description", "id", "name", "publicShortDescription", "updatedAt"];
/**
 * Visitors get the flags themselves in every case, whether they are on or off.
 */
const flags = ["publicSalary", "publicExperience", "publicEmploymentType", "publicOffice"];
// Each case turns on a single flag, and the last one none. `properties` are the keys this adds to
// the vacancy, and `kinds` the related records expected beside it.
it.each([
  { enabled: ["publicSalary"], properties: ["cashSalaryMin", "cashSalaryMax", "cashCurrency"], kinds: [] },
  { enabled: ["publicExperience"], properties: ["experienceFrom", "experienceTo"], kinds: [] },
  { enabled: ["publicEmploymentType"], properties: ["employments"], kinds: ["employment"] },
  { enabled: ["publicOffice"], properties: ["locations", "country", "city"], kinds: ["location"] },
  { enabled: [], properties: [], kinds: [] },
])("with the options $enabled, visitors see only the additional properties $properties", async ({ enabled, properties, kinds }) => {
  const id = await createVacancy(Object.fromEntries(enabled.map((flag) => [flag, true])));
  // an expired session must not prevent the page
  const list = (await vorkan.visitor.get("/vacancies/x/career", { Authorization: "Bearer old" })).body;
  const single = (await vorkan.visitor.get(`/vacancies/x/career/${id}`)).body;
  // The list responds with an array of ids, a single vacancy with a bare id.
  expect([list.result, list.meta.total, single.result]).toEqual([[id], 1, id]);
  // Equal because the list holds just this one vacancy.
  expect(single.data).toEqual(list.data);
  // This `vacancy` holds the records by id and hides the import of the same name.
  const { settings, vacancy, ...others } = single.data;
  // Compares keys, not values, so `cashSalaryMax` is expected although only the minimum was set.
  expect(Object.keys(vacancy[id]).sort()).toEqual([...alwaysPublic, ...flags, ...properties].sort());
  expect(Object.keys(others)).toEqual(kinds);
  expect(JSON.stringify(single)).not.toContain("Secret");
  expect(Object.keys(settings)).toEqual(["main.name", active, description]);
});

it("lists published open vacancies in pages, the last changed first", async () => {
  const ids = [];
  for (const name of ["Baker", "Cook", "Waiter"]) {
    // Adds to the front, so `ids` has the newest first, like the list.
    ids.unshift(await createVacancy({ name }));
    // Gives each vacancy its own time of change. With equal times the list would fall back to the
    // order of ids.
    vorkan.moveClock(1000);
  }
  // These two must appear neither on a page nor in the total, which stays 3.
  await createVacancy({ status: "close" });
  await createVacancy({ isPublished: false });
  const page = async (number: number) => (await vorkan.visitor.get(`/vacancies/x/career?page=${number}&perPage=2`)).body;
  // Three vacancies at two per page make one page of two and one of a single vacancy.
  expect([(await page(1)).result, (await page(2)).result, (await page(1)).meta.total]).toEqual([ids.slice(0, 2), ids.slice(2), 3]);
});

it("opens a vacancy by its URL, even if the list is disabled, but not a closed or unpublished one", async () => {
  const open = await createVacancy();
  const hidden = [await createVacancy({ status: "close" }), await createVacancy({ isPublished: false })];
  // A hidden vacancy and an unknown id get the same answer, including the settings that the page
  // needs.
  for (const id of [...hidden, "unknown"])
    expect(await vorkan.visitor.get(`/vacancies/x/career/${id}`)).toMatchObject({
      status: 404,
      body: { fields: { settings: { [active]: { value: "true" } } } },
    });
  await save({ [active]: false });
  const responses = [await vorkan.visitor.get("/vacancies/x/career"), await vorkan.visitor.get(`/vacancies/x/career/${open}`)];
  // Turning the page off closes the list, while the open vacancy still responds.
  expect(responses.map(({ status }) => status)).toEqual([404, 200]);
});

it("notifies subscribers when a vacancy is published or the career page changes, but not if a form is saved unchanged", async () => {
  // Both people subscribe below, but only `reader` may read vacancies, so `employee` must receive
  // nothing.
  const reader = vorkan.person(["vacancies.module.read"]);
  const employee = vorkan.person();
  const [isPublished, updateCareer] = ["isPublished", "updateCareer"].map((name) => `vacancies:common.notification.${name}`);
  for (const { id: userId } of [reader, employee])
    for (const type of [isPublished!, updateCareer!]) vorkan.store.insert(notificationSetting, { userId, type, state: true });
  const pages = [await reader.page("reader"), await employee.page("clerk")];
  // `received` empties what it has read, so each call returns only the events since the previous
  // one.
  const receiveNotifications = () =>
    Promise.all(
      pages.map(async (page) =>
        (await page.received()).filter(({ name }) => name.includes("notification")).map(({ name, payload }) => [name, payload.data]),
      ),
    );

  const id = await createVacancy({ isPublished: false });
  await publisher.patch(`/vacancies/common/${id}`, { isPublished: true });
  await publisher.patch(`/vacancies/common/${id}`, { isPublished: true, isHot: true });
  // Three saves lead to one event: the vacancy was created unpublished, then published, and the
  // last save left `isPublished` as it was.
  expect(await receiveNotifications()).toEqual([[[isPublished, { id, name: "Baker", isPublished: true }]], []]);

  const chat = { "vacancies.career.discord.notifications.assigned": true, "vacancies.career.discord.webhook.url": "https://chat.test/x" };
  await save({ ...chat, [active]: false, [description]: "We bake" });
  await save({ [active]: false, [description]: "We bake" });
  // Two settings saved together make one event, and repeating the same values adds none.
  expect(await receiveNotifications()).toEqual([[[updateCareer, { settings: ["deactivated", "descriptionChanged"] }]], []]);
  expect(vorkan.service.outbox.sent).toMatchObject([
    { kind: "notice", channel: "discord", text: "The career page is off. The description of the career page has changed" },
  ]);
});
