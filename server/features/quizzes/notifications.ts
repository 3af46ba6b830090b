import type { Id } from "#common/api.ts";
import { quizAssigned, quizFinished } from "#common/notifications/quizzes.ts";
import { quiz, quizResponsible } from "#common/records/quiz.ts";
import { quizResult, type QuizResult } from "#common/records/quizResult.ts";
import { isCurrentEmployee, user, type User } from "#common/records/user.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { chatSettings, notifyChat } from "../../engine/chat.ts";
import { translate } from "../../engine/messages/index.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";
import { isResponsibleSql, canGrade } from "./permissions.ts";

/** Settings for announcing finished tests in the company's chat. */
const chatKeys = { enabled: "quizzes.discord.notifications.finishedQuiz", webhook: "quizzes.discord.webhook.url" };
export const quizSettings = chatSettings(chatKeys);

const finishedBy = {
  en: "{name} has finished the test “{test}”",
  ua: "{name}: тест «{test}» завершено",
  ru: "{name}: тест «{test}» завершен",
};

const assignedNotifier = createNotifier(quizAssigned);
const finishedNotifier = createNotifier(quizFinished, ({ resultId }, { person, store }) => {
  const result = store.get(quizResult, resultId);
  return !!result && canGrade(person, result, store);
});

/** Notifies employees about a test, each with their own link. */
export const notifyAssigned = (cause: Cause, quizName: string, links: ReadonlyMap<Id, string>): void =>
  assignedNotifier.sendEach(cause, new Map([...links].map(([id, link]) => [id, { quizName, link }])));

/** Broadcasts that the links or results of a test have changed. */
export const broadcastTest = ({ service, tenant, page }: Cause, id: Id): void =>
  service.events.send(tenant, "quizzes:common.update", { data: { id } }, (person) => person.can("quizzes.tests.read"), page);

/** Broadcasts that an attempt was begun, finished or reviewed. */
export function broadcastResult(cause: Cause, kind: Resource<typeof quizResult>, id: Id): void {
  broadcastChange(cause, kind, id);
  cause.service.emit("resultChanged", cause, { kind: "quizResult", id });
}

function respondentName(store: Store, { userId, candidateId }: QuizResult): string {
  if (userId) return nameOfUser(store, userId);
  return candidateId ? nameOfCandidate(store, candidateId) : "";
}

/** Returns the people responsible for a test who still work here. */
const responsibleFor = (store: Store, quizId: Id): Id[] =>
  store
    .find(quizResponsible, "quizId = ?", quizId)
    .map(({ userId }) => userId)
    .filter((id) => isCurrentEmployee(store.get(user, id)?.status));

/** Notifies the people responsible for the test. If there are none and the result needs a review, notifies everybody who may review it. */
function notifyResponsible(cause: Cause, result: QuizResult, test: Pick<Stored<typeof quiz>, "id" | "name">): void {
  const { store } = cause.tenant;
  const responsible = responsibleFor(store, test.id);
  const data = { entityFullName: respondentName(store, result), quizName: test.name, resultId: result.id };
  const needsReview = result.status === "finished";
  if (responsible.length > 0) finishedNotifier.send(cause, data, responsible);
  else if (needsReview) finishedNotifier.sendToAll(cause, data);
}

/** Notifies about a finished test, also in the company's chat. */
export function notifyFinished(call: OpenCall, id: Id): void {
  const { store, language } = call;
  const result = store.get(quizResult, id)!;
  const test = result.quizId ? store.get(quiz, result.quizId) : undefined;
  if (!test) return;
  notifyResponsible(call, result, test);
  notifyChat(call, chatKeys, () => translate(language, finishedBy, { name: respondentName(store, result), test: test.name }));
}

/**
 * Notifies other reviewers about results that a leaving employee had to review, if nobody else is responsible for the test. They get one
 * notification per test, about its oldest result.
 */
export function notifySuccessors(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const waiting = store.find(quizResult, `status = 'finished' AND ${isResponsibleSql} ORDER BY _row`, id);
  const waitingByTest = Map.groupBy(waiting, ({ quizId }) => quizId!);
  // waits until an employee who is being deleted no longer counts as responsible
  store.beforeCommit(() => {
    for (const [quizId, [oldest]] of waitingByTest) {
      const [test, result] = [store.get(quiz, quizId), store.get(quizResult, oldest!.id)];
      if (test && result && responsibleFor(store, quizId).length === 0) notifyResponsible(cause, result, test);
    }
  });
}
