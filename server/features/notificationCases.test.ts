/*
 * Checks for each declared notification that it reaches the right people and is stored together
 * with the change that caused it. A test takes the case for its type, creates four people,
 * subscribes three of them, and runs the trigger as the actor while `findSeparateWrites` watches
 * the store's statements. Triggers pass the actor's requests, or direct calls where no request
 * fits, through helpers that put the recipients into the role that is notified. The server and its
 * store are shared, so data of earlier tests remains and results are filtered by person.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { Id } from "#common/api.ts";
import type { NotificationDeclaration } from "#common/notification.ts";
import { notificationDeclarations } from "#common/notifications/index.ts";
import { reportReady } from "#common/notifications/analytics.ts";
import { eventPlanned } from "#common/notifications/events.ts";
import { groupPostPublished } from "#common/notifications/groups.ts";
import { leaveApproved, leaveApprovalRequested, leaveRejected } from "#common/notifications/leave.ts";
import { emailReceived, emailFailed } from "#common/notifications/messages.ts";
import { postPublished } from "#common/notifications/posts.ts";
import {
  processAssigned,
  responsibleAssigned,
  responsibleStepActivated,
  stepAbandoned,
  stepActivated,
} from "#common/notifications/processes.ts";
import { evaluationAssigned, surveyAnswered, surveyAssigned } from "#common/notifications/surveys.ts";
import { quizAssigned, quizFinished } from "#common/notifications/quizzes.ts";
import { personChanged } from "#common/notifications/users.ts";
import { careerPageChanged, vacancyPublished } from "#common/notifications/vacancies.ts";
import { message, messageChat } from "#common/records/message.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { personOf } from "../engine/sessions.ts";
import { SignedIn, startTesting, type ApiResponse, type Testing } from "../testing.ts";
import { orderWithNewSchema as orderReport } from "./analytics/testing.ts";
import { assign as assignProcess, startProcess, complete, makeTemplate, stepOf } from "./processes/testing.ts";
import { emailNotifier, sendQueued } from "./messages/mailLoop.ts";
import { weeklyForm } from "./events/testing.ts";
import { makeGroup } from "./groups/testing.ts";
import { requestLeave as sendLeaveRequest, insertBalance, insertPolicy } from "./leave/testing.ts";
import { assign as assignTest, makeTest, completeTest } from "./quizzes/testing.ts";
import { answerForm, assign, evaluate, makeForm, openQuestion } from "./surveys/testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

type Case = {
  /** Causes the notification, and returns any successful response. Some are only sent to selected people, who are the `recipients`. */
  trigger: (by: SignedIn, recipients: Id[]) => Promise<ApiResponse>;
  /** Permissions that the recipients need. */
  permissions: string[];
};

/**
 * This object is built while the module loads, before `beforeAll` has set `vorkan`. Triggers may
 * therefore use `vorkan` inside their functions, but not while the object is built.
 */
const cases: Record<string, Case> = {
  [postPublished.type]: { trigger: (by) => by.post("/posts", { text: "Boat day" }), permissions: ["posts.module.read"] },
  [groupPostPublished.type]: {
    trigger: (by, recipients) =>
      by.post("/groups/posts", { text: "Run", destination: "groups", destinationId: makeGroup(vorkan, by.id, recipients) }),
    permissions: [],
  },
  [personChanged.type]: {
    trigger: (by) => by.patch(`/users/common/${vorkan.person().id}`, { phone: "+380441234567" }),
    permissions: ["users.module.read", "users.information.general.other.read", "users.location.other.read"],
  },
  [vacancyPublished.type]: {
    trigger: (by) => by.patch(`/vacancies/common/${vorkan.store.insert(vacancy, { name: "Baker" })}`, { isPublished: true }),
    permissions: ["vacancies.module.read"],
  },
  [careerPageChanged.type]: {
    trigger: (by) => by.put("/settings", { data: [{ key: "vacancies.career.general.careerDescription", value: "We bake" }] }),
    permissions: ["vacancies.module.read"],
  },
  [surveyAssigned.type]: {
    trigger: async (by, entityIds) =>
      by.post("/surveys/common/links", { surveyId: await makeForm(by), respondents: [{ entityType: "users", entityIds }] }),
    permissions: [],
  },
  [surveyAnswered.type]: {
    // The form is given one responsible person, so each recipient gets a form of their own. The
    // actor is the respondent and answers through the link that `assign` returns.
    trigger: (by, recipients) =>
      runForEach(recipients, async (responsible) => {
        const [link] = await assign(by, await makeForm(by, { fields: [openQuestion], responsible }), [by.id]);
        return answerForm(vorkan, link!);
      }),
    permissions: [],
  },
  [evaluationAssigned.type]: {
    trigger: (by, recipients) => runForEach(recipients, (responsible) => evaluate(by, { responsible })),
    permissions: [],
  },
  [quizAssigned.type]: {
    trigger: async (by, entityIds) =>
      by.post("/quizzes/links", { quizId: await makeTest(by), respondents: [{ entityType: "users", entityIds }] }),
    permissions: [],
  },
  [quizFinished.type]: {
    async trigger(by, recipients) {
      // A quiz takes a list of responsible people, so one quiz covers all recipients and a single
      // answer by the actor is enough.
      const quizId = await makeTest(by, undefined, { responsible: recipients.map((responsibleUserId) => ({ responsibleUserId })) });
      return completeTest(vorkan, (await assignTest(by, quizId, [by.id]))[0]!, ["Rye"]);
    },
    permissions: [],
  },
  [processAssigned.type]: {
    // Here the recipients are the employees whom the process is about, and the actor is
    // responsible for its step. The next case swaps this: recipients are responsible, and the
    // employee is somebody outside the test's four people.
    trigger: (by, recipients) => runForEach(recipients, async (id) => assignProcess(by, id, await makeTemplate(by, [stepOf([by.id])]))),
    permissions: [],
  },
  [responsibleAssigned.type]: {
    trigger: async (by, recipients) => assignProcess(by, vorkan.person().id, await makeTemplate(by, [stepOf(recipients)])),
    permissions: [],
  },
  [stepActivated.type]: {
    trigger: (by, recipients) => runForEach(recipients, (id) => completeFirstStep(by, id, [by.id])),
    permissions: [],
  },
  [responsibleStepActivated.type]: { trigger: (by, recipients) => completeFirstStep(by, vorkan.person().id, recipients), permissions: [] },
  [stepAbandoned.type]: {
    async trigger(by) {
      // Both are additional people, so whatever they receive is filtered out by the test. The case
      // ignores the recipients, since permissions decide who is told.
      const [starter, leaving] = [vorkan.person(["all"]), vorkan.person()];
      await startProcess(starter, vorkan.person().id, [stepOf([leaving.id])]);
      // otherwise, the step would be reassigned to the user who started the process
      vorkan.store.run("UPDATE user SET status = 'archived' WHERE id = ?", starter.id);
      // this notification also reaches the acting user, who must not count here
      vorkan.store.run("UPDATE notificationSetting SET state = 0 WHERE userId = ? AND type = ?", by.id, stepAbandoned.type);
      // Blocks the only person responsible for the step, after the starter has been archived. In
      // the opposite order, the step would still find somebody to take it over.
      return by.patch(`/users/common/${leaving.id}`, { status: "blocked" });
    },
    permissions: ["processes.tread.approve", "processes.active.read"],
  },
  [leaveApprovalRequested.type]: { trigger: (by, recipients) => requestLeave(by, by.id, recipients), permissions: [] },
  [leaveApproved.type]: { trigger: decideLeave("approved"), permissions: [] },
  [leaveRejected.type]: { trigger: decideLeave("rejected"), permissions: [] },
  [reportReady.type]: {
    trigger: (_, recipients) =>
      runForEach(recipients, async (id) => {
        // Orders the report in the recipient's own name, not the actor's, so that each recipient
        // has a report to be told about.
        const response = await orderReport(new SignedIn(vorkan.url, vorkan.service, vorkan.tenant, id), [["users", "newUsersCount"]]);
        // Due jobs must run before the trigger ends, because the test reads the notifications
        // right after it.
        await vorkan.service.jobs.runDue();
        return response;
      }),
    permissions: ["analytics.reports.write", "analytics.schemas.write"],
  },
  [emailReceived.type]: {
    trigger(by) {
      const lastLetterAt = vorkan.store.now().toISOString();
      // Stores the chat and notifies in one transaction. A notification committed without the chat
      // would be listed by `findSeparateWrites` and fail the test.
      vorkan.store.transaction(() => {
        const chat_id = vorkan.store.insert(messageChat, { name: "Work", type: "candidates", address: "nina@mail.test", lastLetterAt });
        const email = { type: "candidates", chat_id, from: "nina@mail.test", subject: "Work" } as const;
        emailNotifier.sendToAll({ ...vorkan, person: personOf(vorkan.store, by.id)! }, email);
      });
      // Nothing above makes a request, so this unrelated one provides the successful response that
      // the test expects.
      return by.get("/messages/accounts");
    },
    permissions: ["messages.module.candidates.read", "candidates.location.other.read"],
  },
  [emailFailed.type]: {
    async trigger(by, recipients) {
      const { store, service } = vorkan;
      const chatId = store.insert(messageChat, { name: "Work", type: "candidates", address: "fail@mail.test", lastLetterAt: "2026-01-01" });
      // `send` rejects recipients whose address starts with "fail", so `to` decides the outcome
      // here.
      const email = { chatId, message: "Hello", messageType: "sent", from: "jobs@vorkan.test", to: "fail@mail.test" } as const;
      for (const createdById of recipients)
        store.insert(message, { ...email, createdById, status: "pending", createdAt: "2026-01-01T00:00:00.000Z" });
      await sendQueued(service);
      return by.get("/messages/accounts");
    },
    permissions: [],
  },
  [eventPlanned.type]: { trigger: (by, recipients) => by.post("/events", weeklyForm(vorkan, recipients)), permissions: [] },
};

/** Completes the first of two steps, so that the second one waits for these people. */
async function completeFirstStep(by: SignedIn, employee: Id, nextPeople: Id[]): Promise<ApiResponse> {
  // Callers choose the role under test: `stepActivated` passes a recipient as the employee,
  // `responsibleStepActivated` passes the recipients as the next people.
  const { steps } = await startProcess(by, employee, [stepOf([by.id]), stepOf(nextPeople)], { strict: true });
  return complete(by, steps[0]!);
}

function requestLeave(by: SignedIn, userId: Id, approvers: Id[] = []): Promise<ApiResponse> {
  const policy = insertPolicy(vorkan, ["allowRequestsExceedingBalance"], [{ type: "particular", people: approvers }]);
  // With a balance of 0, a request for 1 to 7 March exceeds it, which is why the policy has to
  // allow such requests.
  insertBalance(vorkan, userId, policy, 0);
  return sendLeaveRequest(by, policy, "2027-03-01 2027-03-07", { userId });
}

function decideLeave(status: string): Case["trigger"] {
  // The request is made first, and the id in its response becomes part of the address at which the
  // actor decides on it.
  return (by, recipients) =>
    runForEach(recipients, async (id) => by.patch(`/leave/request/approve/${(await requestLeave(by, id)).body.result}`, { status }));
}

async function runForEach(ids: Id[], action: (id: Id) => Promise<ApiResponse>): Promise<ApiResponse> {
  // Holds the response of the last id. With an empty list it would stay undefined despite its
  // type, so callers need at least one id.
  let response!: ApiResponse;
  for (const id of ids) response = await action(id);
  return response;
}

/** Returns notifications that are stored in a transaction of their own, and would be lost if the service was killed before it. */
async function findSeparateWrites(action: () => Promise<unknown>): Promise<string[]> {
  const separate: string[] = [];
  let statements: string[] = [];
  // Taken before the spies are installed, since the mocks pass their calls on to these. They are
  // detached from the store, hence the `call` with it below.
  const { exec, run } = vorkan.store;
  vi.spyOn(vorkan.store, "run").mockImplementation((sql, ...values) => {
    statements.push(sql);
    return run.call(vorkan.store, sql, ...values);
  });
  vi.spyOn(vorkan.store, "exec").mockImplementation((sql) => {
    // Starts a new list with each transaction, so that at COMMIT it holds the statements since the
    // last BEGIN.
    if (sql.startsWith("BEGIN")) statements = [];
    // The space after the name matters: without it, inserts into `notificationSetting` would count
    // as well.
    const hasNotification = statements.some((statement) => statement.includes("INTO notification "));
    // Inserts into `notification` and `job` alone are reported. If the same transaction also
    // contains "UPDATE vacancy", the notification is stored with its cause and nothing is added.
    if (sql === "COMMIT" && hasNotification && statements.every((statement) => /INTO "?(notification|job)"? /.test(statement)))
      separate.push(...statements);
    exec.call(vorkan.store, sql);
  });
  await action();
  // Otherwise, the next test would take these mocks for the original functions.
  vi.restoreAllMocks();
  return separate;
}

it.each(notificationDeclarations as NotificationDeclaration[])("$type reaches only subscribed users with permission", async ({ type }) => {
  const { trigger, permissions } = cases[type] ?? {};
  if (!trigger) throw new Error(`Add a case that shows whom "${type}" reaches`);
  const [reader, unsubscribed, unauthorized, actor] = [
    vorkan.person(permissions),
    vorkan.person(permissions),
    vorkan.person(),
    vorkan.person(["all"]),
  ];
  // Settings must exist before the trigger runs, because the case for `stepAbandoned` switches off
  // the actor's with an UPDATE.
  for (const { id: userId } of [reader, unsubscribed, unauthorized, actor])
    vorkan.store.insert(notificationSetting, { userId, type, state: userId !== unsubscribed.id });
  // The unsubscribed user is a recipient as well, so that nothing but the setting tells them apart
  // from the reader. The unauthorized one is not passed on, which matters in cases without
  // permissions.
  const separate = await findSeparateWrites(async () => expect((await trigger(actor, [reader.id, unsubscribed.id])).status).toBe(200));
  const people = [reader, unsubscribed, unauthorized, actor].map(({ id }) => id);
  const notifications = vorkan.store.find(notification, "type = ?", type).filter(({ userId }) => people.includes(userId));
  // Comparing the whole list also catches a second notification to the reader, which would give
  // the same id twice.
  expect(notifications.map(({ userId }) => userId)).toEqual([reader.id]);
  expect(separate).toEqual([]);
});
