import type { Id } from "#common/api.ts";
import { quizAssigned, quizFinished } from "#common/notices/quizzes.ts";
import { quiz, quizResponsible } from "#common/records/quiz.ts";
import type { quizResult, QuizResult } from "#common/records/quizResult.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { chatSettings, tellChat } from "../../engine/chat.ts";
import { say } from "../../engine/messages/index.ts";
import { noticeOf } from "../../engine/notices.ts";
import type { Resource } from "../../engine/resource.ts";
import { announce } from "../../engine/writing.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";

/** Whether and where the company's chat hears of finished tests. */
const chatKeys = { isWanted: "quizzes.discord.notifications.finishedQuiz", webhook: "quizzes.discord.webhook.url" };
export const quizSettings = chatSettings(chatKeys);

const finishedBy = {
  en: "{name} has finished the test “{test}”",
  ua: "{name}: тест «{test}» завершено",
  ru: "{name}: тест «{test}» завершен",
};

const assigned = noticeOf(quizAssigned);
const finished = noticeOf(quizFinished);

/** Tells employees which test they are asked to take, each with their own link. */
export const tellAssigned = (cause: Cause, quizName: string, links: ReadonlyMap<Id, string>): void =>
  assigned.sendEach(cause, new Map([...links].map(([id, link]) => [id, { quizName, link }])));

export const announceTest = ({ service, tenant, page }: Cause, id: Id): void =>
  service.events.send(tenant, "quizzes:common.update", { data: { id } }, (person) => person.may("quizzes.tests.read"), page);

/** An attempt has begun, has ended, or was judged. */
export function announceResult(cause: Cause, kind: Resource<typeof quizResult>, id: Id): void {
  announce(cause, kind, id);
  cause.service.tell("answered", cause, { kind: "quizResult", id });
}

/** Tells those who look after the test, and the company's chat, that somebody has finished it. */
export function tellFinished(call: OpenCall, { id, quizId, userId, candidateId }: QuizResult): void {
  const { store, language } = call;
  const test = quizId ? store.get(quiz, quizId) : undefined;
  if (!test) return;
  const name = userId ? nameOfUser(store, userId) : candidateId ? nameOfCandidate(store, candidateId) : "";
  const responsible = store.find(quizResponsible, "quizId = ?", test.id).map((one) => one.userId);
  finished.send(call, { entityFullName: name, quizName: test.name, resultId: id }, responsible);
  tellChat(call, chatKeys, () => say(language, finishedBy, { name, test: test.name }));
}
