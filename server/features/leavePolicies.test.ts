/*
 * Sends API requests to a test server to check how leave policies are validated, stored, changed,
 * shown and deleted. One server, one vacation type and one HR user are created before the tests
 * and shared by them, so records of one test are still there in the next, and assertions look for
 * the ids that a test created itself. Most tests create a policy through the API, some assign it
 * to people by a post to `/leave/accruals`, and then they check the response or read the store
 * directly.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { leaveBalanceHistory } from "#common/records/leaveBalance.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { user } from "#common/records/user.ts";
import type { SignedIn } from "../testing.ts";
import { startTesting, type Testing } from "../testing.ts";
import { balancesOf } from "./leave/assign.ts";
import { insertBalance } from "./leave/testing.ts";

let vorkan: Testing;
let hr: SignedIn;
let vacation: string;
beforeAll(async () => {
  vorkan = await startTesting();
  vacation = vorkan.store.insert(leavePolicyType, { name: "Vacation", icon: "flight" });
  // The permissions cover policies, their types and assigning them to others. People created with
  // an empty list serve as the counterpart in the tests of refusals.
  hr = vorkan.person([
    "leaves.policies.read",
    "leaves.policies.write",
    "leaves.policies.types.read",
    "leaves.policies.types.write",
    "leaves.policies.users.other.assign",
  ]);
});
afterAll(() => vorkan.close());

/**
 * Builds a request body that is valid as it stands, so a refusal is caused by what `more`
 * overrides. It has to be a function, because `vacation` gets its value in `beforeAll`, after the
 * tables of `it.each` have been evaluated.
 */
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
/**
 * The response holds the new id in `result` and the record itself under `data.leavePolicy`. The
 * status is not checked here, so a refused body shows up in the assertions of the caller.
 */
async function createPolicy(more?: object) {
  const { body } = await hr.post("/leave/policy", monthly(more));
  return { id: body.result as string, policy: body.data?.leavePolicy[body.result] };
}
/** Creates a rule as sent by forms: `value` is a single value or a list. */
const rule = (name: string, value?: unknown, metric?: string) => ({ name, value, metric });

// Each row is merged into the valid monthly body and names the property that must be reported.
// Some rows change the metric too, because the format of `accrualPeriodDetail` depends on it: a
// day of the month such as "15", month and day such as "02-30", or a weekday, where "7" is refused
// and the next test stores "0".
it.each([
  ["a day that no month has", { accrualPeriodDetail: "32" }, "accrualPeriodDetail"],
  ["a date that no year has", { accrualPeriodMetric: "yearly", accrualPeriodDetail: "02-30" }, "accrualPeriodDetail"],
  ["a weekday after Sunday", { accrualPeriodMetric: "weekly", accrualPeriodDetail: "7" }, "accrualPeriodDetail"],
  ["no accrual day", { accrualPeriodDetail: null }, "accrualPeriodDetail"],
  ["a period without length", { accrualPeriodRange: 0 }, "accrualPeriodRange"],
  ["a period of thousands of years", { accrualPeriodRange: 9999 }, "accrualPeriodRange"],
  ["no renewal day", { transferPeriodMetric: "yearly", transferAction: "set_zero" }, "transferPeriodDetail"],
  ["two steps of the same type", { responsibles: [{ type: "supervisor" }, { type: "supervisor" }] }, "responsibles"],
  ["a thousand approvers", { responsibles: [{ type: "particular", users: Array.from({ length: 1000 }, () => ({})) }] }, "responsibles"],
  ["the same rule a thousand times", { rules: Array.from({ length: 1000 }, () => rule("noteRequired")) }, "rules"],
  ["an unknown rule", { rules: [rule("constructor", "1")] }, "rules"],
  ["a rule without its number", { rules: [rule("maxDaysPerRequest", "")] }, "rules"],
  ["a rule without its unit", { rules: [rule("minPeriodBeforeRequest", "2")] }, "rules"],
  ["a minimum of days that equals the maximum", { rules: [rule("minDaysPerRequest", "3"), rule("maxDaysPerRequest", ["3"])] }, "rules"],
])("refuses a policy with %s", async (_, more, property) => {
  const { status, body } = await hr.post("/leave/policy", monthly(more));
  // Comparing the whole list of keys also catches an additional error on an unrelated property.
  expect([status, Object.keys(body.fields)]).toEqual([422, [property]]);
});

it("stores only the properties that apply to the periods and rules of a policy", async () => {
  const { policy } = await createPolicy({
    accrualPeriodMetric: "weekly",
    accrualPeriodDetail: "0",
    fromHireDate: true,
    delayPeriodMetric: "monthly",
    transferPeriodMetric: null,
    transferFromHireDate: null,
    transferAction: "set_zero",
    rules: [rule("maxDaysPerRequest", "5", "day"), rule("noteRequired", "7")],
  });
  // All three properties were sent with other values. They are reset because the accrual is
  // weekly, the first accrual is at the hire date, and there is no transfer period for which an
  // action could apply.
  expect(policy).toMatchObject({ fromHireDate: false, delayPeriodMetric: null, transferAction: null });
  // The single value "5" is stored as a list. The unit "day" is dropped from a rule that has none,
  // and so is the "7" of a rule that takes no value.
  expect(policy.rules).toEqual([
    { id: expect.any(String), name: "maxDaysPerRequest", metric: null, value: ["5"] },
    { id: expect.any(String), name: "noteRequired", metric: null, value: [] },
  ]);
});

it("changes only the properties that were sent", async () => {
  // "20" differs from the "15" in `monthly`, so a value that was reset to the default would be
  // noticed. The rules are later compared including their ids, which means that the patch must not
  // recreate them.
  const { id, policy } = await createPolicy({ accrualPeriodDetail: "20", rules: [rule("maxDaysPerRequest", "5")] });
  const { body } = await hr.patch(`/leave/policy/${id}`, { name: "Everybody", firstAccrualCondition: "with_delay" });
  // The new condition needs a delay, whose default length is 1.
  expect(body.data.leavePolicy[id]).toMatchObject({ name: "Everybody", delayRange: 1, accrualPeriodDetail: "20", rules: policy.rules });
});

it("stores approvers in order, and only for steps that consist of particular people", async () => {
  // The approvers are sent in the reverse order of their creation, so sorting by creation would
  // fail the test.
  const [first, second] = [vorkan.person([]).id, vorkan.person([]).id];
  const responsibles = [
    { type: "particular", users: [{ responsible_user_id: second }, { responsible_user_id: first }] },
    { type: "supervisor", users: [{ responsible_user_id: first }] },
  ];
  const { data, result } = (await hr.post("/leave/policy", monthly({ responsibles }))).body;
  // Follows the ids through the included records: the policy lists steps, a step lists its
  // approver entries, and an entry names the user.
  const approversOf = (stepId: string) => {
    const { type, responsibleUsers } = data.leavePoliciesResponsibles[stepId];
    return { type, users: responsibleUsers.map((id: string) => data.leavePoliciesResponsibleUser[id].user) };
  };
  expect(data.leavePolicy[result].responsibles.map(approversOf)).toEqual([
    { type: "particular", users: [second, first] },
    { type: "supervisor", users: [] },
  ]);
});

it("shows a policy to its employees, who cannot delete it", async () => {
  const { id } = await createPolicy();
  const [person, other] = [vorkan.person([]), vorkan.person([])];
  // Gives the policy to `person`, which is what makes it readable without any permission; `other`
  // has no balance and gets 403.
  await hr.post("/leave/accruals", { userId: person.id, leavePolicyId: id });
  expect([(await person.get(`/leave/policy/${id}`)).status, (await other.get(`/leave/policy/${id}`)).status]).toEqual([200, 403]);
  expect((await person.delete(`/leave/policy/${id}`)).status).toBe(403);
});

it("deletes the balances of a deleted policy, but keeps its name in their history, and its type", async () => {
  const { id } = await createPolicy();
  const person = vorkan.person([]);
  await hr.post("/leave/accruals", { userId: person.id, leavePolicyId: id });
  expect((await hr.delete(`/leave/policy/${id}`)).status).toBe(200);
  expect((await hr.get(`/leave/policy/${id}`)).status).toBe(404);
  expect((await hr.get("/leave/policy")).body.result).not.toContain(id);
  expect(balancesOf(vorkan.store, person.id)).toEqual([]);
  // The history still refers to the deleted policy, so the response has to include that record
  // although the policy itself now answers with 404.
  const { body } = await person.get(`/leave/accruals-histories/${person.id}`);
  expect(body.data.leavePolicy[id].name).toBe("Office");
  // The type cannot go while the history needs its deleted policy. The last test shows the
  // opposite case, a policy without any history.
  expect((await hr.delete(`/leave/policy-types/${vacation}`)).status).toBe(422);
});

it("refuses another type for a policy if an employee would have two balances of one type", async () => {
  const sick = vorkan.store.insert(leavePolicyType, { name: "Sick leave" });
  const [one, other] = [await createPolicy(), await createPolicy({ policyTypeId: sick })];
  const person = vorkan.person([]);
  for (const { id } of [one, other]) await hr.post("/leave/accruals", { userId: person.id, leavePolicyId: id });
  // `person` holds a vacation and a sick leave balance at this point, so the change would result
  // in two vacation balances.
  expect((await hr.patch(`/leave/policy/${other.id}`, { policyTypeId: vacation })).body.fields).toHaveProperty("policyTypeId");
  // Sending the present type along with another change is no change of type and must pass.
  expect((await hr.patch(`/leave/policy/${other.id}`, { policyTypeId: sick, name: "Ill" })).status).toBe(200);
  // This ends the vacation balance, after which the same patch that was refused above is accepted.
  await hr.delete(`/leave/policy/${one.id}`);
  expect((await hr.patch(`/leave/policy/${other.id}`, { policyTypeId: vacation })).status).toBe(200);
});

it("ends hundreds of balances at once, whose history follows", async () => {
  const { id } = await createPolicy();
  const people = Array.from({ length: 201 }, () => vorkan.store.insert(user, { firstName: "Ola", lastName: "Moss", email: "" }));
  for (const person of people) insertBalance(vorkan, person, id, 1.5);
  await hr.delete(`/leave/policy/${id}`);
  expect(people.flatMap((person) => balancesOf(vorkan.store, person))).toEqual([]);
  // The balances are gone right after the request, but their history is written by a job, which
  // has to run before the entries are read.
  await vorkan.service.jobs.runDue();
  const ends = vorkan.store.find(leaveBalanceHistory, "policyId = ? AND description = 'delete'", id);
  // Sets make the comparison independent of the order of entries. Each person loses the 1.5 days
  // they had, and the entry names the HR user who deleted the policy, not the job.
  expect(new Set(ends.map(({ userId, change, changedById }) => `${userId} ${change} ${changedById}`))).toEqual(
    new Set(people.map((person) => `${person} -1.5 ${hr.id}`)),
  );
});

it("deletes a type with its deleted policies if these were never assigned", async () => {
  const typeId = vorkan.store.insert(leavePolicyType, { name: "A mistake" });
  const { id } = await createPolicy({ policyTypeId: typeId });
  // A policy that is in use blocks its type, whether or not it was assigned to somebody.
  expect((await hr.delete(`/leave/policy-types/${typeId}`)).status).toBe(422);
  await hr.delete(`/leave/policy/${id}`);
  expect((await hr.delete(`/leave/policy-types/${typeId}`)).status).toBe(200);
  // Deleting a policy hides it at first; its record has to disappear together with the type it
  // refers to.
  expect(vorkan.store.get(leavePolicy, id)).toBeUndefined();
});
