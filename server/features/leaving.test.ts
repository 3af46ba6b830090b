import { afterAll, beforeAll, expect, test } from "vitest";
import { addDays } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { notification } from "#common/records/notification.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { isCurrentEmployee, user } from "#common/records/user.ts";
import { dayOf } from "../engine/calendar.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import type { JobContext } from "../engine/jobs.ts";
import { releaseOldRequestsJob } from "./leave/requests/leaving.ts";
import { requestLeave, insertBalance, insertPolicy } from "./leave/testing.ts";
import { handOverJobs } from "./processes/handover.ts";
import { startProcess, complete, getProcess, stepOf, stepsOf } from "./processes/testing.ts";
import { assign as assignTest, makeTest, openQuestion as openTestQuestion, completeTest } from "./quizzes/testing.ts";
import { resumeStuckRunsJob } from "./surveys/leaving.ts";
import { answerUrl, answerForm, assign, evaluate, makeForm, openQuestion, rating } from "./surveys/testing.ts";
import { dismissal } from "./users/dismissal.ts";

// Checks that nothing waits for an employee who has left.

let vorkan: Testing;
let hr: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

/** Runs the daily jobs that reassign tasks of people who have already left. */
async function runCleanupJobs() {
  for (const { run } of [releaseOldRequestsJob, resumeStuckRunsJob, handOverJobs["processes.handOver"]] as {
    run: (work: JobContext) => void;
  }[])
    run({ service: vorkan.service, tenant: vorkan.tenant, dueAt: new Date(), payload: {} });
  await vorkan.service.jobs.runDue();
}

const departures = {
  dismissed: (id: Id) => hr.patch(`/users/common/${id}`, { status: "archived", dismissalDate: "2020-01-31" }),
  blocked: (id: Id) => hr.patch(`/users/common/${id}`, { status: "blocked" }),
  deleted: (id: Id) => hr.delete(`/users/common/${id}`),
  async "dismissed at the end of the last day"(id: Id) {
    vorkan.store.update(user, id, { dismissalDate: "2020-01-31" });
    dismissal.run({ service: vorkan.service, tenant: vorkan.tenant, dueAt: new Date(), payload: {} });
  },
  async "dismissed, with reassignment by the daily jobs"(id: Id) {
    vorkan.store.update(user, id, { status: "archived" });
    await runCleanupJobs();
  },
  "invited again": (id: Id) => hr.patch(`/users/common/${id}`, { isInvite: true }),
};
type Departure = keyof typeof departures;

/** Counts the notifications of a user that contain a text, such as an id. */
const countNotifications = (userId: Id, text: string) =>
  vorkan.store.find(notification, "userId = ? AND data LIKE ?", userId, `%${text}%`).length;

/** Counts those of a substitute, and of the user who dismisses the employee and could take over too. */
const countForSuccessors = (substitute: SignedIn, text: string) => [substitute, hr].map(({ id }) => countNotifications(id, text));

/** Creates a record that waits for the employee. Returns a function that reports the record's state after the departure. */
type Setup = (leaving: SignedIn) => Promise<() => Promise<unknown>>;

/** A process whose first step the employee completes alone. */
const ownStep: Setup = async (leaving) => {
  const { id, steps } = await startProcess(hr, leaving.id, [stepOf([]), stepOf([hr.id])], { strict: true });
  return async () => {
    const [first] = stepsOf(await getProcess(hr, id));
    return { isReassigned: first.responsible.includes(hr.id), isCompletable: (await complete(hr, steps[0]!)).status === 200 };
  };
};

/** A step of a colleague's process: whether it is reassigned to the user who started the process. */
const othersStep: Setup = async (leaving) => {
  const { id } = await startProcess(hr, vorkan.person().id, [stepOf([leaving.id])]);
  return async () => stepsOf(await getProcess(hr, id))[0].responsible.includes(hr.id);
};

/** Steps that nobody can take over, because the user who started the process has also left: how often a substitute is notified. */
const unassignedStep: Setup = async (leaving) => {
  const substitute = vorkan.person(["processes.tread.approve", "processes.active.read"]);
  const starter = vorkan.person(["all"]);
  const { id } = await startProcess(starter, vorkan.person().id, [stepOf([leaving.id]), stepOf([leaving.id])]);
  vorkan.store.update(user, starter.id, { status: "archived" });
  return async () => {
    await runCleanupJobs();
    return countForSuccessors(substitute, id);
  };
};

/** Whether the absence is shown on the dashboard and in the calendar. */
const absence: Setup = async (leaving) => {
  const policy = insertPolicy(vorkan);
  insertBalance(vorkan, leaving.id, policy, 10);
  const today = dayOf(vorkan.store, vorkan.store.now());
  const { result } = (await requestLeave(leaving, policy, `${today} ${addDays(today, 6)}`)).body;
  await hr.patch(`/leave/request/approve/${result}`, { status: "approved" });
  const isListed = async (path: string) => (await hr.get(path)).body.result.includes(result);
  return async () => ({
    isOnDashboard: await isListed("/leave/request/widgets/absent/any"),
    isInCalendar: await isListed(`/leave/request?todayAbsentDate=${today}`),
  });
};

/** An evaluation that a colleague has already answered, and whether the employee's own link still opens it. */
const evaluation =
  ({ isAnonymous = false } = {}): Setup =>
  async (leaving) => {
    const colleague = vorkan.person();
    const { result } = (await evaluate(hr, { isAnonymous }, { users: [colleague.id, leaving.id] })).body;
    await answerForm(vorkan, newestLink(colleague.id), { evaluation: { rating: 1 } });
    const url = answerUrl(newestLink(leaving.id));
    return async () => ({
      status: vorkan.store.get(surveyEvaluationResult, result)!.status,
      linkStatus: (await vorkan.visitor.get(url)).status,
    });
  };

const newestLink = (userId: Id): string =>
  JSON.parse(vorkan.store.find(notification, "userId = ? ORDER BY _row DESC", userId)[0]!.data).link;

/** Answers that the employee is to rate: who else is notified, and whether the form can still be blocked. */
const unratedAnswers: Setup = async (leaving) => {
  const substitute = vorkan.person(["surveys.users.other.assign", "surveys.information.users.results.other.read"]);
  const name = `Form ${leaving.id}`;
  const form = await makeForm(hr, { name, fields: [openQuestion], responsible: leaving.id });
  for (const link of await assign(hr, form, [vorkan.person().id, vorkan.person().id])) await answerForm(vorkan, link);
  return async () => ({
    notifications: countForSuccessors(substitute, name),
    blockingStatus: (await hr.patch(`/surveys/common/${form}`, { status: "disable" })).status,
  });
};

/** An evaluation whose answers the employee rates: whether it can still be edited when its form sends all fields. */
const ratedEvaluation: Setup = async (leaving) => {
  const { result: skill } = (await hr.post("/skills", { name: `Skill ${leaving.id}`, ranges: [{ range: "Good" }] })).body;
  const surveyId = await makeForm(hr, { type: "evaluation", scale: null, fields: [{ ...openQuestion, skill }] });
  const values = { name: "Half a year", respondents: [{ name: "Lead", surveyId }] };
  const created = await hr.post("/surveys/evaluations", { ...values, scale: rating, responsible: leaving.id });
  const path = `/surveys/evaluations/${created.body.result}`;
  return async () => (await hr.patch(path, { ...values, status: "disable", responsible: null })).status;
};

/** Open answers of a test for which only the employee is responsible: how many notifications a substitute gets, and when. */
const openAnswer =
  ({ isFirstRespondentDeleted = false } = {}): Setup =>
  async (leaving) => {
    const [substitute, name] = [vorkan.person(["quizzes.results.users.verify"]), `Test ${leaving.id}`];
    const test = await makeTest(hr, [openTestQuestion], { name, responsible: [{ responsibleUserId: leaving.id }] });
    const respondent = vorkan.person().id;
    const [first, second] = (await assignTest(hr, test, [respondent, vorkan.person().id])) as [string, string];
    await completeTest(vorkan, first, ["Hot"]);
    if (isFirstRespondentDeleted) await hr.delete(`/users/common/${respondent}`);
    const before = countForSuccessors(substitute, name);
    return async () => {
      const afterDeparture = countForSuccessors(substitute, name);
      await completeTest(vorkan, second, ["Hot"]);
      return { before, afterDeparture, afterNextAnswer: countForSuccessors(substitute, name) };
    };
  };

/** Approvers in a leave policy, the employee first: whether each can still approve. */
const approver: Setup = async (leaving) => {
  const policy = insertPolicy(vorkan, [], [{ type: "particular", people: [leaving.id, vorkan.person().id] }]);
  return async () => {
    const { data } = (await hr.get(`/leave/policy/${policy}?relations=responsibles`)).body;
    const approvers = Object.values<{ user: Id | null; ordering: number }>(data.leavePoliciesResponsibleUser);
    return approvers
      .toSorted((one, other) => one.ordering - other.ordering)
      .map(({ user: id }) => isCurrentEmployee(data.user[id!]?.status));
  };
};

/** A request that another approver has already approved: who takes over, sees it in their list, and can decide. */
const request: Setup = async (leaving) => {
  const [employee, colleague, substitute] = [vorkan.person(), vorkan.person(), vorkan.person(["leaves.requests.other.approve"])];
  const policy = insertPolicy(vorkan, [], [{ type: "particular", people: [colleague.id, leaving.id] }]);
  insertBalance(vorkan, employee.id, policy, 10);
  const { result } = (await requestLeave(employee, policy, "2027-03-05 2027-03-08")).body;
  const approve = (by: SignedIn, responsibleUserId: Id | null) =>
    by.patch(`/leave/request/approve/${result}`, { status: "approved", responsibleUserId });
  await approve(colleague, colleague.id);
  return async () => {
    const notifications = countForSuccessors(substitute, result);
    const list = await substitute.get(`/leave/request?page=1&responsibleIds=${substitute.id}`);
    // `null` selects the approval that has lost its approver.
    const approvalStatus = (await approve(substitute, null)).status;
    return {
      notifications,
      isListed: list.body.result.includes(result),
      approvalStatus,
      requestStatus: vorkan.store.get(leaveRequest, result)!.status,
    };
  };
};

const cases: [name: string, setUp: Setup, departures: Departure[], expected: unknown][] = [
  [
    "a step of their own process is reassigned to the user who started it",
    ownStep,
    ["dismissed", "blocked", "dismissed at the end of the last day", "dismissed, with reassignment by the daily jobs"],
    { isReassigned: true, isCompletable: true },
  ],
  [
    "a step of a colleague's process is reassigned to the user who started it",
    othersStep,
    ["dismissed", "blocked", "deleted", "dismissed at the end of the last day", "dismissed, with reassignment by the daily jobs"],
    true,
  ],
  [
    "a step without responsible people is reported once to users who may complete any",
    unassignedStep,
    ["dismissed", "blocked", "deleted", "dismissed, with reassignment by the daily jobs"],
    [1, 1],
  ],
  ["a step is not reassigned for a new invitation", othersStep, ["invited again"], false],
  [
    "an evaluation does not wait for them",
    evaluation(),
    ["dismissed", "blocked", "deleted", "dismissed at the end of the last day", "dismissed, with reassignment by the daily jobs"],
    { status: "completed", linkStatus: 404 },
  ],
  [
    "an anonymous evaluation does not wait for them",
    evaluation({ isAnonymous: true }),
    ["dismissed"],
    { status: "completed", linkStatus: 404 },
  ],
  ["an evaluation waits for them", evaluation(), ["invited again"], { status: "started", linkStatus: 200 }],
  ["an evaluation can be changed", ratedEvaluation, ["deleted"], 200],
  [
    "answers are rated by others, who are notified",
    unratedAnswers,
    ["dismissed", "blocked", "deleted", "dismissed at the end of the last day"],
    { notifications: [1, 1], blockingStatus: 200 },
  ],
  [
    "open answers of a test are checked by others, who are notified",
    openAnswer(),
    ["dismissed", "blocked", "deleted"],
    { before: [0, 0], afterDeparture: [1, 1], afterNextAnswer: [2, 2] },
  ],
  [
    "answers of a deleted respondent are checked by others",
    openAnswer({ isFirstRespondentDeleted: true }),
    ["dismissed", "deleted"],
    { before: [0, 0], afterDeparture: [1, 1], afterNextAnswer: [2, 2] },
  ],
  ["a leave policy shows that an approver is missing", approver, ["dismissed", "blocked", "deleted"], [false, true]],
  [
    "a leave request is decided by users with permission for all",
    request,
    ["dismissed", "blocked", "deleted", "dismissed at the end of the last day", "dismissed, with reassignment by the daily jobs"],
    { notifications: [1, 1], isListed: true, approvalStatus: 200, requestStatus: "approved" },
  ],
  [
    "an absence is no longer shown",
    absence,
    ["dismissed", "dismissed at the end of the last day"],
    { isOnDashboard: false, isInCalendar: false },
  ],
  ["an absence is still shown", absence, ["invited again"], { isOnDashboard: true, isInCalendar: true }],
];

test.each(
  cases.flatMap(([name, setUp, testedDepartures, expected]) =>
    testedDepartures.map((departure) => [name, departure, setUp, expected] as const),
  ),
)("%s: %s", async (_, departure, setUp, expected) => {
  const leaving = vorkan.person();
  const check = await setUp(leaving);
  expect((await departures[departure](leaving.id))?.status ?? 200).toBe(200);
  // Notifications to many people are sent by a job.
  await vorkan.service.jobs.runDue();
  expect(await check()).toEqual(expected);
});
