import { afterAll, beforeAll, expect, it } from "vitest";
import { automation } from "#common/records/automation.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let editor: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  editor = vorkan.person(["steps.module.read", "steps.module.write"]);
});
afterAll(() => vorkan.close());

const archivation = (rule: object) => ({ type: "archivation", ...rule });
const make = async (values: object) => (await editor.post("/steps", { name: "Interview", ...values })).body;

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
  [{ rule: "afterTime" }, undefined],
  [{ rule: "afterTime", days: 501 }, undefined],
  [{ rule: "afterTime", days: 0 }, undefined],
  [{ rule: "inDate", days: 1 }, undefined],
  [{ rule: "inDate", frequency: "months", days: 32 }, undefined],
  [{ rule: "inDate", frequency: "years", days: 30, months: 2 }, undefined],
  [{ rule: "someday" }, undefined],
])("archives by the rule %j, or refuses it", async (rule, stored) => {
  const answer = await editor.post("/steps", { name: "Archive", automations: [archivation(rule)] });
  if (!stored) return expect(faultsOf(answer)).toEqual({ status: 422, name: "validation", fields: ["automations"] });
  const { data, result } = answer.body;
  expect(data.step[result].automationCount).toBe(1);
  const [id] = data.step[result].automations;
  expect(data.automationArchivation[data.automation[id].archivation]).toMatchObject(stored);
});

it("keeps an automation's id and rule for its type, whatever ids are sent, and drops what a form leaves out", async () => {
  const made = await make({ automations: [archivation({ rule: "immediately" }), { type: "mail", theme: "Hello" }] });
  const [archiving, mail] = made.data.step[made.result].automations;
  const rule = made.data.automation[archiving].archivation;
  const sent = [{ type: "mail" }, { id: mail, archivationId: "x", ...archivation({ rule: "afterTime", days: 2 }) }];
  const { data } = (await editor.patch(`/steps/${made.result}`, { automations: sent })).body;
  expect(data.step[made.result].automations).toEqual([mail, archiving]);
  expect(data.automation[mail].theme).toBe(null);
  expect(data.automation[archiving].archivation).toBe(rule);
  expect(data.automationArchivation[rule]).toMatchObject({ rule: "afterTime", days: 2 });

  const twice = await editor.patch(`/steps/${made.result}`, { automations: [{ type: "mail" }, { type: "mail" }] });
  expect(twice.status).toBe(422);
  await editor.patch(`/steps/${made.result}`, { automations: [] });
  expect(vorkan.store.find(automation, "stepId = ?", made.result)).toEqual([]);
});

it("tells everybody of steps to choose from, and of their automations only who may read them", async () => {
  const { result } = await make({ note: "Secret", color: "sky", automations: [archivation({ rule: "immediately" })] });
  const { data } = (await vorkan.person().get("/steps?relations=automations")).body;
  expect(Object.keys(data)).toEqual(["step"]);
  expect(data.step[result]).toEqual({ id: result, name: "Interview", ordering: expect.any(Number), color: "sky", type: "process" });
});
