import type { Id } from "#common/api.ts";
import { quizAssigned, quizFinished } from "#common/notifications/quizzes.ts";
import { quiz, quizResponsible } from "#common/records/quiz.ts";
import { quizResult, type QuizResult } from "#common/records/quizResult.ts";
import { isPresent, user, type User } from "#common/records/user.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { chatSettings, notifyChat } from "../../engine/chat.ts";
import { translate } from "../../engine/messages/index.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";
import { isResponsibleFor, canGrade } from "./permissions.ts";

/** Whether and where the company's chat hears of finished tests. */
const chatKeys = { isWanted: "quizzes.discord.notifications.finishedQuiz", webhook: "quizzes.discord.webhook.url" };
export const quizSettings = chatSettings(chatKeys);

const finishedBy = {
  en: "{name} has finished the test “{test}”",
  ua: "{name}: тест «{test}» завершено",
  ru: "{name}: тест «{test}» завершен",
};

const assigned = createNotifier(quizAssigned);
const finished = createNotifier(quizFinished, ({ resultId }, { person, store }) => {
  const result = store.get(quizResult, resultId);
  return !!result && canGrade(person, result, store);
});

/** Tells employees which test they are asked to take, each with their own link. */
export const notifyAssigned = (cause: Cause, quizName: string, links: ReadonlyMap<Id, string>): void =>
  assigned.sendEach(cause, new Map([...links].map(([id, link]) => [id, { quizName, link }])));

export const broadcastTest = ({ service, tenant, page }: Cause, id: Id): void =>
  service.events.send(tenant, "quizzes:common.update", { data: { id } }, (person) => person.can("quizzes.tests.read"), page);

/** An attempt has begun, has ended, or was judged. */
export function broadcastResult(cause: Cause, kind: Resource<typeof quizResult>, id: Id): void {
  broadcastChange(cause, kind, id);
  cause.service.tell("answered", cause, { kind: "quizResult", id });
}

const nameIn = (store: Store, { userId, candidateId }: QuizResult) =>
  userId ? nameOfUser(store, userId) : candidateId ? nameOfCandidate(store, candidateId) : "";

/** Those who look after a test and are still there. */
const responsibleFor = (store: Store, quizId: Id): Id[] =>
  store
    .find(quizResponsible, "quizId = ?", quizId)
    .map(({ userId }) => userId)
    .filter((id) => isPresent(store.get(user, id)?.status));

/** Tells those who look after the test. Where nobody is left for it, all hear of answers that wait to be judged who may do that. */
function tellResponsible(cause: Cause, result: QuizResult, test: Pick<Stored<typeof quiz>, "id" | "name">): void {
  const { store } = cause.tenant;
  const responsible = responsibleFor(store, test.id);
  const told = { entityFullName: nameIn(store, result), quizName: test.name, resultId: result.id };
  if (responsible.length > 0) finished.send(cause, told, responsible);
  else if (result.status === "finished") finished.sendToAll(cause, told);
}

/** Somebody has finished a test, of which the company's chat hears too. */
export function notifyFinished(call: OpenCall, id: Id): void {
  const { store, language } = call;
  const result = store.get(quizResult, id)!;
  const test = result.quizId ? store.get(quiz, result.quizId) : undefined;
  if (!test) return;
  tellResponsible(call, result, test);
  notifyChat(call, chatKeys, () => translate(language, finishedBy, { name: nameIn(store, result), test: test.name }));
}

/** What waited for somebody who leaves is told to others where nobody else looks after the test, of each test the oldest. */
export function notifySuccessors(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const waiting = store.find(quizResult, `status = 'finished' AND ${isResponsibleFor} ORDER BY _row`, id);
  const firsts = new Map(waiting.toReversed().map((result) => [result.quizId!, result.id]));
  // by then the person has left
  store.beforeCommit(() => {
    for (const [quizId, first] of firsts) {
      const [test, result] = [store.get(quiz, quizId), store.get(quizResult, first)];
      if (test && result && responsibleFor(store, quizId).length === 0) tellResponsible(cause, result, test);
    }
  });
}
