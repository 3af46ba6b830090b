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
import { SignedIn, startTesting, type Answer, type Testing } from "../testing.ts";
import { order as orderReport } from "./analytics/testing.ts";
import { assign as assignProcess, startProcess as beginProcess, complete, makeTemplate, stepOf } from "./processes/testing.ts";
import { notifyOfEmails, sendQueued } from "./messages/round.ts";
import { weeklyForm } from "./events/testing.ts";
import { makeGroup } from "./groups/testing.ts";
import { ask as askForLeave, insertBalance, makePolicy } from "./leave/testing.ts";
import { assign as askToTake, makeTest, completeTest } from "./quizzes/testing.ts";
import { answer, assign, evaluate, makeForm, openQuestion } from "./surveys/testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

type Case = {
  /** Causes the notification. Some are sent only to the given people. */
  cause: (by: SignedIn, concerned: Id[]) => Promise<Answer>;
  /** The permissions that the recipients need. */
  keys: string[];
};

const cases: Record<string, Case> = {
  [postPublished.type]: { cause: (by) => by.post("/posts", { text: "Boat day" }), keys: ["posts.module.read"] },
  [groupPostPublished.type]: {
    cause: (by, concerned) =>
      by.post("/groups/posts", { text: "Run", destination: "groups", destinationId: makeGroup(vorkan, by.id, concerned) }),
    keys: [],
  },
  [personChanged.type]: {
    cause: (by) => by.patch(`/users/common/${vorkan.person().id}`, { phone: "+380441234567" }),
    keys: ["users.module.read", "users.information.general.other.read", "users.location.other.read"],
  },
  [vacancyPublished.type]: {
    cause: (by) => by.patch(`/vacancies/common/${vorkan.store.insert(vacancy, { name: "Baker" })}`, { isPublished: true }),
    keys: ["vacancies.module.read"],
  },
  [careerPageChanged.type]: {
    cause: (by) => by.put("/settings", { data: [{ key: "vacancies.career.general.careerDescription", value: "We bake" }] }),
    keys: ["vacancies.module.read"],
  },
  [surveyAssigned.type]: {
    cause: async (by, entityIds) =>
      by.post("/surveys/common/links", { surveyId: await makeForm(by), respondents: [{ entityType: "users", entityIds }] }),
    keys: [],
  },
  [surveyAnswered.type]: {
    cause: (by, concerned) =>
      inTurn(concerned, async (responsible) => {
        const [link] = await assign(by, await makeForm(by, { fields: [openQuestion], responsible }), [by.id]);
        return answer(vorkan, link!);
      }),
    keys: [],
  },
  [evaluationAssigned.type]: {
    cause: (by, concerned) => inTurn(concerned, (responsible) => evaluate(by, { responsible })),
    keys: [],
  },
  [quizAssigned.type]: {
    cause: async (by, entityIds) =>
      by.post("/quizzes/links", { quizId: await makeTest(by), respondents: [{ entityType: "users", entityIds }] }),
    keys: [],
  },
  [quizFinished.type]: {
    async cause(by, concerned) {
      const quizId = await makeTest(by, undefined, { responsible: concerned.map((responsibleUserId) => ({ responsibleUserId })) });
      return completeTest(vorkan, (await askToTake(by, quizId, [by.id]))[0]!, ["Rye"]);
    },
    keys: [],
  },
  [processAssigned.type]: {
    cause: (by, concerned) => inTurn(concerned, async (id) => assignProcess(by, id, await makeTemplate(by, [stepOf([by.id])]))),
    keys: [],
  },
  [responsibleAssigned.type]: {
    cause: async (by, concerned) => assignProcess(by, vorkan.person().id, await makeTemplate(by, [stepOf(concerned)])),
    keys: [],
  },
  [stepActivated.type]: {
    cause: (by, concerned) => inTurn(concerned, (id) => takeStep(by, id, [by.id])),
    keys: [],
  },
  [responsibleStepActivated.type]: { cause: (by, concerned) => takeStep(by, vorkan.person().id, concerned), keys: [] },
  [stepAbandoned.type]: {
    async cause(by) {
      const [starter, leaving] = [vorkan.person(["all"]), vorkan.person()];
      await beginProcess(starter, vorkan.person().id, [stepOf([leaving.id])]);
      vorkan.store.run("UPDATE user SET status = 'archived' WHERE id = ?", starter.id);
      // the user who dismisses the employee is notified too, since others may be missing
      vorkan.store.run("UPDATE notificationSetting SET state = 0 WHERE userId = ? AND type = ?", by.id, stepAbandoned.type);
      return by.patch(`/users/common/${leaving.id}`, { status: "blocked" });
    },
    keys: ["processes.tread.approve", "processes.active.read"],
  },
  [leaveApprovalRequested.type]: { cause: (by, people) => away(by, by.id, people), keys: [] },
  [leaveApproved.type]: { cause: decideOnLeave("approved"), keys: [] },
  [leaveRejected.type]: { cause: decideOnLeave("rejected"), keys: [] },
  [reportReady.type]: {
    cause: (_, concerned) =>
      inTurn(concerned, async (id) => {
        const answer = await orderReport(new SignedIn(vorkan.url, vorkan.service, vorkan.tenant, id), [["users", "newUsersCount"]]);
        await vorkan.service.jobs.runDue();
        return answer;
      }),
    keys: ["analytics.reports.write", "analytics.schemas.write"],
  },
  [emailReceived.type]: {
    cause(by) {
      const lastLetterAt = vorkan.store.now().toISOString();
      vorkan.store.transaction(() => {
        const chat_id = vorkan.store.insert(messageChat, { name: "Work", type: "candidates", address: "nina@mail.test", lastLetterAt });
        const letter = { type: "candidates", chat_id, from: "nina@mail.test", subject: "Work" } as const;
        notifyOfEmails.sendToAll({ ...vorkan, person: personOf(vorkan.store, by.id)! }, letter);
      });
      return by.get("/messages/accounts");
    },
    keys: ["messages.module.candidates.read", "candidates.location.other.read"],
  },
  [emailFailed.type]: {
    async cause(by, concerned) {
      const { store, service } = vorkan;
      const chatId = store.insert(messageChat, { name: "Work", type: "candidates", address: "fail@mail.test", lastLetterAt: "2026-01-01" });
      const letter = { chatId, message: "Hello", messageType: "sent", from: "jobs@vorkan.test", to: "fail@mail.test" } as const;
      for (const createdById of concerned)
        store.insert(message, { ...letter, createdById, status: "pending", createdAt: "2026-01-01T00:00:00.000Z" });
      await sendQueued(service);
      return by.get("/messages/accounts");
    },
    keys: [],
  },
  [eventPlanned.type]: { cause: (by, properties) => by.post("/events", weeklyForm(vorkan, properties)), keys: [] },
};

/** Completes the first of two steps, so that the second one waits for these people. */
async function takeStep(by: SignedIn, employee: Id, next: Id[]): Promise<Answer> {
  const { steps } = await beginProcess(by, employee, [stepOf([by.id]), stepOf(next)], { strict: true });
  return complete(by, steps[0]!);
}

function away(by: SignedIn, userId: Id, people: Id[] = []): Promise<Answer> {
  const policy = makePolicy(vorkan, ["allowRequestsExceedingBalance"], [{ type: "particular", people }]);
  insertBalance(vorkan, userId, policy, 0);
  return askForLeave(by, policy, "2027-03-01 2027-03-07", { userId });
}

function decideOnLeave(status: string): Case["cause"] {
  return (by, concerned) =>
    inTurn(concerned, async (id) => by.patch(`/leave/request/approve/${(await away(by, id)).body.result}`, { status }));
}

async function inTurn(ids: Id[], work: (id: Id) => Promise<Answer>): Promise<Answer> {
  let answer!: Answer;
  for (const id of ids) answer = await work(id);
  return answer;
}

/** Collects notifications that are stored in their own transaction: they would be lost if the service was killed before it. */
async function notificationsAlone(work: () => Promise<unknown>): Promise<string[]> {
  const alone: string[] = [];
  let written: string[] = [];
  const { exec, run } = vorkan.store;
  vi.spyOn(vorkan.store, "run").mockImplementation((sql, ...values) => {
    written.push(sql);
    return run.call(vorkan.store, sql, ...values);
  });
  vi.spyOn(vorkan.store, "exec").mockImplementation((sql) => {
    if (sql.startsWith("BEGIN")) written = [];
    const isTold = written.some((one) => one.includes("INTO notification "));
    if (sql === "COMMIT" && isTold && written.every((one) => /INTO "?(notification|job)"? /.test(one))) alone.push(...written);
    exec.call(vorkan.store, sql);
  });
  await work();
  vi.restoreAllMocks();
  return alone;
}

it.each(notificationDeclarations as NotificationDeclaration[])(
  "$type reaches those who may know and want to, and nobody else",
  async ({ type }) => {
    const { cause, keys } = cases[type] ?? {};
    if (!cause) throw new Error(`Add a case that shows whom "${type}" reaches`);
    const [reader, silent, stranger, causer] = [vorkan.person(keys), vorkan.person(keys), vorkan.person(), vorkan.person(["all"])];
    for (const { id: userId } of [reader, silent, stranger, causer])
      vorkan.store.insert(notificationSetting, { userId, type, state: userId !== silent.id });
    const alone = await notificationsAlone(async () => expect((await cause(causer, [reader.id, silent.id])).status).toBe(200));
    const people = [reader, silent, stranger, causer].map(({ id }) => id);
    const told = vorkan.store.find(notification, "type = ?", type).filter(({ userId }) => people.includes(userId));
    expect(told.map(({ userId }) => userId)).toEqual([reader.id]);
    expect(alone).toEqual([]);
  },
);
