import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { addMonths } from "#common/calendarDays.ts";
import { leavePolicyAssign, type LeaveAccrual, type LeaveAccrualHistoryEntry } from "#common/records/leaveAccrual.ts";
import { leavePolicy, leavePolicyType, type LeavePolicy } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { user, type User } from "#common/records/user.ts";
import { dayOf } from "../engine/calendar.ts";
import { setSetting } from "../engine/settings.ts";
import { SignedIn, startTesting, type Testing } from "../testing.ts";
import { changeBalance } from "./leave/changeBalance.ts";
import { createBalance, balancesOf } from "./leave/assign.ts";
import { renewedBalance } from "./leave/renewal.ts";

let vorkan: Testing;
let hr: SignedIn;
let vacation: string;
beforeAll(async () => {
  vorkan = await startTesting();
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
  vacation = vorkan.store.insert(leavePolicyType, { name: "Vacation", icon: "flight" });
  hr = vorkan.person([
    "leaves.policies.write",
    "leaves.policies.users.other.assign",
    "users.module.read",
    "users.information.leaves.accruals.other.read",
  ]);
});
afterAll(() => vorkan.close());
beforeEach(() => moveClockTo("2026-03-10"));

async function moveClockTo(day: string) {
  await vorkan.visitor.post("/system/clock", { now: `${day}T12:00:00Z` });
}
const policy = (values: Partial<LeavePolicy> = {}) =>
  vorkan.store.insert(leavePolicy, {
    name: "Office",
    typeId: vacation,
    accrualPeriodMetric: "monthly",
    accrualPeriodDetail: "15",
    daysAmount: 2,
    firstAccrualAmount: 5,
    maxDaysValue: 100,
    ...values,
  });
const employee = (values: Partial<User> = {}) => vorkan.person([], { hireDate: "2025-07-31", ...values });
async function assignPolicy(person: SignedIn, leavePolicyId: string, more: object = {}): Promise<string> {
  const { body } = await signInAgain(hr).post("/leave/accruals", { userId: person.id, leavePolicyId, ...more });
  return body.result;
}
/** Signs in again, since sessions expire during the simulated year. */
const signInAgain = ({ id }: SignedIn) => new SignedIn(vorkan.url, vorkan.service, vorkan.tenant, id);
const balance = async (person: SignedIn) => {
  const { body } = await signInAgain(person).get("/leave/accruals");
  return (Object.values(body.data.leavePolicyAssign ?? {}) as LeaveAccrual[]).map(({ daysCount }) => daysCount);
};
async function history(person: SignedIn) {
  const { body } = await signInAgain(person).get(`/leave/accruals-histories/${person.id}`);
  const entries = (body.result as string[]).map((id) => body.data.leaveAccrualsHistory[id] as LeaveAccrualHistoryEntry);
  const lines = entries.map(({ description, change, balance: left, createdAt }) => {
    return `${dayOf(vorkan.store, new Date(createdAt))} ${description} ${change} = ${left}`;
  });
  return lines.toReversed();
}

it("accrues days and renews balances on their dates, also after a year of downtime", async () => {
  const person = employee();
  const renewal = { transferPeriodMetric: "yearly", transferPeriodDetail: "06-15", transferAction: "set_count" } as const;
  await assignPolicy(person, policy({ ...renewal, transferActionLimit: 6, maxDaysValue: 9 }));
  expect(await balance(person)).toEqual([5]);
  await moveClockTo("2026-04-14");
  expect(await balance(person)).toEqual([5]);
  await moveClockTo("2027-07-16");
  expect(await history(person)).toEqual([
    "2026-03-10 first 5 = 5",
    "2026-04-15 auto 2 = 7",
    "2026-05-15 auto 2 = 9",
    "2026-06-15 transfer -3 = 6",
    "2026-06-15 auto 2 = 8",
    "2026-07-15 auto 1 = 9",
    "2027-06-15 transfer -3 = 6",
    "2027-06-15 auto 2 = 8",
    "2027-07-15 auto 1 = 9",
  ]);
});

const yearly = { accrualPeriodMetric: "yearly", accrualPeriodDetail: "01-01" } as const;
it.each<[string, Partial<LeavePolicy>, string | null, string]>([
  ["before the new days of January", yearly, "12-31", "2026-12-31"],
  ["on its only day before the new ones", yearly, "06-01", "2026-06-01"],
  ["before those that come after three years", { ...yearly, accrualPeriodRange: 3 }, "12-31", "2028-12-31"],
  ["on its next day where new days come sooner", {}, "02-01", "2027-02-01"],
])("renews a balance every year, first %s", async (_, accrual, transferPeriodDetail, first) => {
  const renewal = { transferPeriodMetric: "yearly", transferAction: "set_count", transferActionLimit: 5 } as const;
  const [assigned, added] = [policy({ ...accrual, ...renewal, transferPeriodDetail }), policy(accrual)];
  const people = [employee(), employee()];
  await assignPolicy(people[0]!, assigned);
  await assignPolicy(people[1]!, added);
  await signInAgain(hr).patch(`/leave/policy/${added}`, { ...renewal, transferPeriodDetail });
  const nextDates = () => people.map(({ id }) => balancesOf(vorkan.store, id)[0]!.nextTransferDate);
  expect(nextDates()).toEqual([first, first]);
  // the dates that an older version planned
  for (const { id } of people) {
    const [{ id: balanceId }] = balancesOf(vorkan.store, id) as [LeaveAccrual];
    vorkan.store.update(leavePolicyAssign, balanceId, { nextTransferDate: addMonths(first, 12) });
  }
  await moveClockTo("2026-03-11");
  expect(nextDates()).toEqual([first, first]);
});

it("credits the confirmed first accrual, even above the policy's maximum", async () => {
  const person = employee();
  await assignPolicy(person, policy({ daysAmount: 24, maxDaysValue: 1 }), { customFirstAccrual: 24 });
  expect(await balance(person)).toEqual([24]);
});

it("accrues days of other balances if one fails, and catches up on it later, with the original dates", async () => {
  const [faulty, person] = [employee(), employee()];
  const id = policy();
  for (const one of [faulty, person]) await assignPolicy(one, id);
  const [faultyBalance] = balancesOf(vorkan.store, faulty.id);
  vorkan.store.update(leavePolicyAssign, faultyBalance!.id, { policyId: policy({ accrualPeriodDetail: "soon" }) });
  const report = vi.spyOn(vorkan.service, "report").mockReturnValue();
  await moveClockTo("2026-04-15");
  expect([await balance(person), report.mock.calls.length]).toEqual([[7], 1]);
  report.mockRestore();
  vorkan.store.update(leavePolicyAssign, faultyBalance!.id, { policyId: id });
  await moveClockTo("2026-04-16");
  expect(await history(faulty)).toEqual(["2026-03-10 first 5 = 5", "2026-04-15 auto 2 = 7"]);
});

it("lists employees with a policy in pages, finds them by name, and offers the others", async () => {
  const id = policy();
  const people = ["Zoia", "Adam", "Marta"].map((lastName) => employee({ lastName, status: "active" }));
  const [former, other] = [employee({ status: "archived" }), employee({ lastName: "Other", status: "active" })];
  const headers = { "idempotency-key": "lost" };
  const twice = () => signInAgain(hr).post("/leave/accruals", { userId: people[0]!.id, leavePolicyId: id }, headers);
  expect((await twice()).body.result).toBe((await twice()).body.result);
  for (const one of people.slice(1)) await assignPolicy(one, id);
  createBalance(vorkan.store, { userId: former.id, policyId: id, day: "2026-03-10" });
  const page = async (number: number, search = "") => {
    const { body } = await signInAgain(hr).get(
      `/leave/accruals?policy=${id}&page=${number}&perPage=2&orderBy=user&orderDir=ASC&search=${search}`,
    );
    return [body.meta.total, ...body.result.map((one: string) => body.data.user[body.data.leavePolicyAssign[one].user].lastName)];
  };
  expect([await page(1), await page(2), await page(1, "mar")]).toEqual([
    [3, "Adam", "Marta"],
    [3, "Zoia"],
    [1, "Marta"],
  ]);
  const listAssignable = async (by: SignedIn) => (await by.get(`/users/common?withoutLeavePolicy=${id}`)).body.result as string[];
  const all = [...people, other].map((one) => one.id);
  expect((await listAssignable(signInAgain(hr))).filter((one) => all.includes(one))).toEqual([other.id]);
  // without the permission, balances are not revealed
  expect((await listAssignable(vorkan.person(["users.module.read"]))).filter((one) => all.includes(one))).toHaveLength(4);
});

it("accrues from the hiring date, after the first accrual date, and not for dismissed employees", async () => {
  const [person, former] = [employee(), employee()];
  const id = policy({ accrualPeriodDetail: null, fromHireDate: true });
  for (const one of [person, former]) await assignPolicy(one, id, { nextAccrualDate: "2026-03-20", customFirstAccrual: 1.5 });
  vorkan.store.update(user, former.id, { dismissalDate: "2026-04-29" });
  await moveClockTo("2026-05-31");
  expect(await history(person)).toEqual(["2026-03-20 first 1.5 = 1.5", "2026-04-30 auto 2 = 3.5", "2026-05-31 auto 2 = 5.5"]);
  expect(balancesOf(vorkan.store, former.id)[0]!.daysCount).toBe(1.5);
});

it("applies changes of a policy: renewals, other amounts, and the end of renewals", async () => {
  const [person, id] = [employee(), policy()];
  await assignPolicy(person, id);
  const change = (values: object) => signInAgain(hr).patch(`/leave/policy/${id}`, values);
  await change({ transferPeriodMetric: "monthly", transferPeriodDetail: "20", transferAction: "set_count", transferActionLimit: 6 });
  await change({ daysAmount: 3, accrualPeriodDetail: "25" });
  await moveClockTo("2026-04-30");
  await change({ transferPeriodMetric: null });
  await moveClockTo("2026-05-30");
  expect(await history(person)).toEqual([
    "2026-03-10 first 5 = 5",
    "2026-04-15 auto 3 = 8",
    "2026-04-20 transfer -2 = 6",
    "2026-05-25 auto 3 = 9",
  ]);
});

const percent = { transferAction: "set_percent", transferActionValue: 50, transferActionLimit: null, transferRoundStep: 0.5 } as const;
it.each<[Parameters<typeof renewedBalance>[0], number, number]>([
  [{ ...percent, transferRounding: "standard" }, 7.3, 3.5],
  [{ ...percent, transferRounding: "up" }, 7.3, 4],
  [{ ...percent, transferRounding: "down" }, 7.9, 3.5],
  [{ ...percent, transferRounding: "up", transferRoundStep: 0.1, transferActionValue: 10 }, 3, 0.3],
  [{ ...percent, transferRounding: "up", transferActionLimit: 3 }, 20, 3],
  [{ ...percent, transferRounding: null, transferAction: "set_zero" }, 20, 0],
  [{ ...percent, transferRounding: null, transferAction: "set_count", transferActionValue: 14 }, 2, 14],
  [{ ...percent, transferRounding: null, transferAction: "set_count", transferActionLimit: 10, transferActionValue: null }, 4, 4],
])("renews by %o a balance of %d", (rule, before, after) => {
  expect(renewedBalance(rule, before)).toBeCloseTo(after, 9);
});

it("replaces a policy by another, and returns days to the new balance", async () => {
  const person = employee();
  const [first, second, third] = [policy(), policy({ firstAccrualAmount: 1 }), policy({ firstAccrualAmount: 3 })];
  const old = await assignPolicy(person, first);
  const rejected = await signInAgain(hr).post("/leave/accruals", { userId: person.id, leavePolicyId: second });
  expect(rejected.body.fields).toHaveProperty("leavePolicyId");
  const replacement = {
    oldAccrualId: old,
    reschedulingType: "from_current_state",
    daysCount: 4,
    nextAccrualDate: "2026-04-15T21:00:00.000Z",
  };
  const next = await assignPolicy(person, second, replacement);
  vorkan.store.transaction(() => changeBalance(vorkan.store, { accrualId: old, action: "rejected", change: 2, day: "2026-03-10" }));
  expect(await balance(person)).toEqual([6]);
  await moveClockTo("2026-04-16");
  await assignPolicy(person, third, { oldAccrualId: next, reschedulingType: "from_start" });
  expect(await history(person)).toEqual([
    "2026-03-10 first 5 = 5",
    "2026-03-10 delete -5 = 0",
    "2026-03-10 change_policy 4 = 4",
    "2026-03-10 rejected 2 = 6",
    "2026-04-16 auto 2 = 8",
    "2026-04-16 delete -8 = 0",
    "2026-04-16 change_policy 0 = 0",
    "2026-04-16 first 3 = 3",
  ]);
});

it("saves the balances of an employee's form, despite changes by colleagues meanwhile", async () => {
  const sick = vorkan.store.insert(leavePolicyType, { name: "Sick leave" });
  const [office, remote, illness] = [policy(), policy(), policy({ typeId: sick, firstAccrualAmount: 10 })];
  const person = employee();
  const save = (accruals: object[]) => signInAgain(manager).patch(`/users/common/${person.id}`, { firstName: "Olha", accruals });
  const manager = vorkan.person(["users.module.read", "users.information.general.other.write", "leaves.policies.users.other.assign"]);
  const first = await assignPolicy(person, office);
  await save([
    { id: first, policyId: office, daysCount: 99, reschedulingType: "from_start" },
    { policyId: illness, typeId: sick },
  ]);
  expect((await balance(person)).toSorted()).toEqual([10, 5]);
  // a colleague's form still shows the balance that has been replaced
  const second = await assignPolicy(person, remote, { oldAccrualId: first, reschedulingType: "from_start", customFirstAccrual: 7 });
  const ill = balancesOf(vorkan.store, person.id).find(({ policyId }) => policyId === illness)!;
  await save([
    { id: first, policyId: office },
    { id: ill.id, policyId: illness },
  ]);
  expect((await balance(person)).toSorted()).toEqual([10, 7]);
  await save([{ id: second, policyId: office, reschedulingType: "from_current_state", daysCount: 6.5, nextAccrualDate: "2026-04-15" }]);
  expect(await balance(person)).toEqual([6.5]);
  const twice = await save([{ policyId: office }, { policyId: remote }]);
  expect([twice.status, twice.body.fields]).toEqual([422, { accruals: [expect.stringContaining("already")] }]);
  await signInAgain(vorkan.person(["users.module.read", "users.information.general.other.write"])).patch(`/users/common/${person.id}`, {
    accruals: [],
  });
  expect(await balance(person)).toEqual([6.5]);
});

it("can be corrected by hand, but not before the last renewal", async () => {
  const [person, manager] = [employee(), signInAgain(hr)];
  const id = await assignPolicy(person, policy());
  const correct = (change: number, changeDate: string) =>
    manager.patch(
      "/leave/accruals/counts",
      { accruals: [{ id, change, changeDate }], note: "A day for the move" },
      { "idempotency-key": `${change}` },
    );
  expect((await manager.get(`/leave/accruals/min-change-date/${id}`)).body).toEqual({ data: "2026-03-10" });
  expect((await manager.get(`/leave/accruals/counts/${id}?change=-2.5&changeDate=2026-03-10`)).body).toEqual({ data: 2.5 });
  expect((await correct(1, "2026-03-09T12:00:00Z")).body.fields.changeDate).toEqual(["The balance cannot be changed before 2026-03-10"]);
  const thousands = await manager.patch("/leave/accruals/counts", { accruals: Array.from({ length: 1000 }, () => ({ id, change: 1 })) });
  expect(thousands.body.fields).toHaveProperty("accruals");
  // the client sends the request again after a lost response
  for (const _ of [1, 2]) expect((await correct(-2.5, "2026-03-10T12:00:00Z")).body.result).toEqual([id]);
  expect(await balance(person)).toEqual([2.5]);
  const { body } = await person.get(`/leave/accruals-histories/${person.id}`);
  const entry = body.data.leaveAccrualsHistory[body.result[0]];
  expect(entry).toMatchObject({ note: "A day for the move", changedBy: hr.id, prevBalance: 5, request: null });
});

type Action = "own" | "balances" | "history" | "count" | "change" | "assign" | "remove";
it.each<[string[], Partial<Record<Action, unknown>>]>([
  [[], { own: 1, balances: 0, history: 0, count: 403, change: 403, assign: 403, remove: 403 }],
  [["leaves.policies.read", "users.module.read"], { balances: 0, history: 0, count: 403, change: 403, assign: 403, remove: 403 }],
  [["leaves.requests.other.write"], { balances: 1, history: 0, count: 403, change: 403, assign: 403 }],
  [["users.information.leaves.accruals.other.read"], { balances: 1, history: 1, count: 403, remove: 403 }],
  [["leaves.policies.write"], { balances: 1, history: 0, count: 200, change: 200, assign: 403, remove: 403 }],
  [["leaves.policies.users.other.assign"], { balances: 1, change: 403, assign: 200, remove: 200 }],
])("permissions for balances: %j", async (keys, expected) => {
  const [colleague, reader] = [employee(), vorkan.person(keys)];
  const [id, other] = [await assignPolicy(colleague, policy()), vorkan.store.insert(leavePolicyType, { name: "Other" })];
  await assignPolicy(reader, policy());
  const actions: Record<Action, () => Promise<unknown>> = {
    own: async () => (await reader.get(`/leave/accruals?user=${reader.id}`)).body.result.length,
    balances: async () => (await reader.get(`/leave/accruals?user=${colleague.id}`)).body.result.length,
    history: async () => (await reader.get(`/leave/accruals-histories/${colleague.id}`)).body.result.length,
    count: async () => (await reader.get(`/leave/accruals/counts/${id}?change=1`)).status,
    change: async () => (await reader.patch("/leave/accruals/counts", { accruals: [{ id, change: 1 }] })).status,
    assign: async () => (await reader.post("/leave/accruals", { userId: colleague.id, leavePolicyId: policy({ typeId: other }) })).status,
    remove: async () => (await reader.delete(`/leave/accruals/${id}`)).status,
  };
  for (const [name, result] of Object.entries(expected)) expect([name, await actions[name as Action]()]).toEqual([name, result]);
});

it("finds absent employees only with permission to see absences", async () => {
  const [away, here] = [employee({ lastName: "Away" }), employee({ lastName: "Here" })];
  const policyId = policy();
  const request = { userId: away.id, policyId, startDate: "2027-05-30", endDate: "2027-06-02", status: "approved" } as const;
  vorkan.store.insert(leaveRequest, request);
  const find = async (keys: string[], more: string) => {
    const path = `/users/common?ids=${away.id},${here.id}&leaveRequest=start:01-05-2027;end:31-05-2027;${more}`;
    return (await vorkan.person(keys).get(path)).body.result;
  };
  const all = ["users.module.read", "users.location.other.read"];
  expect(await find(all, "with:true")).toEqual([away.id]);
  expect(await find(all, `with:true&policyTypeIds=${vacation}`)).toEqual([away.id]);
  expect(await find(all, "with:true&policyTypeIds=other")).toEqual([]);
  expect(await find(all, "with:false")).toEqual([here.id]);
  expect(await find(all, "")).toHaveLength(2);
  expect(await find([], "with:false")).toEqual([]);
});
