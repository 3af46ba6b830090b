/*
 * Tests the API of hiring steps, above all how their automations are validated, matched and shown.
 * One server and one editor with both step permissions serve all tests, so steps pile up in the
 * store and each test looks only at the step it created. Requests go through `createStep` or
 * `editor`; the results are read from the response body, or from the store where the response does
 * not tell enough.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { automation } from "#common/records/automation.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let editor: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  editor = vorkan.person(["steps.module.read", "steps.module.write"]);
});
afterAll(() => vorkan.close());

/**
 * A request carries the fields of the rule beside `type`, while the response has them in a record
 * of their own.
 */
const archivation = (rule: object) => ({ type: "archivation", ...rule });
/**
 * In the returned body, `result` is the id of the new step, and `data` holds records by type and
 * then by id.
 */
const createStep = async (values: object) => (await editor.post("/steps", { name: "Interview", ...values })).body;

// Each pair is a sent rule and what is stored of it. Fields that the rule has no use for become
// null: `days` of an immediate rule, `frequency` of "afterTime", `months` of a monthly date. The
// text "500" becomes a number.
it.each([
  [
    { rule: "immediately", days: 3 },
    { rule: "immediately", days: null, months: null, frequency: null },
  ],
  [
    { rule: "afterTime", days: "500", frequency: "months" },
    { rule: "afterTime", days: 500, frequency: null },
  ],
  [
    { rule: "inDate", frequency: "months", days: 31, months: 2 },
    { frequency: "months", days: 31, months: null },
  ],
  [
    { rule: "inDate", frequency: "years", days: 29, months: 2 },
    { frequency: "years", days: 29, months: 2 },
  ],
])("stores the archiving rule %j as %j", async (rule, stored) => {
  const { data, result } = await createStep({ automations: [archivation(rule)] });
  expect(data.step[result].automationCount).toBe(1);
  const [id] = data.step[result].automations;
  expect(data.automationArchivation[data.automation[id].archivation]).toMatchObject(stored);
});

// The numbers lie just outside the limits: 0 and 501 days, day 32 of a month, and day 30 of month
// 2, whose day 29 is accepted above. The other rules lack a field they need, or are unknown.
it.each([
  { rule: "afterTime" },
  { rule: "afterTime", days: 501 },
  { rule: "afterTime", days: 0 },
  { rule: "inDate", days: 1 },
  { rule: "inDate", frequency: "months", days: 32 },
  { rule: "inDate", frequency: "years", days: 30, months: 2 },
  { rule: "someday" },
])("rejects the archiving rule %j", async (rule) => {
  const response = await editor.post("/steps", { name: "Archive", automations: [archivation(rule)] });
  expect(errorsOf(response)).toEqual({ status: 422, name: "validation", fields: ["automations"] });
});

it("finds existing automations by their type, regardless of sent ids", async () => {
  const created = await createStep({ automations: [archivation({ rule: "immediately" }), { type: "mail", theme: "Hello" }] });
  const [archiving, mail] = created.data.step[created.result].automations;
  const rule = created.data.automation[archiving].archivation;
  // The sent id is that of the mail, but stands on the archiving automation. The entries are also
  // in the reverse order of creation, and the step takes over the new order.
  const sent = [{ type: "mail" }, { id: mail, archivationId: "x", ...archivation({ rule: "afterTime", days: 2 }) }];
  const { data } = (await editor.patch(`/steps/${created.result}`, { automations: sent })).body;
  expect(data.step[created.result].automations).toEqual([mail, archiving]);
  // The theme was not sent again, so it is cleared: a sent automation replaces the stored values
  // and is not merged with them.
  expect(data.automation[mail].theme).toBe(null);
  // The rule is updated in place and keeps its id.
  expect(data.automation[archiving].archivation).toBe(rule);
  expect(data.automationArchivation[rule]).toMatchObject({ rule: "afterTime", days: 2 });
});

it("rejects two automations of the same type, and deletes omitted ones", async () => {
  const { result } = await createStep({ automations: [archivation({ rule: "immediately" }), { type: "mail" }] });
  expect((await editor.patch(`/steps/${result}`, { automations: [{ type: "mail" }, { type: "mail" }] })).status).toBe(422);
  // The rejected request must not have deleted or changed anything, so both automations are still
  // there.
  expect(vorkan.store.find(automation, "stepId = ?", result)).toHaveLength(2);
  await editor.patch(`/steps/${result}`, { automations: [] });
  expect(vorkan.store.find(automation, "stepId = ?", result)).toEqual([]);
});

it("returns steps for pickers to everybody, and their automations only with permission", async () => {
  const { result } = await createStep({ note: "Secret", color: "sky", automations: [archivation({ rule: "immediately" })] });
  // This person has no permissions. The request succeeds without the automations it asks for, and
  // `toEqual` would also fail if the note came through.
  const { data } = (await vorkan.person().get("/steps?relations=automations")).body;
  expect(Object.keys(data)).toEqual(["step"]);
  expect(data.step[result]).toEqual({ id: result, name: "Interview", ordering: expect.any(Number), color: "sky", type: "process" });
});
