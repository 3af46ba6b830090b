/*
 * Sends leave requests to a test server and checks how days are counted, which rules refuse a
 * request, what happens to the balance, who has to approve, and who may see or change what. The
 * server is shared, while its clock is set back to 1 March 2027 before each test, so fixed dates
 * keep their distance from today. Tests usually create a person and a policy, then a balance that
 * connects the two, and then send the request, in this order. Results are read from the response
 * and from the store, where the balance and its history show whether days were taken or returned.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, test } from "vitest";
import { department } from "#common/records/department.ts";
import { holiday, holidayDay } from "#common/records/holiday.ts";
import { leaveBalanceHistory, leaveBalance } from "#common/records/leaveBalance.ts";
import { leaveRequest, leaveResponsibleUser, type LeaveRequest } from "#common/records/leaveRequest.ts";
import { timetable } from "#common/records/timetable.ts";
import type { User } from "#common/records/user.ts";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, SignedIn, startTesting, type ApiResponse, type Testing } from "../testing.ts";
import { makeGroup } from "./groups/testing.ts";
import { requestLeave, insertBalance, insertPolicy } from "./leave/testing.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  // The time zone matters for the case about summer time: in Kyiv, the clock changes in the night
  // to Sunday, 28 March 2027, between the Friday and the Monday of that request.
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
});
afterAll(() => vorkan.close());
// 1 March 2027 is a Monday.
beforeEach(() => vorkan.visitor.post("/system/clock", { now: "2027-03-01T12:00:00Z" }));

/**
 * `result` holds the id of the new request, and the record itself is among the included ones.
 */
const requestOf = (response: ApiResponse): LeaveRequest => response.body.data.leaveRequest[response.body.result];
/**
 * Reads the stored balance and not the one in a response, so it also shows that a refused request
 * has changed nothing.
 */
const balanceOf = (id: string) => vorkan.store.get(leaveBalance, id)!.daysCount;
/**
 * Gives lines such as "first 10" or "request -2" in the order in which they were inserted.
 */
const historyOf = (id: string) =>
  vorkan.store.find(leaveBalanceHistory, "accrualId = ? ORDER BY _row", id).map(({ description, change }) => `${description} ${change}`);

/**
 * Describes one request under one policy. `person` sets properties of the employee, `more` adds
 * properties to the request, and the type of `expected` tells whether the request is accepted.
 */
type Case = {
  /** Each with its value and unit, such as "minPeriodBeforeRequest 2 week". */
  rules?: string[];
  /** Periods requested earlier. */
  earlier?: string[];
  person?: Partial<User>;
  period: string;
  more?: object;
  /** The number of days, or the broken rules. */
  expected: number | string[];
};

/**
 * Many cases come in pairs on both sides of a limit, counted from Monday, 1 March: two weeks ahead
 * is the 15th, a month ahead is 1 April. For three days per month, the earlier request takes 30
 * and 31 March and 1 April. Two more days in March make 2 + 2 = 4 and are refused, while two in
 * April make 1 + 2 = 3 and pass. Between requests, 10 and 16 March are six days apart, one too few
 * for a week. Six hours of an eight-hour day are 0.75 days, and 1 to 15 March has 11 working days.
 */
const cases: Record<string, Case> = {
  "Friday to Monday is two days": { period: "2027-03-05 2027-03-08", expected: 2 },
  "the change to summer time does not reduce the days": { period: "2027-03-26 2027-03-29", expected: 2 },
  "fewer days than the minimum": { rules: ["minDaysPerRequest 3"], period: "2027-03-04 2027-03-05", expected: ["minDaysPerRequest"] },
  "a part of a day, despite a minimum of days": {
    rules: ["minDaysPerRequest 3", "allowPartialRequest 0.5/0.75 dayPart"],
    period: "2027-03-04",
    more: { value: 0.5 },
    expected: 0.5,
  },
  "hours are parts of the day's hours": {
    rules: ["allowPartialRequest 2 hoursNumber"], // in steps of two hours
    period: "2027-03-04",
    more: { value: 6 },
    expected: 0.75,
  },
  "more days than the maximum": { rules: ["maxDaysPerRequest 1"], period: "2027-03-05 2027-03-08", expected: ["maxDaysPerRequest"] },
  "less than two weeks ahead": { rules: ["minPeriodBeforeRequest 2 week"], period: "2027-03-12", expected: ["minPeriodBeforeRequest"] },
  "two weeks ahead": { rules: ["minPeriodBeforeRequest 2 week"], period: "2027-03-15", expected: 1 },
  "more than a month ahead": { rules: ["maxPeriodBeforeRequest 1 month"], period: "2027-04-02", expected: ["maxPeriodBeforeRequest"] },
  "a month ahead": { rules: ["maxPeriodBeforeRequest 1 month"], period: "2027-04-01", expected: 1 },
  "more days in a month than allowed": {
    rules: ["maxRequestDaysPerPeriod 3 month"],
    earlier: ["2027-03-30 2027-04-01"],
    period: "2027-03-10 2027-03-11",
    expected: ["maxRequestDaysPerPeriod"],
  },
  "as many days in another month": {
    rules: ["maxRequestDaysPerPeriod 3 month"],
    earlier: ["2027-03-30 2027-04-01"],
    period: "2027-04-08 2027-04-09",
    expected: 2,
  },
  "less than a week after the last one": {
    rules: ["minPeriodBetweenRequests 1 week"],
    earlier: ["2027-03-10"],
    period: "2027-03-16",
    expected: ["minPeriodBetweenRequests"],
  },
  "less than a week before the next one": {
    rules: ["minPeriodBetweenRequests 1 week"],
    earlier: ["2027-03-17"],
    period: "2027-03-11",
    expected: ["minPeriodBetweenRequests"],
  },
  "a week after the last one": {
    rules: ["minPeriodBetweenRequests 1 week"],
    earlier: ["2027-03-10"],
    period: "2027-03-17",
    expected: 1,
  },
  // The next two rules depend on today, 1 March, and not on the requested day.
  "on probation": {
    rules: ["prohibitRequestsDuringTestPeriod"],
    person: { hireDate: "2027-01-11", testPeriod: "2027-03-01" },
    period: "2027-05-03",
    expected: ["prohibitRequestsDuringTestPeriod"],
  },
  "less than two months after the hiring date": {
    rules: ["prohibitRequestsDuringPostHirePeriod 2 month"],
    person: { hireDate: "2027-01-11" },
    period: "2027-05-03",
    expected: ["prohibitRequestsDuringPostHirePeriod"],
  },
  "more days than the balance": { period: "2027-03-01 2027-03-15", expected: ["allowRequestsExceedingBalance"] },
  "more days than the balance, where that is allowed": {
    rules: ["allowRequestsExceedingBalance"],
    period: "2027-03-01 2027-03-15",
    expected: 11,
  },
};
// Runs a case with a new person, policy and balance of 10 days. An accepted request must reduce
// the balance by exactly the expected days. A refused one must report exactly the expected rules
// and leave the balance alone; it is then sent again with the wish to ignore the rules, first by
// the employee and then by HR.
test.each(Object.entries(cases))("a request: %s", async (_, { rules, earlier = [], person: values, period, more, expected }) => {
  const person = vorkan.person([], values);
  const policy = insertPolicy(vorkan, rules);
  const balance = insertBalance(vorkan, person.id, policy, 10);
  // The index is part of the compared object, so a failure tells which of the earlier requests was
  // refused.
  for (const [index, days] of earlier.entries())
    expect({ index, ...(await requestLeave(person, policy, days)) }).toMatchObject({ index, status: 200 });
  // Has to be read after the earlier requests, which have already taken their days: with 30 March
  // to 1 April requested, 7 of 10 are left.
  const before = balanceOf(balance);
  const response = await requestLeave(person, policy, period, more);
  if (typeof expected === "number") {
    expect(requestOf(response)).toMatchObject({ daysCount: expected, status: "pending", hasRuleViolations: false });
    expect(balanceOf(balance)).toBe(before - expected);
    // The response includes the changed balance as well, under the same id as in the store.
    expect(response.body.data.leavePolicyAssign[balance].daysCount).toBe(before - expected);
    return;
  }
  // A broken rule is reported under its own name and with the error name "error", whereas mistakes
  // in the form, tested further below, have the name "validation".
  expect({ ...response, fields: Object.keys(response.body.fields) }).toMatchObject({
    status: 422,
    body: { name: "error" },
    fields: expected,
  });
  expect(balanceOf(balance)).toBe(before);
  // After a rejection, the client lets the user send the request anyway. The service accepts it only with permission to ignore rules.
  const forced = { ...more, hasRuleViolations: true, userId: person.id };
  // The flag alone does not help the employee, even for their own request.
  expect((await requestLeave(person, policy, period, forced)).status).toBe(422);
  const hr = vorkan.person(["leaves.requests.other.write", "leaves.requests.other.force", "leaves.requests.other.read"]);
  // The accepted request keeps the mark that it breaks rules, and it belongs to the employee
  // although HR has sent it.
  expect(requestOf(await requestLeave(hr, policy, period, forced))).toMatchObject({ userId: person.id, hasRuleViolations: true });
});

it("counts days by the employee's working hours and the holidays of the office", async () => {
  const { store } = vorkan;
  const admin = vorkan.person(["all"]);
  const calendar = store.insert(holiday, { name: "Holidays" });
  // Holidays return each year: the day is stored with the year 2000 and still applies to 8 March
  // 2027.
  store.insert(holidayDay, { holidayId: calendar, day: "2000-03-08", name: "Spring", workingDay: false });
  // An entry marked as a working day must not reduce the count, so Tuesday, 9 March, is counted.
  store.insert(holidayDay, { holidayId: calendar, day: "2000-03-09", name: "Poet", workingDay: true });
  const office = (await admin.post("/locations", { name: "Kyiv", country: "UA", holidays: [calendar] })).body.result;
  // The timetable sets no hours for Friday, which makes it a day off just like the weekend.
  const fourDays = store.insert(timetable, { name: "Four days", monday: 10, tuesday: 10, wednesday: 10, thursday: 7.5 });
  const person = vorkan.person([], { locationId: office, timetableId: fourDays });
  const policy = insertPolicy(vorkan, ["allowPartialRequest 3 hoursNumber"]);
  insertBalance(vorkan, person.id, policy, 20);
  // Thursday, Tuesday, Wednesday and Thursday: the Monday between them is a holiday.
  expect(requestOf(await requestLeave(person, policy, "2027-03-04 2027-03-11")).daysCount).toBe(4);
  // All working hours of a day can be requested, even if they are no multiple of the policy's three hours.
  expect(requestOf(await requestLeave(person, policy, "2027-03-18", { value: 7.5 })).daysCount).toBe(1);
  // Friday is a day off in this timetable and Monday a holiday, so nothing is left to request.
  // This is an error of the dates, not a broken rule.
  expect(errorsOf(await requestLeave(person, policy, "2027-03-05 2027-03-08"))).toMatchObject({
    name: "validation",
    fields: ["startDate"],
  });
});

// Five of 7.5 hours are two thirds of a day, and three such requests use up the balance of 2. Two
// thirds have no exact binary representation, so the rest before the last request can differ from
// its size in the last digits and still has to suffice.
it("allows parts of days that use up the whole balance", async () => {
  const hours = 7.5;
  const timetableId = vorkan.store.insert(timetable, { name: "Short days", tuesday: hours, wednesday: hours, thursday: hours });
  const person = vorkan.person([], { timetableId });
  const policy = insertPolicy(vorkan, ["allowPartialRequest 5 hoursNumber"]);
  insertBalance(vorkan, person.id, policy, 2);
  const twoThirds = { value: 5 };
  for (const day of ["2027-03-02", "2027-03-03", "2027-03-04"])
    expect({ day, ...(await requestLeave(person, policy, day, twoThirds)) }).toMatchObject({ day, status: 200 });
});

/**
 * Each row has a name, the days, changes to the request and the field that gets the error. 6 and 7
 * March are a weekend, the policy offers 0.5 but not 0.3, a part is valid for a single day, and a
 * note of spaces counts as no note.
 */
const invalidRequests: [string, string, object, string][] = [
  ["no working day", "2027-03-06 2027-03-07", {}, "startDate"],
  ["an end before the start", "2027-03-09 2027-03-08", {}, "endDate"],
  ["an end thousands of years later", "2027-03-09 9999-12-31", {}, "endDate"],
  ["a part that is not offered", "2027-03-09", { value: 0.3 }, "value"],
  ["a part of several days", "2027-03-09 2027-03-10", { value: 0.5 }, "value"],
  ["no reason although it is required", "2027-03-09", { note: "  " }, "note"],
];
test.each(invalidRequests)("%s is an error of its form field", async (_, days, more, field) => {
  const person = vorkan.person();
  const policy = insertPolicy(vorkan, ["noteRequired", "allowPartialRequest 0.5 dayPart"]);
  const balance = insertBalance(vorkan, person.id, policy, 10);
  // The note "Sea" satisfies `noteRequired` in the rows about other fields. It comes before
  // `more`, so the last row can replace it.
  expect(errorsOf(await requestLeave(person, policy, days, { note: "Sea", ...more }))).toEqual({
    status: 422,
    name: "validation",
    fields: [field],
  });
  // The first entry comes from creating the balance. No second one means that no days were taken.
  expect(historyOf(balance)).toEqual(["first 10"]);
});

it("rejects a request without a balance", async () => {
  // The policy exists, but the person has no balance of it, so the error belongs to the choice of
  // the policy.
  expect(errorsOf(await requestLeave(vorkan.person(), insertPolicy(vorkan), "2027-03-09")).fields).toEqual(["leavePolicyId"]);
});

/**
 * The message names the whole earlier request, even if the new one shares just some of its days.
 */
const earlierWeek = "03/03/2027 – 07/03/2027";
/** The earlier requests use another policy of the same type. */
test.each<[string, string, string, object]>([
  ["the same week", earlierWeek, "2027-03-01 2027-03-05", {}],
  ["a part of a requested day", earlierWeek, "2027-03-03", { value: 0.5 }],
  ["a weekend that both requests include", "nothing", "2027-03-06 2027-03-08", {}],
  ["a day of which a half is requested", "10/03/2027", "2027-03-10", {}],
  ["the other half of that day", "nothing", "2027-03-10", { value: 0.5 }],
  ["more than the other half of that day", "10/03/2027", "2027-03-10", { value: 0.75 }],
])("%s conflicts with %s", async (_, conflict, period, more) => {
  const person = vorkan.person();
  const [earlierPolicy, policy] = [insertPolicy(vorkan), insertPolicy(vorkan, ["allowPartialRequest 0.5/0.75 dayPart"])];
  for (const one of [earlierPolicy, policy]) insertBalance(vorkan, person.id, one, 10);
  // Takes Wednesday to Friday and includes the weekend of 6 and 7 March. A new request from the
  // 6th to the 8th shares just that weekend with it, and since those days are not counted, there
  // is no conflict.
  expect((await requestLeave(person, earlierPolicy, "2027-03-03 2027-03-07")).status).toBe(200);
  // Half of the 10th is now taken. Another 0.5 fills the day exactly, while 0.75 would make 1.25
  // and a whole day 1.5, which are both conflicts.
  expect((await requestLeave(person, policy, "2027-03-10", { value: 0.5 })).status).toBe(200);
  const { status, body } = await requestLeave(person, policy, period, more);
  // The optional access is for accepted requests, whose response has no `fields`.
  expect([status, body.fields?.startDate]).toEqual(
    conflict === "nothing" ? [200, undefined] : [422, [`These days lie in another request: ${conflict}`]],
  );
});

it("the message in the company's chat has formatted dates", async () => {
  // The settings belong to the shared server and nothing resets them, so the tests after this one
  // run with the chat notification turned on.
  for (const [key, value] of [
    ["leaves.requests.discord.notifications.leaveRequest", "true"],
    ["leaves.requests.discord.webhook.url", "https://chat.test/1"],
  ] as const)
    setSetting(vorkan.store, key, value);
  const person = vorkan.person([], { firstName: "Ada", lastName: "Byron" });
  const policy = insertPolicy(vorkan);
  insertBalance(vorkan, person.id, policy, 10);
  requestOf(await requestLeave(person, policy, "2027-03-05 2027-03-08"));
  // Takes the last message, so nothing else may be sent after the request. `\s` also matches the
  // thin spaces that formatted date ranges can have around the dash.
  expect(vorkan.service.outbox.sent.at(-1)!.text).toMatch(/^Ada Byron asks for time off: .+, 5\s–\s8 Mar 2027$/);
});

describe("approvers", () => {
  it("follow the steps of the policy, without the employee and dismissed ones", async () => {
    const { store } = vorkan;
    const [first, second, boss, dismissed] = [vorkan.person(), vorkan.person(), vorkan.person(), vorkan.person([], { status: "archived" })];
    const departmentId = store.insert(department, { name: "Bakery" });
    const person = vorkan.person([], { departmentId, supervisorUserId: boss.id });
    // The employee becomes head after the fact, because the department has to exist before the
    // person who belongs to it.
    store.update(department, departmentId, { headUserId: person.id });
    const head = vorkan.person();
    makeGroup(vorkan, head.id, [person.id, boss.id]);
    // In this second group the employee is the head and not a member. It must not make them an
    // approver of their own request.
    makeGroup(vorkan, person.id, [boss.id]);
    // The list of particular people mixes valid approvers with a dismissed one and the employee,
    // and has `second` before `first` to check that the order is kept.
    const policy = insertPolicy(
      vorkan,
      [],
      [
        { type: "supervisor" },
        { type: "departmentHead" },
        { type: "groupHead" },
        { type: "particular", people: [second.id, dismissed.id, person.id, first.id] },
      ],
    );
    insertBalance(vorkan, person.id, policy, 10);
    const { id } = requestOf(await requestLeave(person, policy, "2027-03-09"));
    // The two kinds of gaps are treated differently: a step for a role that nobody can fill stays
    // in the chain with null, while unsuitable people in a list of particular ones are left out.
    // So four steps of the policy become five entries here.
    const chain = store.find(leaveResponsibleUser, "requestId = ? ORDER BY ordering", id).map((step) => step.responsibleUserId);
    // The employee is the head of their own department, so nobody can approve that step.
    expect(chain).toEqual([boss.id, null, head.id, second.id, first.id]);
  });

  it("are restored after being blocked by mistake, unless somebody else has decided meanwhile", async () => {
    const [boss, hr, person] = [vorkan.person(), vorkan.person(["all"]), vorkan.person()];
    const policy = insertPolicy(vorkan, [], [{ type: "particular", people: [boss.id] }]);
    insertBalance(vorkan, person.id, policy, 10);
    // Both requests wait for the same approver. One stays open and the other is decided while the
    // approver is blocked.
    const [open, decided] = [
      requestOf(await requestLeave(person, policy, "2027-03-09")).id,
      requestOf(await requestLeave(person, policy, "2027-03-10")).id,
    ];
    // A function, because the approvers are read again after each change of the status.
    const approverIds = () =>
      [open, decided].map((id) => vorkan.store.find(leaveResponsibleUser, "requestId = ?", id)[0]!.responsibleUserId);
    const setStatus = (status: string) => hr.patch(`/users/common/${boss.id}`, { status });
    await setStatus("blocked");
    expect(approverIds()).toEqual([null, null]);
    // Without `responsibleUserId`, HR decides all steps, including the one that has just lost its
    // approver.
    await hr.patch(`/leave/request/approve/${decided}`, { status: "approved" });
    await setStatus("active");
    // The open request gets its approver back. The decided one does not, since the approver had no
    // part in that decision.
    expect(approverIds()).toEqual([boss.id, null]);
  });

  /** "0 approved" is the decision of the first approver, "hr approved" that of HR for all steps. "cancel" comes from the employee. */
  const sequences: [actions: string[], status: string, returned: string[]][] = [
    [["0 approved"], "pending", []],
    [["0 approved", "1 approved"], "approved", []],
    [["0 approved", "0 approved"], "pending", []],
    [["1 rejected"], "rejected", ["rejected 2"]],
    [["1 rejected", "1 rejected", "0 approved", "0 rejected"], "rejected", ["rejected 2"]],
    [["0 approved", "1 approved", "1 rejected"], "rejected", ["rejected 2"]],
    [["hr approved"], "approved", []],
    [["hr rejected", "hr approved"], "rejected", ["rejected 2"]],
    [["cancel", "cancel", "0 approved"], "canceled", ["withdrawal 2"]],
    [["0 rejected", "cancel"], "rejected", ["rejected 2"]],
    [["hr approved", "cancel"], "approved", []],
  ];
  // Replays the decisions on a request from Friday to Monday, which takes 2 of 10 days. A
  // rejection or cancellation must bring the balance back to 10, and an approved or pending
  // request leaves it at 8.
  test.each(sequences)("%s results in %s, and days are returned once", async (actions, status, returned) => {
    const approvers = [vorkan.person(), vorkan.person()];
    const [hr, person] = [vorkan.person(["leaves.requests.other.approve"]), vorkan.person()];
    // The two people become two separate steps in this order, so "0" and "1" in the actions are
    // indexes of both the approver and the step.
    const policy = insertPolicy(vorkan, [], [{ type: "particular", people: approvers.map(({ id }) => id) }]);
    const balance = insertBalance(vorkan, person.id, policy, 10);
    const { id } = requestOf(await requestLeave(person, policy, "2027-03-05 2027-03-08"));
    // The responses are not checked here, because some sequences contain actions that must have no
    // effect, such as a cancellation after a rejection. What counts is the state at the end.
    for (const action of actions) {
      const [actor = "", decision] = action.split(" ");
      if (actor === "cancel") await person.patch(`/leave/request/${id}`, { status: "canceled" });
      else if (actor === "hr") await hr.patch(`/leave/request/approve/${id}`, { status: decision });
      else {
        const approver = approvers[Number(actor)]!;
        // `responsibleUserId` limits the decision to the approver's own step. HR leaves it out
        // above and thereby decides all steps.
        await approver.patch(`/leave/request/approve/${id}`, { status: decision, responsibleUserId: approver.id });
      }
    }
    expect(vorkan.store.get(leaveRequest, id)!.status).toBe(status);
    // The full history shows more than the balance could: repeated rejections or cancellations
    // must add no second entry for returned days.
    expect(historyOf(balance)).toEqual(["first 10", "request -2", ...returned]);
    expect(balanceOf(balance)).toBe(returned.length > 0 ? 10 : 8);
  });
});

describe("permissions", () => {
  // Both are undefined until `beforeEach` has run, which is why they are read with `!` inside
  // functions further below.
  let [employee, approver]: SignedIn[] = [];
  let request: string;
  let policy: string;
  // Runs after the outer `beforeEach`, so the clock is already set. Each test gets a new request,
  // because the actions change it. Its day is today, 1 March, as the tests about absences need.
  beforeEach(async () => {
    [employee, approver] = [vorkan.person(), vorkan.person()];
    policy = insertPolicy(vorkan, [], [{ type: "particular", people: [approver.id] }]);
    insertBalance(vorkan, employee.id, policy, 10);
    request = requestOf(await requestLeave(employee, policy, "2027-03-01", { note: "Surgery" })).id;
  });
  // The functions read `request`, `policy` and the people when they are called, since these change
  // with each test. The new request on 16 March does not overlap the existing one on 1 March, so a
  // refusal can be attributed to permissions.
  const actions = {
    "open the request": (by: SignedIn) => by.get(`/leave/request/${request}`),
    "create a request for the employee": (by: SignedIn) => requestLeave(by, policy, "2027-03-16", { userId: employee!.id }),
    "cancel the request": (by: SignedIn) => by.patch(`/leave/request/${request}`, { status: "canceled" }),
    "approve a step": (by: SignedIn) =>
      by.patch(`/leave/request/approve/${request}`, { status: "approved", responsibleUserId: approver!.id }),
    "approve all steps": (by: SignedIn) => by.patch(`/leave/request/approve/${request}`, { status: "approved" }),
  };
  type Action = keyof typeof actions;
  const readAll = ["leaves.requests.other.read"];
  const writeAll = ["leaves.requests.other.write"];
  const approveAll = ["leaves.requests.other.approve"];
  // The permissions do not include each other: who can create requests for others cannot open
  // them, and who can approve everything cannot cancel. Actors are given as functions because the
  // table is built before the server has started.
  const actors: [name: string, getActor: () => SignedIn, allowed: Action[]][] = [
    ["a colleague", () => vorkan.person(["users.module.read", "leaves.policies.read"]), []],
    ["the employee", () => employee!, ["open the request", "create a request for the employee", "cancel the request"]],
    ["the approver", () => approver!, ["open the request", "approve a step"]],
    ["a reader of all requests", () => vorkan.person(readAll), ["open the request"]],
    ["a user who can create all requests", () => vorkan.person(writeAll), ["create a request for the employee"]],
    ["a user who can approve all requests", () => vorkan.person(approveAll), ["open the request", "approve a step", "approve all steps"]],
  ];
  // Combines six actors with five actions into 30 tests, so each action that is not listed as
  // allowed is tested as forbidden.
  const attempts = actors.flatMap(([name, getActor, allowed]) =>
    (Object.keys(actions) as Action[]).map((action) => [name, action, allowed.includes(action), getActor] as const),
  );
  test.each(attempts)("%s can %s: %s", async (_, action, isAllowed, getActor) => {
    // A forbidden action has to answer with exactly 403; another error, such as one of validation,
    // would fail the test.
    expect((await actions[action](getActor())).status).toBe(isAllowed ? 200 : 403);
  });

  // Looks for the request among the included records. The result is null both if it is not listed
  // and if the response has no data at all.
  const findRequest = async (by: SignedIn, path: string) => {
    const { body } = await by.get(path);
    return (body.data?.leaveRequest?.[request] as LeaveRequest | undefined) ?? null;
  };

  it("show colleagues approved requests only, without reasons", async () => {
    const [colleague, stranger] = [vorkan.person(["users.module.read"]), vorkan.person()];
    // The calendar asks for absences between two dates, the list for a page. The page is large so
    // that requests from other tests, which are still in the store, do not push this one off it.
    const [calendar, list] = ["/leave/request?todayAbsentDate=2027-03-01,2027-03-31", "/leave/request?page=1&perPage=1000"];
    // The request is still pending, so a colleague must not learn of it in either place.
    expect([await findRequest(colleague, calendar), await findRequest(colleague, list)]).toEqual([null, null]);
    expect(await findRequest(approver!, list)).toMatchObject({ note: "Surgery" });

    // The policy has a single step, so this decision approves the whole request.
    await actions["approve a step"](approver!);
    const visible = await findRequest(colleague, calendar);
    expect(visible).toMatchObject({ userId: employee!.id, startDate: "2027-03-01" });
    // The properties have to be absent; a null value would already reveal that there is something
    // to hide.
    for (const property of ["note", "accrualId", "hasRuleViolations"]) expect(visible).not.toHaveProperty(property);
    // The same request can be reached through the relations of its employee, and that way must
    // leave out the reason as well.
    expect(await findRequest(colleague, `/users/common/${employee!.id}?relations=leaveRequests`)).not.toHaveProperty("note");
    // Without the permission to see users, even an approved request stays out of the calendar.
    expect(await findRequest(stranger, calendar)).toBeNull();
  });

  it("show all users who is absent today, without reasons and approvers", async () => {
    const [stranger, widget] = [vorkan.person(), "/leave/request/widgets/absent/any"];
    // The approval is needed for the employee to count as absent, and the request covers today by
    // the clock of the tests.
    await actions["approve a step"](approver!);
    expect(await findRequest(stranger, widget)).not.toHaveProperty("note");
    // Lists the kinds of records included in the response, because approvers could also be
    // revealed by related records and not just by the request itself.
    const includedKinds = async (by: SignedIn) => Object.keys((await by.get(widget)).body.data);
    expect(await includedKinds(stranger)).not.toContain("leavePoliciesResponsibles");
    // The employee gets the steps for their own request, which shows that the check above depends
    // on who asks.
    expect(await includedKinds(employee!)).toContain("leavePoliciesResponsibles");
  });
});

it("finds requests by employee, type, status, dates and approver", async () => {
  const [approver, person] = [vorkan.person(), vorkan.person([], { lastName: "Shevchuk" })];
  const policy = insertPolicy(vorkan, [], [{ type: "particular", people: [approver.id] }]);
  insertBalance(vorkan, person.id, policy, 10);
  const { id } = requestOf(await requestLeave(person, policy, "2027-06-07 2027-06-09"));
  const hr = vorkan.person(["leaves.requests.other.read", "users.module.read", "users.information.general.other.read"]);
  // `insertPolicy` returns the id of the policy, so the id of its type is taken from the records
  // included with the request.
  const type = (await hr.get(`/leave/request/${id}`)).body.data.leavePolicy[policy].typeId;
  // Each query is combined with paging and sorting by policy, so the filters are tested together
  // with them.
  const isFound = async (query: string) => {
    const { status, body } = await hr.get(`/leave/request?page=1&perPage=1000&orderBy=policy&orderDir=ASC&${query}`);
    return status === 200 && body.result.includes(id);
  };
  // The dates select requests that overlap the given period. The request lasts from 7 to 9 June,
  // so a period that starts on the 9th or ends on the 7th still touches it.
  const matching = [
    "search=shevchuk%20vacat",
    "startDate=2027-06-09",
    "endDate=2027-06-07&startDate=2027-06-01",
    "status=all",
    `responsibleIds=${approver.id}`,
    `policyTypeIds=${type}&userIds=${person.id}`,
  ];
  // The counterparts miss the request by one day: a period from the 10th or up to the 6th. The
  // last one looks for the employee as an approver, which they are not.
  const notMatching = ["search=nobody", "startDate=2027-06-10", "endDate=2027-06-06", "status=approved", `responsibleIds=${person.id}`];
  // The query is part of the compared pair, so a failure shows which one it was.
  for (const query of matching) expect([query, await isFound(query)]).toEqual([query, true]);
  for (const query of notMatching) expect([query, await isFound(query)]).toEqual([query, false]);
});
