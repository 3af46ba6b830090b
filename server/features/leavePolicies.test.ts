import { afterAll, beforeAll, expect, it } from "vitest";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import type { SignedIn } from "../testing.ts";
import { startTesting, type Testing } from "../testing.ts";
import { balancesOf } from "./leave/assign.ts";

let vorkan: Testing;
let hr: SignedIn;
let vacation: string;
beforeAll(async () => {
  vorkan = await startTesting();
  vacation = vorkan.store.insert(leavePolicyType, { name: "Vacation", icon: "flight" });
  hr = vorkan.person([
    "leaves.policies.read",
    "leaves.policies.write",
    "leaves.policies.types.read",
    "leaves.policies.types.write",
    "leaves.policies.users.other.assign",
  ]);
});
afterAll(() => vorkan.close());

const monthly = (more: object = {}) => ({
  name: "Office",
  policyTypeId: vacation,
  accrualPeriodMetric: "monthly",
  accrualPeriodRange: 1,
  accrualPeriodDetail: "15",
  firstAccrualCondition: "at_hire_date",
  daysAmount: 2,
  maxDaysValue: 20,
  ...more,
});
async function createPolicy(more?: object) {
  const { body } = await hr.post("/leave/policy", monthly(more));
  return { id: body.result as string, policy: body.data?.leavePolicy[body.result] };
}
const rule = (name: string, value?: unknown, metric?: string) => ({ name, value, metric });

it.each([
  ["a day that no month has", { accrualPeriodDetail: "32" }, "accrualPeriodDetail"],
  ["a date that no year has", { accrualPeriodMetric: "yearly", accrualPeriodDetail: "02-30" }, "accrualPeriodDetail"],
  ["a weekday after Sunday", { accrualPeriodMetric: "weekly", accrualPeriodDetail: "7" }, "accrualPeriodDetail"],
  ["no day", { accrualPeriodDetail: null }, "accrualPeriodDetail"],
  ["a period without length", { accrualPeriodRange: 0 }, "accrualPeriodRange"],
  ["a period of thousands of years", { accrualPeriodRange: 9999 }, "accrualPeriodRange"],
  ["no day of renewal", { transferPeriodMetric: "yearly", transferAction: "set_zero" }, "transferPeriodDetail"],
  ["two steps of one kind", { responsibles: [{ type: "supervisor" }, { type: "supervisor" }] }, "responsibles"],
  [
    "thousands of people to ask",
    { responsibles: [{ type: "particular", users: Array.from({ length: 1000 }, () => ({})) }] },
    "responsibles",
  ],
  ["the same rule a thousand times", { rules: Array.from({ length: 1000 }, () => rule("noteRequired")) }, "rules"],
  ["an unknown rule", { rules: [rule("constructor", "1")] }, "rules"],
  ["a rule without its number", { rules: [rule("maxDaysPerRequest", "")] }, "rules"],
  ["a rule without its unit", { rules: [rule("minPeriodBeforeRequest", "2")] }, "rules"],
  ["fewest and most days that contradict", { rules: [rule("minDaysPerRequest", "3"), rule("maxDaysPerRequest", ["3"])] }, "rules"],
])("refuses %s", async (_, more, property) => {
  const { status, body } = await hr.post("/leave/policy", monthly(more));
  expect([status, Object.keys(body.fields)]).toEqual([422, [property]]);
});

it("stores only relevant properties, with approvers in order, and changes only what is sent", async () => {
  const [first, second] = [vorkan.person([]).id, vorkan.person([]).id];
  const { id, policy } = await createPolicy({
    accrualPeriodMetric: "weekly",
    accrualPeriodDetail: "0",
    fromHireDate: true,
    delayPeriodMetric: "monthly",
    transferPeriodMetric: null,
    transferFromHireDate: null,
    transferAction: "set_zero",
    rules: [rule("maxDaysPerRequest", "5", "day"), rule("noteRequired", "7")],
    responsibles: [
      { type: "particular", users: [{ responsible_user_id: second }, { responsible_user_id: first }] },
      { type: "supervisor", users: [{ responsible_user_id: first }] },
    ],
  });
  expect(policy).toMatchObject({ fromHireDate: false, delayPeriodMetric: null, transferAction: null });
  expect(policy.rules).toEqual([
    { id: expect.any(String), name: "maxDaysPerRequest", metric: null, value: ["5"] },
    { id: expect.any(String), name: "noteRequired", metric: null, value: [] },
  ]);

  const { body } = await hr.patch(`/leave/policy/${id}`, { name: "Everybody", firstAccrualCondition: "with_delay" });
  const changed = body.data.leavePolicy[id];
  expect(changed).toMatchObject({ name: "Everybody", delayRange: 1, accrualPeriodDetail: "0", rules: policy.rules });
  const steps = changed.responsibles.map((step: string) => body.data.leavePoliciesResponsibles[step]);
  expect(steps.map(({ type, responsibleUsers }: { type: string; responsibleUsers: string[] }) => [type, responsibleUsers.length])).toEqual([
    ["particular", 2],
    ["supervisor", 0],
  ]);
  const people = steps[0].responsibleUsers.map((entry: string) => body.data.leavePoliciesResponsibleUser[entry].user);
  expect(people).toEqual([second, first]);
});

it("deletes the balances of a deleted policy, but keeps its name in their history, and its type", async () => {
  const { id } = await createPolicy();
  const [person, other] = [vorkan.person([]), vorkan.person([])];
  await hr.post("/leave/accruals", { userId: person.id, leavePolicyId: id });
  expect((await person.get(`/leave/policy/${id}`)).status).toBe(200);
  expect((await other.get(`/leave/policy/${id}`)).status).toBe(403);
  expect((await other.delete(`/leave/policy/${id}`)).status).toBe(403);

  expect((await hr.delete(`/leave/policy/${id}`)).status).toBe(200);
  expect((await hr.get(`/leave/policy/${id}`)).status).toBe(404);
  expect((await hr.get("/leave/policy")).body.result).not.toContain(id);
  expect(balancesOf(vorkan.store, person.id)).toEqual([]);
  const { body } = await person.get(`/leave/accruals-histories/${person.id}`);
  expect(body.data.leavePolicy[id].name).toBe("Office");
  expect((await hr.delete(`/leave/policy-types/${vacation}`)).body.name).toBe("error");
});

it("refuses another type for a policy if an employee would have two balances of one type", async () => {
  const sick = vorkan.store.insert(leavePolicyType, { name: "Sick leave" });
  const [one, other] = [await createPolicy(), await createPolicy({ policyTypeId: sick })];
  const person = vorkan.person([]);
  for (const { id } of [one, other]) await hr.post("/leave/accruals", { userId: person.id, leavePolicyId: id });
  expect((await hr.patch(`/leave/policy/${other.id}`, { policyTypeId: vacation })).body.fields).toHaveProperty("policyTypeId");
  expect((await hr.patch(`/leave/policy/${other.id}`, { policyTypeId: sick, name: "Ill" })).status).toBe(200);
  await hr.delete(`/leave/policy/${one.id}`);
  expect((await hr.patch(`/leave/policy/${other.id}`, { policyTypeId: vacation })).status).toBe(200);
});

it("deletes a type with its deleted policies if these were never assigned", async () => {
  const typeId = vorkan.store.insert(leavePolicyType, { name: "A mistake" });
  const { id } = await createPolicy({ policyTypeId: typeId });
  expect((await hr.delete(`/leave/policy-types/${typeId}`)).status).toBe(422);
  await hr.delete(`/leave/policy/${id}`);
  expect((await hr.delete(`/leave/policy-types/${typeId}`)).status).toBe(200);
  expect(vorkan.store.get(leavePolicy, id)).toBeUndefined();
});
