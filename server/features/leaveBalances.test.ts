/*
 * Tests how leave balances grow, renew, move and end, mostly through HTTP requests to one running
 * service. A typical test creates a policy and an employee, assigns the policy, moves the
 * simulated clock and compares the balance history with the expected lines. Some states that the
 * API would not produce directly are written straight into the store. All tests share that store,
 * so each creates its own people and policies, and the clock returns to 10 March 2026 before each
 * one.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { addMonths } from "#common/calendarDays.ts";
import { leaveBalance, type LeaveAccrual, type LeaveAccrualHistoryEntry } from "#common/records/leaveBalance.ts";
import { leavePolicy, leavePolicyType, type LeavePolicy } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { user, type User } from "#common/records/user.ts";
import { dayOf } from "../engine/calendar.ts";
import { setSetting } from "../engine/settings.ts";
import { SignedIn, startTesting, type Testing } from "../testing.ts";
import { changeBalance } from "./leave/changeBalance.ts";
import { createBalance, balancesOf } from "./leave/assign.ts";
import { renewedBalance } from "./leave/renewal.ts";
import { requestLeave } from "./leave/testing.ts";

let vorkan: Testing;
let hr: SignedIn;
let vacation: string;
beforeAll(async () => {
  vorkan = await startTesting();
  // Noon in UTC, to which the tests set the clock, falls on the same calendar day in Kyiv.
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
  vacation = vorkan.store.insert(leavePolicyType, { name: "Vacation", icon: "flight" });
  // This manager may assign policies and see the balances of others, but has no permission to
  // write requests or to edit employees.
  hr = vorkan.person([
    "leaves.policies.write",
    "leaves.policies.users.other.assign",
    "users.module.read",
    "users.information.leaves.accruals.other.read",
  ]);
});
afterAll(() => vorkan.close());
// The returned promise makes the test wait for the clock. Without the reset, a test would start at
// the date where the previous one stopped, often in 2027.
beforeEach(() => moveClockTo("2026-03-10"));

/**
 * The tests read balances straight after this call, so they rely on due accruals and renewals
 * being booked by the time it returns.
 */
async function moveClockTo(day: string) {
  await vorkan.visitor.post("/system/clock", { now: `${day}T12:00:00Z` });
}
/**
 * By default an employee gets 5 days at first and then 2 on the 15th of each month. The maximum of
 * 100 is high enough not to interfere unless a test lowers it.
 */
const createPolicy = (values: Partial<LeavePolicy> = {}) =>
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
/**
 * Hired on the 31st, a day that many months lack, which matters where days accrue on the hiring
 * day.
 */
const createEmployee = (values: Partial<User> = {}) => vorkan.person([], { hireDate: "2025-07-31", ...values });
/**
 * Returns the id of the new balance, or undefined if the request was rejected.
 */
async function assignPolicy(person: SignedIn, leavePolicyId: string, more: object = {}): Promise<string> {
  const { body } = await signInAgain(hr).post("/leave/accruals", { userId: person.id, leavePolicyId, ...more });
  return body.result;
}
/** Signs in again, since sessions expire during the simulated year. */
const signInAgain = ({ id }: SignedIn) => new SignedIn(vorkan.url, vorkan.service, vorkan.tenant, id);
/**
 * Reads the balances as the employee sees them. Their order is not fixed by the tests, and
 * somebody without a balance gets an empty list.
 */
const getBalances = async (person: SignedIn) => {
  const { body } = await signInAgain(person).get("/leave/accruals");
  return (Object.values(body.data.leavePolicyAssign ?? {}) as LeaveAccrual[]).map(({ daysCount }) => daysCount);
};
/** Returns the history from the oldest entry: "2026-04-15 auto 2 = 7" accrued 2 days, which made 7. */
async function getHistory(person: SignedIn) {
  const { body } = await signInAgain(person).get(`/leave/accruals-histories/${person.id}`);
  // The ids in `result` carry the order, while the entries themselves are looked up in `data`.
  const entries = (body.result as string[]).map((id) => body.data.leaveAccrualsHistory[id] as LeaveAccrualHistoryEntry);
  const lines = entries.map(({ description, change, balance: left, createdAt }) => {
    // The day is taken in the company's time zone, so an accrual that is booked late still shows
    // the date for which it was planned.
    return `${dayOf(vorkan.store, new Date(createdAt))} ${description} ${change} = ${left}`;
  });
  // The API lists the newest entry first.
  return lines.toReversed();
}

it("accrues days and renews balances on their dates, also after a year of downtime", async () => {
  const person = createEmployee();
  const renewal = { transferPeriodMetric: "yearly", transferPeriodDetail: "06-15", transferAction: "set_count" } as const;
  // The limit of 6 applies on renewal, the maximum of 9 on accrual. On 15 June 9 days are first
  // cut to 6 and then grow to 8, and in July just 1 of the 2 days fits below 9.
  await assignPolicy(person, createPolicy({ ...renewal, transferActionLimit: 6, maxDaysValue: 9 }));
  expect(await getBalances(person)).toEqual([5]);
  // One day before the first monthly accrual, nothing may have changed.
  await moveClockTo("2026-04-14");
  expect(await getBalances(person)).toEqual([5]);
  // Jumps 15 months at once. The months from August to May leave no history entries, because the
  // balance is already at its maximum of 9.
  await moveClockTo("2027-07-16");
  expect(await getHistory(person)).toEqual([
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
// With a yearly accrual in January, the first renewal must come before it, so that old days are
// cut before new ones arrive. With monthly accruals it is simply the next such day: 1 February
// 2026 has passed on 10 March, which leaves 2027.
it.each<[string, Partial<LeavePolicy>, string | null, string]>([
  ["at the end of the year, before the accrual in January", yearly, "12-31", "2026-12-31"],
  ["in June, before the accrual in January", yearly, "06-01", "2026-06-01"],
  ["at the end of the third year, before the next accrual", { ...yearly, accrualPeriodRange: 3 }, "12-31", "2028-12-31"],
  ["on the next renewal day, if days accrue every month", {}, "02-01", "2027-02-01"],
])("renews a balance every year, first %s", async (_, accrual, transferPeriodDetail, firstRenewal) => {
  const renewal = { transferPeriodMetric: "yearly", transferAction: "set_count", transferActionLimit: 5 } as const;
  // One policy renews from the start and the other gets its renewal by a later change. Both ways
  // of planning the date must agree.
  const [withRenewal, withAddedRenewal] = [createPolicy({ ...accrual, ...renewal, transferPeriodDetail }), createPolicy(accrual)];
  const people = [createEmployee(), createEmployee()];
  await assignPolicy(people[0]!, withRenewal);
  await assignPolicy(people[1]!, withAddedRenewal);
  await signInAgain(hr).patch(`/leave/policy/${withAddedRenewal}`, { ...renewal, transferPeriodDetail });
  const nextDates = () => people.map(({ id }) => balancesOf(vorkan.store, id)[0]!.nextTransferDate);
  expect(nextDates()).toEqual([firstRenewal, firstRenewal]);
  // An older version planned the first renewal a year too late. The daily job corrects the date.
  for (const { id } of people) {
    const [{ id: balanceId }] = balancesOf(vorkan.store, id) as [LeaveAccrual];
    // Shifts the planned date by a year, for example from 2026-12-31 to 2027-12-31, directly in
    // the store.
    vorkan.store.update(leaveBalance, balanceId, { nextTransferDate: addMonths(firstRenewal, 12) });
  }
  // A single day is enough to trigger the correction, long before any of the renewals is due.
  await moveClockTo("2026-03-11");
  expect(nextDates()).toEqual([firstRenewal, firstRenewal]);
});

it("accrues the days of a year that starts on 1 April, even to somebody hired in February", async () => {
  const april = { accrualPeriodMetric: "yearly", accrualPeriodDetail: "04-01", daysAmount: 20 } as const;
  const person = createEmployee({ hireDate: "2026-02-02" });
  // The renewal falls on the day before the accrual. The first 5 days therefore expire on 31
  // March, and the 20 new ones of 1 April stay for a full year.
  await assignPolicy(
    person,
    createPolicy({ ...april, transferPeriodMetric: "yearly", transferPeriodDetail: "03-31", transferAction: "set_zero" }),
  );
  await moveClockTo("2027-04-02");
  expect(await getHistory(person)).toEqual([
    "2026-03-10 first 5 = 5",
    "2026-03-31 transfer -5 = 0",
    "2026-04-01 auto 20 = 20",
    "2027-03-31 transfer -20 = 0",
    "2027-04-01 auto 20 = 20",
  ]);
});

it("renews a balance only after its first accrual", async () => {
  const person = createEmployee({ hireDate: "2026-08-03" });
  const renewal = { transferPeriodMetric: "yearly", transferPeriodDetail: "06-01", transferAction: "set_count" } as const;
  // 1 June 2026 is still ahead when the policy is assigned, but the first days come on 3 August,
  // so there is nothing to renew yet. The first renewal is in 2027, when 5 + 2 = 7 days are set
  // back to 5.
  await assignPolicy(person, createPolicy({ ...yearly, ...renewal, transferActionValue: 5 }), { nextAccrualDate: "2026-08-03" });
  await moveClockTo("2027-06-01");
  expect(await getHistory(person)).toEqual(["2026-08-03 first 5 = 5", "2027-01-01 auto 2 = 7", "2027-06-01 transfer -2 = 5"]);
});

// Under the limit of 4, both the 12 days without a request and the 7 left after requesting five
// are renewed to 4. The difference is 0, so a cancellation afterwards returns nothing.
it.each<Partial<LeavePolicy>>([
  { transferAction: "set_zero" },
  { transferAction: "set_count", transferActionLimit: 4 },
  { transferAction: "set_count", transferActionValue: 10 },
  { transferAction: "set_percent", transferActionValue: 50, transferRounding: "standard" },
])("does not bring back expired days if a request is cancelled after the renewal: %o", async (renewal) => {
  await moveClockTo("2026-12-21");
  const policy = createPolicy({
    ...yearly,
    transferPeriodMetric: "yearly",
    transferPeriodDetail: "12-31",
    firstAccrualAmount: 12,
    ...renewal,
  });
  // The second employee never requests leave and shows what the balance would have been.
  const [person, other] = [createEmployee(), createEmployee()];
  for (const one of [person, other]) await assignPolicy(one, policy);
  const { result: id } = (await requestLeave(person, policy, "2027-01-11 2027-01-15")).body;
  // By now the renewal of 31 December and the accrual of 1 January are booked, but the requested
  // leave has not begun.
  await moveClockTo("2027-01-04");
  await signInAgain(person).patch(`/leave/request/${id}`, { status: "canceled" });
  // Comparing the two people avoids a separate expected number for each renewal rule.
  expect(await getBalances(person)).toEqual(await getBalances(other));
});

it("moves the first accrual with the start of work, unless another date was entered", async () => {
  const [person, other] = [createEmployee({ hireDate: "2026-04-01" }), createEmployee({ hireDate: "2026-04-01" })];
  // The first days are due one month after hiring: on 1 May at first, and on 4 June once the start
  // of work moves to 4 May.
  const policy = createPolicy({ firstAccrualCondition: "with_delay", delayPeriodMetric: "monthly", delayRange: 1 });
  await assignPolicy(person, policy);
  // A date that was entered by hand must survive the change of the hiring date.
  await assignPolicy(other, policy, { nextAccrualDate: "2026-04-20" });
  for (const { id } of [person, other]) await vorkan.person(["all"]).patch(`/users/common/${id}`, { hireDate: "2026-05-04" });
  // Stops before 15 June, so the first employee has no regular accrual yet, while the other
  // already had one in May.
  await moveClockTo("2026-06-10");
  expect(await getHistory(person)).toEqual(["2026-06-04 first 5 = 5"]);
  expect(await getHistory(other)).toEqual(["2026-04-20 first 5 = 5", "2026-05-15 auto 2 = 7"]);
});

it("credits the confirmed first accrual, even above the policy's maximum", async () => {
  const person = createEmployee();
  // The maximum of 1 would cut the regular 24 days, but an amount that the manager has confirmed
  // counts as it is.
  await assignPolicy(person, createPolicy({ daysAmount: 24, maxDaysValue: 1 }), { customFirstAccrual: 24 });
  expect(await getBalances(person)).toEqual([24]);
});

it("continues with other balances if one fails, and catches up on that one later with the original dates", async () => {
  const [faulty, person] = [createEmployee(), createEmployee()];
  const id = createPolicy();
  for (const one of [faulty, person]) await assignPolicy(one, id);
  const [faultyBalance] = balancesOf(vorkan.store, faulty.id);
  // "soon" is no day of the month, so the accrual of this balance fails. Writing to the store
  // directly leaves its planned date untouched.
  vorkan.store.update(leaveBalance, faultyBalance!.id, { policyId: createPolicy({ accrualPeriodDetail: "soon" }) });
  // Replaces the reporting of errors, both to count the calls and to keep the expected failure out
  // of the real reports.
  const logError = vi.spyOn(vorkan.service, "report").mockReturnValue();
  await moveClockTo("2026-04-15");
  // The healthy balance has grown from 5 to 7, and exactly one error was reported.
  expect([await getBalances(person), logError.mock.calls.length]).toEqual([[7], 1]);
  logError.mockRestore();
  vorkan.store.update(leaveBalance, faultyBalance!.id, { policyId: id });
  await moveClockTo("2026-04-16");
  // The accrual was made up for on 16 April but is dated the 15th, as planned.
  expect(await getHistory(faulty)).toEqual(["2026-03-10 first 5 = 5", "2026-04-15 auto 2 = 7"]);
});

it("assigns a policy once if the request is repeated after a lost response", async () => {
  const [person, leavePolicyId] = [createEmployee(), createPolicy()];
  // Both calls send the same idempotency key, by which the server recognises the repetition.
  const assign = () =>
    signInAgain(hr).post("/leave/accruals", { userId: person.id, leavePolicyId }, { "idempotency-key": `assign to ${person.id}` });
  // The second request starts after the first has been answered. It must return the same id
  // instead of an error about an existing policy.
  expect((await assign()).body.result).toBe((await assign()).body.result);
  expect(balancesOf(vorkan.store, person.id)).toHaveLength(1);
});

it("lists current employees with a policy in pages, and finds them by name", async () => {
  const id = createPolicy();
  for (const lastName of ["Zoia", "Adam", "Marta"]) await assignPolicy(createEmployee({ lastName }), id);
  // An archived employee also has this policy but must not appear, nor count in the totals.
  createBalance(vorkan.store, { userId: createEmployee({ status: "archived" }).id, policyId: id, day: "2026-03-10" });
  // Returns the total number of matches, followed by the last names on the page in the order of
  // the response.
  const page = async (number: number, search = "") => {
    const { body } = await signInAgain(hr).get(
      `/leave/accruals?policy=${id}&page=${number}&perPage=2&orderBy=user&orderDir=ASC&search=${search}`,
    );
    return [body.meta.total, ...body.result.map((one: string) => body.data.user[body.data.leavePolicyAssign[one].user].lastName)];
  };
  // Three people in pages of two leave one for the second page. The total covers all pages, and
  // the search ignores case.
  expect([await page(1), await page(2), await page(1, "mar")]).toEqual([
    [3, "Adam", "Marta"],
    [3, "Zoia"],
    [1, "Marta"],
  ]);
});

it("lists employees without a policy, but all employees to users who cannot see balances", async () => {
  const [withPolicy, withoutPolicy, id] = [createEmployee(), createEmployee(), createPolicy()];
  await assignPolicy(withPolicy, id);
  // Asks for the people who do not have the policy yet, as seen by the given user.
  const listAssignable = async (by: SignedIn) => (await by.get(`/users/common?withoutLeavePolicy=${id}`)).body.result as string[];
  const forHr = await listAssignable(signInAgain(hr));
  expect([forHr.includes(withPolicy.id), forHr.includes(withoutPolicy.id)]).toEqual([false, true]);
  // A filtered list would reveal who has the policy, so a user without access to balances gets
  // both employees.
  const forColleague = await listAssignable(vorkan.person(["users.module.read"]));
  // The list also contains employees of other tests, hence the check for these two alone.
  expect(forColleague).toEqual(expect.arrayContaining([withPolicy.id, withoutPolicy.id]));
});

it("accrues on the hiring day of each month after the first accrual, and not after a dismissal", async () => {
  const [person, former] = [createEmployee(), createEmployee()];
  // Without a fixed day, the day of hiring counts. For somebody hired on the 31st this is 30 April
  // and 31 May.
  const id = createPolicy({ accrualPeriodDetail: null, fromHireDate: true });
  // The first accrual on 20 March also covers that month: nothing is added on the 31st.
  for (const one of [person, former]) await assignPolicy(one, id, { nextAccrualDate: "2026-03-20", customFirstAccrual: 1.5 });
  // Dismissed one day before the accrual of 30 April, so the balance must stay at the first 1.5
  // days.
  vorkan.store.update(user, former.id, { dismissalDate: "2026-04-29" });
  await moveClockTo("2026-05-31");
  expect(await getHistory(person)).toEqual(["2026-03-20 first 1.5 = 1.5", "2026-04-30 auto 2 = 3.5", "2026-05-31 auto 2 = 5.5"]);
  expect(balancesOf(vorkan.store, former.id)[0]!.daysCount).toBe(1.5);
});

it("applies changes of a policy: renewals, other amounts, and the end of renewals", async () => {
  const [person, id] = [createEmployee(), createPolicy()];
  await assignPolicy(person, id);
  const change = (values: object) => signInAgain(hr).patch(`/leave/policy/${id}`, values);
  // Limits the balance to 4 on the 20th of each month, which cuts the 5 days on 20 April.
  await change({ transferPeriodMetric: "monthly", transferPeriodDetail: "20", transferAction: "set_count", transferActionLimit: 4 });
  // Moves the planned accrual from 15 to 25 April. It now follows the renewal, which gives 4 + 3 =
  // 7.
  await change({ daysAmount: 3, accrualPeriodDetail: "25" });
  await moveClockTo("2026-04-30");
  // Clearing the metric ends the renewals. Without that, the 7 days would be cut to 4 again on 20
  // May.
  await change({ transferPeriodMetric: null });
  await moveClockTo("2026-05-30");
  expect(await getHistory(person)).toEqual([
    "2026-03-10 first 5 = 5",
    "2026-04-20 transfer -1 = 4",
    "2026-04-25 auto 3 = 7",
    "2026-05-25 auto 3 = 10",
  ]);
});

// The new date is the one closest to the planned date. For Friday 20 March, Monday the 23rd is
// three days away and the 16th four, so the 23rd wins. If the day moves from the 15th to the 5th,
// 5 March is closest but has passed, so 15 March remains.
it.each<[string, Partial<LeavePolicy>, planned: string, day: string, nextDate: string]>([
  ["from December to January", { ...yearly, accrualPeriodDetail: "12-01" }, "2026-12-01", "01-01", "2027-01-01"],
  ["from January to December", yearly, "2027-01-01", "12-01", "2026-12-01"],
  ["from the end to the start of the month", { accrualPeriodDetail: "28" }, "2026-04-28", "1", "2026-05-01"],
  ["from the 15th to the 20th", {}, "2026-04-15", "20", "2026-04-20"],
  ["to a day that has passed this month", {}, "2026-03-15", "5", "2026-03-15"],
  ["from Friday to Monday", { accrualPeriodMetric: "weekly", accrualPeriodDetail: "4" }, "2026-03-20", "0", "2026-03-23"],
])("accrues days on the closest date if the accrual day of a policy moves %s", async (_, values, planned, day, nextDate) => {
  const person = createEmployee();
  const id = createPolicy(values);
  const balanceId = await assignPolicy(person, id);
  // Sets the planned date of the case directly, because assigning the policy on 10 March can lead
  // to another one.
  vorkan.store.update(leaveBalance, balanceId, { nextAccrualDate: planned });
  // Changes nothing but the day, so the new date can only result from moving the planned one.
  await signInAgain(hr).patch(`/leave/policy/${id}`, { accrualPeriodDetail: day });
  expect(vorkan.store.get(leaveBalance, balanceId)!.nextAccrualDate).toBe(nextDate);
});

it("renews balances on the new date if a policy renews them on another day", async () => {
  const person = createEmployee();
  const id = createPolicy({ transferPeriodMetric: "yearly", transferPeriodDetail: "04-01", transferAction: "set_zero" });
  await assignPolicy(person, id);
  // Changes the renewal day through the API and returns the date that is then planned for the
  // balance.
  async function nextDateWith(transferPeriodDetail: string) {
    await signInAgain(hr).patch(`/leave/policy/${id}`, { transferPeriodDetail });
    return balancesOf(vorkan.store, person.id)[0]!.nextTransferDate;
  }
  expect(await nextDateWith("12-31")).toBe("2026-12-31");
  // The renewal of 31 December has been carried out by now, so the next change starts from 2027.
  await moveClockTo("2027-01-10");
  expect(await nextDateWith("06-15")).toBe("2027-06-15");
  // After the renewal of 15 June, 31 December of the same year is next, not a year later.
  await moveClockTo("2027-07-01");
  expect(await nextDateWith("12-31")).toBe("2027-12-31");
});

/**
 * Half of the balance, rounded to steps of half a day, with no upper limit. The cases override
 * single values.
 */
const percent = { transferAction: "set_percent", transferActionValue: 50, transferActionLimit: null, transferRoundStep: 0.5 } as const;
// Half of 7.3 is 3.65, which becomes 3.5 by standard rounding and 4 when rounded up. A tenth of 3
// is already a full step of 0.1, so rounding up must not turn a tiny floating-point error into
// 0.4. A fixed value can also raise a balance, from 2 to 14, while a limit leaves 4 days below it
// alone.
it.each<[Parameters<typeof renewedBalance>[0], number, number]>([
  [{ ...percent, transferRounding: "standard" }, 7.3, 3.5],
  [{ ...percent, transferRounding: "up" }, 7.3, 4],
  [{ ...percent, transferRounding: "down" }, 7.9, 3.5],
  [{ ...percent, transferRounding: "up", transferRoundStep: 0.1, transferActionValue: 10 }, 3, 0.3],
  [{ ...percent, transferRounding: "up", transferActionLimit: 3 }, 20, 3],
  [{ ...percent, transferRounding: null, transferAction: "set_zero" }, 20, 0],
  [{ ...percent, transferRounding: null, transferAction: "set_count", transferActionValue: 14 }, 2, 14],
  [{ ...percent, transferRounding: null, transferAction: "set_count", transferActionLimit: 10, transferActionValue: null }, 4, 4],
])("the renewal rule %o turns a balance of %d into %d", (rule, before, after) => {
  // Multiples of 0.1 have no exact binary form, so the comparison allows for a tiny difference.
  expect(renewedBalance(rule, before)).toBeCloseTo(after, 9);
});

it("replaces a policy by another, and returns days to the new balance", async () => {
  const person = createEmployee();
  const [first, second, third] = [createPolicy(), createPolicy({ firstAccrualAmount: 1 }), createPolicy({ firstAccrualAmount: 3 })];
  const old = await assignPolicy(person, first);
  // Both policies have the same leave type, so the second is refused unless the request names the
  // balance that it replaces.
  const rejected = await signInAgain(hr).post("/leave/accruals", { userId: person.id, leavePolicyId: second });
  expect(rejected.body.fields).toHaveProperty("leavePolicyId");
  const replacement = {
    oldAccrualId: old,
    reschedulingType: "from_current_state",
    daysCount: 4,
    // The start of 16 April in the company's time zone.
    nextAccrualDate: "2026-04-15T21:00:00.000Z",
  };
  // Continues with the 4 days from the request. The first accrual of the new policy, 1 day, is not
  // added.
  const next = await assignPolicy(person, second, replacement);
  // Returns the two days of a rejected request, which were taken from the old balance.
  vorkan.store.transaction(() => changeBalance(vorkan.store, { accrualId: old, action: "rejected", change: 2, day: "2026-03-10" }));
  // The change names the old balance, which has ended, but its 2 days reach the successor: 4 + 2 =
  // 6.
  expect(await getBalances(person)).toEqual([6]);
  await moveClockTo("2026-04-16");
  // Starting anew drops the 8 days that have been collected and credits the 3 first days of the
  // third policy.
  await assignPolicy(person, third, { oldAccrualId: next, reschedulingType: "from_start" });
  expect(await getHistory(person)).toEqual([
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

describe("the balances in an employee's form", () => {
  const keys = ["users.module.read", "users.information.general.other.write"];
  // Saves the employee's form as a new user, who may also assign policies unless other permissions
  // are given.
  const saveForm = (person: SignedIn, accruals: object[], permissions = [...keys, "leaves.policies.users.other.assign"]) =>
    vorkan.person(permissions).patch(`/users/common/${person.id}`, { firstName: "Olha", accruals });

  it("are created, and keep their days if their policy stays the same", async () => {
    const sick = vorkan.store.insert(leavePolicyType, { name: "Sick leave" });
    const [office, illness] = [createPolicy(), createPolicy({ typeId: sick, firstAccrualAmount: 10 })];
    const person = createEmployee();
    const id = await assignPolicy(person, office);
    // The first entry keeps its policy, so its 99 days and its wish to start anew have no effect.
    // The second has no id and becomes a new balance with 10 days.
    await saveForm(person, [
      { id, policyId: office, daysCount: 99, reschedulingType: "from_start" },
      { policyId: illness, typeId: sick },
    ]);
    expect(await getBalances(person)).toEqual(expect.arrayContaining([5, 10]));
  });

  it("start on the date that the policy determines if the form of a copied employee sends none", async () => {
    const delay = { firstAccrualCondition: "with_delay", delayPeriodMetric: "monthly", delayRange: 1 } as const;
    const person = createEmployee({ hireDate: "2026-05-04" });
    // The id belongs to no balance of this employee, so the entry is treated as a new one.
    await saveForm(person, [{ id: "balance of the original", policyId: createPolicy(delay) }]);
    // The balance exists at once but stays empty until one month after hiring, on 4 June.
    expect(await getBalances(person)).toEqual([0]);
    await moveClockTo("2026-06-04");
    expect(await getHistory(person)).toEqual(["2026-06-04 first 5 = 5"]);
  });

  it("can get another policy, unless a colleague has changed it since", async () => {
    const [office, remote, person] = [createPolicy(), createPolicy(), createEmployee()];
    const first = await assignPolicy(person, office);
    // The colleague's change: the first balance ends, and its successor starts with 7 days.
    const second = await assignPolicy(person, remote, { oldAccrualId: first, reschedulingType: "from_start", customFirstAccrual: 7 });
    // This form was opened before the change.
    await saveForm(person, [{ id: first, policyId: office }]);
    // The outdated form names a balance that has ended, so it must not bring the old policy back.
    expect(await getBalances(person)).toEqual([7]);
    const replacement = { policyId: office, reschedulingType: "from_current_state", daysCount: 6.5, nextAccrualDate: "2026-04-15" };
    // With the id of the current balance, the same change of policy is accepted.
    await saveForm(person, [{ id: second, ...replacement }]);
    expect(await getBalances(person)).toEqual([6.5]);
  });

  it("are rejected if two have the same type", async () => {
    // Both policies get the default type. The error belongs to the whole list, not to one of its
    // entries.
    const { status, body } = await saveForm(createEmployee(), [{ policyId: createPolicy() }, { policyId: createPolicy() }]);
    expect([status, body.fields]).toEqual([422, { accruals: [expect.stringContaining("already")] }]);
  });

  it("are ignored without permission to assign policies", async () => {
    const person = createEmployee();
    await assignPolicy(person, createPolicy());
    // The form is saved without an error, but its empty list must not remove the existing balance.
    expect((await saveForm(person, [], keys)).status).toBe(200);
    expect(await getBalances(person)).toEqual([5]);
  });
});

it("corrects a balance by hand, but not before its start or last renewal", async () => {
  const [person, manager] = [createEmployee(), signInAgain(hr)];
  const id = await assignPolicy(person, createPolicy());
  // The amount serves as idempotency key, so repeating a correction with the same amount counts as
  // the same request, and another amount as a new one.
  const correct = (change: number, changeDate: string) =>
    manager.patch(
      "/leave/accruals/counts",
      { accruals: [{ id, change, changeDate }], note: "A day for the move" },
      { "idempotency-key": `${change}` },
    );
  // The balance has not been renewed yet, so its start is the earliest possible date.
  expect((await manager.get(`/leave/accruals/min-change-date/${id}`)).body).toEqual({ data: "2026-03-10" });
  // This is a preview: 5 - 2.5 = 2.5 days would be left, and nothing is stored.
  expect((await manager.get(`/leave/accruals/counts/${id}?change=-2.5&changeDate=2026-03-10`)).body).toEqual({ data: 2.5 });
  expect((await correct(1, "2026-03-09T12:00:00Z")).body.fields.changeDate).toEqual(["The balance cannot be changed before 2026-03-10"]);
  // Far too many entries in one request are refused as a whole.
  const tooMany = await manager.patch("/leave/accruals/counts", { accruals: Array.from({ length: 1000 }, () => ({ id, change: 1 })) });
  expect(tooMany.body.fields).toHaveProperty("accruals");
  // The client repeats a request after a lost response.
  for (const _ of [1, 2]) expect((await correct(-2.5, "2026-03-10T12:00:00Z")).body.result).toEqual([id]);
  // Midnight in UTC stands for the day, which begins later in America.
  setSetting(vorkan.store, "main.timezone", "America/New_York");
  // In New York this moment is still the evening of 9 March. Converted to local time, it would lie
  // before the start of the balance and be refused.
  expect((await correct(0, "2026-03-10T00:00:00.000Z")).status).toBe(200);
  // The setting lives in the shared store, so later tests need the old time zone back.
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
  // The repeated correction was applied once. Twice would have left 0 days.
  expect(await getBalances(person)).toEqual([2.5]);
  const { body } = await person.get(`/leave/accruals-histories/${person.id}`);
  const entry = body.data.leaveAccrualsHistory[body.result[0]];
  // The newest entry starts from 5 days, so the correction by 0 has left no entry of its own.
  expect(entry).toMatchObject({ note: "A day for the move", changedBy: hr.id, prevBalance: 5, request: null });
});

type Action = "own" | "balances" | "balance" | "history" | "count" | "change" | "assign" | "remove";
// Numbers below 100 are lengths of lists, the others are HTTP statuses. Lists hide what the user
// may not see and come back empty, while access to a single balance is refused with 403. Each case
// names just the actions that it checks.
it.each<[string[], Partial<Record<Action, unknown>>]>([
  [[], { own: 1, balances: 0, balance: 403, history: 0, count: 403, change: 403, assign: 403, remove: 403 }],
  [["leaves.policies.read", "users.module.read"], { balances: 0, history: 0, count: 403, change: 403, assign: 403, remove: 403 }],
  [["leaves.requests.other.write"], { balances: 1, balance: 200, history: 0, count: 403, change: 403, assign: 403 }],
  [["users.information.leaves.accruals.other.read"], { balances: 1, history: 1, count: 403, remove: 403 }],
  [["leaves.policies.write"], { balances: 1, history: 0, count: 200, change: 200, assign: 403, remove: 403 }],
  [["leaves.policies.users.other.assign"], { balances: 1, change: 403, assign: 200, remove: 200 }],
])("permissions for balances: %j", async (keys, expected) => {
  const [colleague, reader] = [createEmployee(), vorkan.person(keys)];
  // The second type is needed for `assign`, since another policy of the first type would be
  // refused for a reason other than permissions.
  const [id, other] = [await assignPolicy(colleague, createPolicy()), vorkan.store.insert(leavePolicyType, { name: "Other" })];
  // The reader gets a balance too, because people can see their own without any permission.
  await assignPolicy(reader, createPolicy());
  // The requests are wrapped in functions, so that those a case does not mention are never sent
  // and cannot change its data.
  const actions: Record<Action, () => Promise<unknown>> = {
    own: async () => (await reader.get(`/leave/accruals?user=${reader.id}`)).body.result.length,
    balances: async () => (await reader.get(`/leave/accruals?user=${colleague.id}`)).body.result.length,
    balance: async () => (await reader.get(`/leave/accruals/${id}`)).status,
    history: async () => (await reader.get(`/leave/accruals-histories/${colleague.id}`)).body.result.length,
    count: async () => (await reader.get(`/leave/accruals/counts/${id}?change=1`)).status,
    change: async () => (await reader.patch("/leave/accruals/counts", { accruals: [{ id, change: 1 }] })).status,
    assign: async () =>
      (await reader.post("/leave/accruals", { userId: colleague.id, leavePolicyId: createPolicy({ typeId: other }) })).status,
    remove: async () => (await reader.delete(`/leave/accruals/${id}`)).status,
  };
  // The actions run one after another in the order of the case, with `remove` last because the
  // others need the balance. The name is part of the comparison, so a failure shows which action
  // it was.
  for (const [name, result] of Object.entries(expected)) expect([name, await actions[name as Action]()]).toEqual([name, result]);
});

it("finds absent or present employees only if the user can see their absences", async () => {
  const [away, here] = [createEmployee({ lastName: "Away" }), createEmployee({ lastName: "Here" })];
  const policyId = createPolicy();
  // The leave reaches from May into June, so it overlaps the period of the search without lying
  // inside it.
  const request = { userId: away.id, policyId, startDate: "2027-05-30", endDate: "2027-06-02", status: "approved" } as const;
  vorkan.store.insert(leaveRequest, request);
  const find = async (permissions: string[], more: string) => {
    // The ids keep employees of other tests out of the result. The dates of this filter start with
    // the day.
    const path = `/users/common?ids=${away.id},${here.id}&leaveRequest=start:01-05-2027;end:31-05-2027;${more}`;
    return (await vorkan.person(permissions).get(path)).body.result;
  };
  const keys = ["users.module.read", "users.location.other.read"];
  expect(await find(keys, "with:true")).toEqual([away.id]);
  expect(await find(keys, `with:true&policyTypeIds=${vacation}`)).toEqual([away.id]);
  // Nobody is absent under an unknown type, so the list is empty instead of ignoring the type.
  expect(await find(keys, "with:true&policyTypeIds=other")).toEqual([]);
  expect(await find(keys, "with:false")).toEqual([here.id]);
  // Without `with`, the period alone does not filter anybody out.
  expect(await find(keys, "")).toHaveLength(2);
  // Without permissions the result is empty, so it does not give away who is present.
  expect(await find([], "with:false")).toEqual([]);
});
