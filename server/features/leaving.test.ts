import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { notification } from "#common/records/notification.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { isPresent, user } from "#common/records/user.ts";
import { dayOf } from "../engine/calendar.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import type { Work } from "../engine/jobs.ts";
import { releaseLeft } from "./leave/requests/leaving.ts";
import { ask, insertBalance, makePolicy } from "./leave/testing.ts";
import { handOverJobs } from "./processes/handover.ts";
import { startProcess, complete, show, stepOf, stepsOf } from "./processes/testing.ts";
import { assign as askToTake, makeTest, openQuestion as openTask, completeTest } from "./quizzes/testing.ts";
import { resumeStuckRunsJob } from "./surveys/leaving.ts";
import { addressOf, answer, assign, evaluate, makeForm, openQuestion, rating } from "./surveys/testing.ts";
import { dismissal } from "./users/dismissal.ts";

// Checks that everything which waits for an employee continues after they leave.

let vorkan: Testing;
let hr: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

/** Finds tasks that wait for people who have already left. */
async function lookForLeft() {
  for (const { run } of [releaseLeft, resumeStuckRunsJob, handOverJobs["processes.handOver"]] as { run: (work: Work) => void }[])
    run({ service: vorkan.service, tenant: vorkan.tenant, dueAt: new Date(), payload: {} });
  await vorkan.service.jobs.runDue();
}

const ways = {
  dismissed: (id: Id) => hr.patch(`/users/common/${id}`, { status: "archived", dismissalDate: "2020-01-31" }),
  blocked: (id: Id) => hr.patch(`/users/common/${id}`, { status: "blocked" }),
  deleted: (id: Id) => hr.delete(`/users/common/${id}`),
  async "at the last day's end"(id: Id) {
    vorkan.store.update(user, id, { dismissalDate: "2020-01-31" });
    dismissal.run({ service: vorkan.service, tenant: vorkan.tenant, dueAt: new Date(), payload: {} });
  },
  async "before others were told"(id: Id) {
    vorkan.store.update(user, id, { status: "archived" });
    await lookForLeft();
  },
  "invited again": (id: Id) => hr.patch(`/users/common/${id}`, { isInvite: true }),
};
type Way = keyof typeof ways;

/** Lets a record wait for the employee. Returns a function that reports its state afterwards. */
type Arrange = (leaving: SignedIn) => Promise<() => Promise<unknown>>;

/** A process whose first step the employee completes alone. */
const ownStep: Arrange = async (leaving) => {
  const { id, steps } = await startProcess(hr, leaving.id, [stepOf([]), stepOf([hr.id])], { strict: true });
  return async () => {
    const [first] = stepsOf(await show(hr, id));
    return { falls: first.responsible.includes(hr.id), goesOn: (await complete(hr, steps[0]!)).status === 200 };
  };
};

const othersStep: Arrange = async (leaving) => {
  const { id } = await startProcess(hr, vorkan.person().id, [stepOf([leaving.id])]);
  return async () => stepsOf(await show(hr, id))[0].responsible.includes(hr.id);
};

/** A step without responsible people: how often users who may complete any step are notified. */
const lonelyStep: Arrange = async (leaving) => {
  const clerk = vorkan.person(["processes.tread.approve", "processes.active.read"]);
  const starter = vorkan.person(["all"]);
  const { id } = await startProcess(starter, vorkan.person().id, [stepOf([leaving.id]), stepOf([leaving.id])]);
  vorkan.store.update(user, starter.id, { status: "archived" });
  return async () => {
    await lookForLeft();
    return vorkan.store.find(notification, "userId = ? AND data LIKE ?", clerk.id, `%${id}%`).length;
  };
};

/** Whether the absence is shown on the dashboard and in the calendar. */
const absence: Arrange = async (leaving) => {
  const policy = makePolicy(vorkan);
  insertBalance(vorkan, leaving.id, policy, 10);
  const today = dayOf(vorkan.store, vorkan.store.now());
  const { result } = (await ask(leaving, policy, `${today} ${new Date(Date.parse(today) + 6 * 86_400_000).toISOString().slice(0, 10)}`))
    .body;
  await hr.patch(`/leave/request/approve/${result}`, { status: "approved" });
  const lists = ["/leave/request/widgets/absent/any", `/leave/request?todayAbsentDate=${today}`];
  return async () => Promise.all(lists.map(async (list) => (await hr.get(list)).body.result.includes(result)));
};

/** An evaluation that somebody else has already answered, and whether the person's own link still opens it. */
const evaluation: Arrange = async (leaving) => {
  const colleague = vorkan.person();
  const { result } = (await evaluate(hr, {}, { users: [colleague.id, leaving.id] })).body;
  await answer(vorkan, newestLink(colleague.id), { evaluation: { rating: 1 } });
  const own = addressOf(newestLink(leaving.id));
  return async () => [vorkan.store.get(surveyEvaluationResult, result)!.status, (await vorkan.visitor.get(own)).status];
};

const newestLink = (userId: Id): string =>
  JSON.parse(vorkan.store.find(notification, "userId = ? ORDER BY _row DESC", userId)[0]!.data).link;

/** Answers that the employee is to rate: who else is notified, and whether the form can still be blocked. */
const toRate: Arrange = async (leaving) => {
  const [clerk, name] = [
    vorkan.person(["surveys.users.other.assign", "surveys.information.users.results.other.read"]),
    `Form ${leaving.id}`,
  ];
  const form = await makeForm(hr, { name, fields: [openQuestion], responsible: leaving.id });
  for (const link of await assign(hr, form, [vorkan.person().id, vorkan.person().id])) await answer(vorkan, link);
  return async () => {
    const told = vorkan.store.find(notification, "userId = ? AND data LIKE ?", clerk.id, `%${name}%`).length;
    return [told, (await hr.patch(`/surveys/common/${form}`, { status: "disable" })).status];
  };
};

/** An evaluation whose answers the employee rates: whether it can still be edited when its form sends all fields. */
const rated: Arrange = async (leaving) => {
  const { result: skill } = (await hr.post("/skills", { name: `Skill ${leaving.id}`, ranges: [{ range: "Good" }] })).body;
  const surveyId = await makeForm(hr, { type: "evaluation", scale: null, fields: [{ ...openQuestion, skill }] });
  const values = { name: "Half a year", respondents: [{ name: "Lead", surveyId }] };
  const made = await hr.post("/surveys/evaluations", { ...values, scale: rating, responsible: leaving.id });
  const path = `/surveys/evaluations/${made.body.result}`;
  return async () => (await hr.patch(path, { ...values, status: "disable", responsible: null })).status;
};

/** An open answer of a test for which only the employee is responsible: who else is notified. */
const judging =
  (isTakerDeleted = false): Arrange =>
  async (leaving) => {
    const [judge, name] = [vorkan.person(["quizzes.results.users.verify"]), `Test ${leaving.id}`];
    const test = await makeTest(hr, [openTask], { name, responsible: [{ responsibleUserId: leaving.id }] });
    const taker = vorkan.person().id;
    const [first, second] = (await askToTake(hr, test, [taker, vorkan.person().id])) as [string, string];
    await completeTest(vorkan, first, ["Hot"]);
    if (isTakerDeleted) await hr.delete(`/users/common/${taker}`);
    const told = () => vorkan.store.find(notification, "userId = ? AND data LIKE ?", judge.id, `%${name}%`).length;
    const before = told();
    return async () => {
      const after = told();
      await completeTest(vorkan, second, ["Hot"]);
      return [before, after, told()];
    };
  };

/** The number of approvers in a leave policy, and which of them can still approve. */
const approver: Arrange = async (leaving) => {
  const policy = makePolicy(vorkan, [], [{ type: "particular", people: [leaving.id, vorkan.person().id] }]);
  return async () => {
    const { data } = (await hr.get(`/leave/policy/${policy}?relations=responsibles`)).body;
    const places = Object.values<{ user: Id | null; ordering: number }>(data.leavePoliciesResponsibleUser);
    return places.toSorted((one, other) => one.ordering - other.ordering).map(({ user: id }) => isPresent(data.user[id!]?.status));
  };
};

/** A request that another approver has already approved: who takes over, sees it in their list, and can decide. */
const request: Arrange = async (leaving) => {
  const [employee, colleague, clerk] = [vorkan.person(), vorkan.person(), vorkan.person(["leaves.requests.other.approve"])];
  const policy = makePolicy(vorkan, [], [{ type: "particular", people: [colleague.id, leaving.id] }]);
  insertBalance(vorkan, employee.id, policy, 10);
  const { result } = (await ask(employee, policy, "2027-03-05 2027-03-08")).body;
  const approve = (by: SignedIn, responsibleUserId: Id | null) =>
    by.patch(`/leave/request/approve/${result}`, { status: "approved", responsibleUserId });
  await approve(colleague, colleague.id);
  return async () => {
    const told = vorkan.store.find(notification, "userId = ? AND data LIKE ?", clerk.id, `%${result}%`).length;
    const found = (await clerk.get(`/leave/request?page=1&responsibleIds=${clerk.id}`)).body.result.includes(result);
    return [told, found, (await approve(clerk, null)).status, vorkan.store.get(leaveRequest, result)!.status];
  };
};

const cases: [string, Arrange, Way[], unknown][] = [
  [
    "a step of their own process falls to whoever began it",
    ownStep,
    ["dismissed", "blocked", "at the last day's end", "before others were told"],
    { falls: true, goesOn: true },
  ],
  [
    "a step of a colleague's process falls to whoever began it",
    othersStep,
    ["dismissed", "blocked", "deleted", "at the last day's end", "before others were told"],
    true,
  ],
  [
    "a step for which nobody is left is told once to those who may complete any",
    lonelyStep,
    ["dismissed", "blocked", "deleted", "before others were told"],
    1,
  ],
  ["a step stays with whoever only gets a new invitation", othersStep, ["invited again"], false],
  [
    "an evaluation does not wait for them",
    evaluation,
    ["dismissed", "blocked", "deleted", "at the last day's end", "before others were told"],
    ["completed", 404],
  ],
  ["an evaluation waits for them", evaluation, ["invited again"], ["started", 200]],
  ["an evaluation can be changed", rated, ["deleted"], 200],
  ["answers are rated by others, who are told", toRate, ["dismissed", "blocked", "deleted", "at the last day's end"], [1, 200]],
  ["open answers of a test are judged by others, who are told", judging(), ["dismissed", "blocked", "deleted"], [0, 1, 2]],
  ["what somebody answered who is deleted is judged by others", judging(true), ["dismissed", "deleted"], [0, 1, 2]],
  ["a leave policy shows that an approver is missing", approver, ["dismissed", "blocked", "deleted"], [false, true]],
  [
    "a request for leave waits for those who may decide for others",
    request,
    ["dismissed", "blocked", "deleted", "at the last day's end", "before others were told"],
    [1, true, 200, "approved"],
  ],
  ["an absence is none any more", absence, ["dismissed", "at the last day's end"], [false, false]],
  ["an absence stays one", absence, ["invited again"], [true, true]],
];

test.each(cases.flatMap(([name, arrange, all, expected]) => all.map((way) => [name, way, arrange, expected] as const)))(
  "%s: %s",
  async (_, way, arrange, expected) => {
    const leaving = vorkan.person();
    const look = await arrange(leaving);
    expect((await ways[way](leaving.id))?.status ?? 200).toBe(200);
    // for many people, some notifications are sent a moment later
    await vorkan.service.jobs.runDue();
    expect(await look()).toEqual(expected);
  },
);
