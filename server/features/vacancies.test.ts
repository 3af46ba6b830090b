/*
 * Tests vacancies through requests to one running application that all cases share. People with
 * different permissions send the requests, and the assertions read either the response or the
 * store behind it. Steps, offices and other dictionary records are inserted once and kept, while
 * vacancies are removed before each test. That lets a test count whole tables, but it also means
 * that the cases cannot run at the same time.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { automation } from "#common/records/automation.ts";
import { department } from "#common/records/department.ts";
import { employment } from "#common/records/employment.ts";
import { location } from "#common/records/location.ts";
import { platform } from "#common/records/platform.ts";
import { step } from "#common/records/step.ts";
import { platformsVacancy, vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let recruiter: SignedIn;
/**
 * Has every permission of the recruiter and also the one to publish, so a difference between their
 * results comes from that permission.
 */
let publisher: SignedIn;
/**
 * Ids of the shared records. The keys double as the names after "$" in the queries below.
 */
const ids: Record<string, Id> = {};
beforeAll(async () => {
  vorkan = await startTesting();
  const { store } = vorkan;
  const keys = ["vacancies.module.read", "vacancies.module.write", "steps.module.read", "steps.module.write", "departments.module.read"];
  recruiter = vorkan.person(keys);
  publisher = vorkan.person([...keys, "vacancies.publications.publish"]);
  // The dictionary lists the highest `ordering` first.
  ids.call = store.insert(step, { name: "Call", default: true, ordering: 3 });
  // Not a default step, so a vacancy contains it only when a test asks for it.
  ids.task = store.insert(step, { name: "Task", ordering: 2 });
  ids.offer = store.insert(step, { name: "Offer", default: true, ordering: 1 });
  ids.sales = store.insert(department, { name: "Sales" });
  // The city is spelled differently from the name, so an assertion on `city` cannot pass by way of
  // the office's name.
  ids.lviv = store.insert(location, { name: "Lviv", country: "UA", city: "Львів" });
  ids.warsaw = store.insert(location, { name: "Warsaw", country: "PL", city: "Warszawa" });
  ids.partTime = store.insert(employment, { name: "Part time" });
  ids.fair = store.insert(platform, { name: "Fair" });
});
// Relies on the removal taking steps, automations and links along, since later tests expect those
// tables to hold nothing but their own rows.
beforeEach(() => vorkan.store.find(vacancy, "true").forEach(({ id }) => vorkan.store.remove(vacancy, id)));
afterAll(() => vorkan.close());

/**
 * Asks for the linked records as well; the first test needs them in `data` to look up the names of
 * steps.
 */
const relations = "relations=steps,platform_vacancy,locations,employments,department";
/**
 * The default person is read when the function is called, after `beforeAll` has set it. The status
 * is not checked here: if a response has no `data`, `vacancy` is undefined.
 */
async function createVacancy(values: object = {}, person = recruiter) {
  const { body } = await person.post(`/vacancies/common?${relations}`, { name: "Baker", ...values });
  return { ...body, vacancy: body.data?.vacancy[body.result] };
}
/**
 * Reads the saved rows from the store, so the tests do not depend on how a response presents them.
 */
const pipeline = (id: Id) => vorkan.store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", id);

it("a vacancy starts with the default steps, in the order of the dictionary", async () => {
  const { data, vacancy } = await createVacancy();
  // `vacancySteps` holds the ids of the vacancy's own rows, so a name takes two lookups: from the
  // row to its step, then to the dictionary.
  expect(vacancy.vacancySteps.map((id: Id) => data.step[data.vacancyStep[id].step].name)).toEqual(["Call", "Offer"]);
  expect(vacancy).toMatchObject({ status: "open", userId: recruiter.id, feedback: 0, candidatesCount: 0, country: null });
});

it("a vacancy adapts the description and automations of a step without changing the dictionary", async () => {
  const { result, vacancy } = await createVacancy();
  // These are ids of rows in this vacancy, not of dictionary steps. The destructuring relies on
  // "Call" coming before "Offer".
  const [call, offer] = vacancy.vacancySteps;
  // the automation belongs to this step, whatever `stepId` it is sent with
  const overrides = { description: "By phone", automations: [{ type: "archivation", rule: "afterTime", days: 9, stepId: ids.task }] };
  // Swaps the two existing steps and puts a new one between them. Steps sent with an `id` must
  // keep their row, while the one without an `id` gets a new row.
  const steps = [{ id: offer, stepId: ids.offer }, { stepId: ids.task }, { id: call, stepId: ids.call, ...overrides }];
  const { status } = await recruiter.patch(`/vacancies/common/${result}`, { steps });
  expect(status).toBe(200);
  expect(pipeline(result).map(({ id, stepId }) => [id, stepId])).toEqual([
    [offer, ids.offer],
    [expect.any(String), ids.task],
    [call, ids.call],
  ]);
  expect(vorkan.store.find(automation, "true")).toMatchObject([{ vacancyStepId: call, stepId: null }]);
  // the dictionary stores the description of a step as its `note`
  expect(vorkan.store.get(step, ids.call!)).toMatchObject({ note: null });
});

it("a vacancy is deleted with its steps and their automations", async () => {
  const automations = [{ type: "archivation", rule: "afterTime", days: 9 }];
  const { result } = await createVacancy({ steps: [{ stepId: ids.call, automations }] });
  // Without this check, the test would also pass if the automation had never been saved.
  expect(vorkan.store.find(automation, "true")).toHaveLength(1);
  await recruiter.delete(`/vacancies/common/${result}`);
  expect([vacancyStep, automation].flatMap((record) => vorkan.store.find(record, "true"))).toEqual([]);
});

it("a vacancy contains each step only once", async () => {
  const { result } = await createVacancy();
  // No step has an `id`, so the repeated `stepId` alone makes the duplicate. The error is reported
  // under the request's name `steps`, not under `vacancySteps`.
  const steps = [{ stepId: ids.offer }, { stepId: ids.call }, { stepId: ids.call }];
  const response = await recruiter.patch(`/vacancies/common/${result}`, { steps });
  expect(errorsOf(response)).toEqual({ status: 422, name: "validation", fields: ["steps"] });
});

it("a step of a vacancy cannot be deleted", async () => {
  await createVacancy({ steps: [{ stepId: ids.task }] });
  // The refusal also keeps the shared step in place for the other tests.
  expect((await recruiter.delete(`/steps/${ids.task}`)).status).toBe(422);
});

// Each row pairs the values sent with the properties that must have errors; an empty list means
// that the vacancy is saved. A minimum salary of "0" counts as given and so needs a currency. When
// a range is reversed, as with 1000 to 900, the error belongs to its upper end, and an empty upper
// end is accepted.
it.each([
  [{ steps: [] }, ["steps"]],
  [{ name: " " }, ["name"]],
  [{ cashSalaryMin: "0" }, ["cashCurrency"]],
  [{ cashSalaryMin: "900", cashSalaryMax: "1000", cashCurrency: "USD" }, []],
  [{ cashSalaryMin: "1000", cashSalaryMax: "900", cashCurrency: "USD" }, ["cashSalaryMax"]],
  [{ experienceFrom: "0.5", experienceTo: "0" }, ["experienceTo"]],
  [{ experienceFrom: "2", experienceTo: "" }, []],
  // the highest option is 5 years
  [{ experienceFrom: "7" }, ["experienceFrom"]],
])("validates %j, with errors in %j", async (values, fields) => {
  // The values come after a valid name, so errors can only come from the row itself.
  const response = await recruiter.post("/vacancies/common", { name: "Baker", ...values });
  expect(errorsOf(response).fields).toEqual(fields);
  expect(response.status).toBe(fields.length > 0 ? 422 : 200);
});

it("a vacancy is published only with permission; without it, the rest of the form is saved", async () => {
  const form = { isPublished: true, publicSalary: true, isHot: true };
  // The two publication properties are ignored without an error, while `isHot`, which needs no
  // such permission, is saved.
  expect((await createVacancy(form)).vacancy).toMatchObject({ isPublished: false, publicSalary: false, isHot: true });
  expect((await createVacancy(form, publisher)).vacancy).toMatchObject(form);
});

it("a vacancy has the country and city of its office, unless it has several offices", async () => {
  // "NULL" is the option "no office", which does not count as one.
  const { result, vacancy } = await createVacancy({ locationIds: ["NULL", ids.lviv] });
  expect(vacancy).toMatchObject({ locations: [ids.lviv], country: "UA", city: "Львів" });
  // With a second office, the country and city must be cleared instead of keeping those of the
  // first.
  const { data } = (await recruiter.patch(`/vacancies/common/${result}`, { locationIds: [ids.lviv, ids.warsaw] })).body;
  expect(data.vacancy[result]).toMatchObject({ country: null, city: null });
});

/** Creates the vacancies of the cases below. In a case's query, a name after "$" stands for its id. */
async function createSeveral() {
  // Sent by the publisher, since the recruiter's `isPublished` would be ignored. Having two
  // offices, the vacancy has no country of its own, so `country=PL` can only find it through its
  // offices.
  await createVacancy({ name: "Cook", departmentId: ids.sales, locationIds: [ids.warsaw, ids.lviv], isPublished: true }, publisher);
  await createVacancy({ name: "Baker", status: "close", steps: [{ stepId: ids.task }], employmentIds: [ids.partTime] });
  // Two links to the same platform, needed to show that such a vacancy is counted once.
  const links = [1, 2].map((page) => ({ platformId: ids.fair, link: `https://fair.test/${page}` }));
  await createVacancy({ name: "Пекар", status: "archive", platformsVacancies: links, locationIds: [ids.lviv] });
  // Has nothing but a name: an open vacancy without an office or department.
  await createVacancy({ name: "Actor" });
}

// The platform case expects an archived vacancy although it names no status, so this list is not
// limited to open ones. The search case has capitals where the name has small Cyrillic letters.
it.each([
  // Both orders start with open vacancies, and sort those with the same status from A to Z.
  ["orderBy=status&orderDir=DESC", ["Actor", "Cook", "Baker", "Пекар"]],
  ["orderBy=status_and_name&orderDir=ASC", ["Actor", "Cook", "Baker", "Пекар"]],
  ["orderBy=department&orderDir=ASC", ["Cook"]],
  ["status=close", ["Baker"]],
  ["status=all&isPublished=true", ["Cook"]],
  ["platformIds=$fair", ["Пекар"]],
  ["stepIds=$task", ["Baker"]],
  ["country=PL", ["Cook"]],
  ["departmentIds=$sales", ["Cook"]],
  ["locationIds=NULL&orderBy=name&orderDir=ASC", ["Actor", "Baker"]],
  ["employmentIds=$partTime", ["Baker"]],
  ["search=ПЕК", ["Пекар"]],
])("lists vacancies by %s", async (query, names) => {
  await createSeveral();
  // Replaces only the first "$" name, which is enough while no query has two.
  const fullQuery = query.replace(/\$(\w+)/, (_, name: string) => ids[name]!);
  const { result, data } = (await recruiter.get(`/vacancies/common?page=1&perPage=10&${fullQuery}`)).body;
  // cases with a sort order only name the first vacancies
  expect(result.map((id: Id) => data.vacancy[id].name).slice(0, names.length)).toEqual(names);
  // The slice above would hide surplus vacancies, so for a filter the number must match too.
  if (!query.startsWith("orderBy")) expect(result).toHaveLength(names.length);
});

// The first two rows send no filter but the status: "Cook" and "Actor" are open, which makes 2 of
// 4. The widget's parameters have names of their own, such as `vacanciesStatus` where the list has
// `status`.
it.each([
  // Without a status, only open vacancies are counted.
  ["", 2],
  ["vacanciesStatus=all", 4],
  ["vacanciesStatus=close&employments=$partTime", 1],
  ["departments=$sales&country=PL&publicationStatus=true", 1],
])("counts the vacancies of a widget by %s: %i", async (query, count) => {
  await createSeveral();
  const fullQuery = query.replace(/\$(\w+)/g, (_, name: string) => ids[name]!);
  expect((await recruiter.get(`/vacancies/widgets/count-preview?${fullQuery}`)).body.data).toBe(count);
});

it("a vacancy is counted once in its department, and once on a platform with several links to it", async () => {
  await createSeveral();
  // This person may not read vacancies, so the counts must not depend on that permission.
  const reader = vorkan.person(["departments.module.read", "platforms.module.read"]);
  expect((await reader.get("/departments")).body.data.department[ids.sales!].vacanciesCount).toBe(1);
  expect((await reader.get("/platforms")).body.data.platform[ids.fair!].vacanciesCount).toBe(1);
  // Both links exist, so the count of one above does not come from a lost link.
  expect(vorkan.store.find(platformsVacancy, "true")).toHaveLength(2);
});

it("a vacancy's links on platforms are hidden without permission to read vacancies", async () => {
  await createSeveral();
  const reader = vorkan.person(["platforms.module.read"]);
  // Searches the whole response as text, so the link would be found wherever it appeared.
  expect(JSON.stringify(await reader.get("/platforms?relations=publications"))).not.toContain("fair.test/1");
});

it("a vacancy is hidden without permission to read vacancies", async () => {
  const { result } = await createVacancy();
  const employee = vorkan.person(["steps.module.read"]);
  const responses = [await employee.get("/vacancies/common"), await employee.get(`/vacancies/common/${result}`)];
  expect(responses.map(({ status }) => status)).toEqual([403, 403]);
});
