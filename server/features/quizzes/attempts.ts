import { randomUUID } from "node:crypto";
import { isDeepStrictEqual } from "node:util";
import type { Id } from "#common/api.ts";
import { gradeOfSelection, optionsTypeOf, outcomeOfAttempt } from "#common/quizScore.ts";
import { declareRecord, link, text } from "#common/record.ts";
import { quiz, quizQuizQuestion } from "#common/records/quiz.ts";
import { quizQuestion, quizQuestionOption } from "#common/records/quizQuestion.ts";
import {
  quizAnswer,
  quizAnswerOption,
  quizResult,
  type QuizAnswer,
  type QuizAnswerOption,
  type QuizResult,
} from "#common/records/quizResult.ts";
import { token, type Token } from "#common/records/token.ts";
import { shuffled } from "#common/shuffled.ts";
import { textOf } from "#common/values.ts";
import { publicRoute, type OpenCall } from "../../engine/call.ts";
import { readField } from "../../engine/data/change.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { invalidFields, notFound, HttpError } from "../../engine/httpError.ts";
import { generateToken, hashToken } from "../../engine/sessions.ts";
import { findToken } from "../../engine/tokens.ts";
import { broadcastRecipients, isOpen, recipientsOf } from "../tokens/public.ts";
import { findUnavailableReason } from "./links.ts";
import { broadcastResult, broadcastTest, notifyFinished } from "./notifications.ts";
import { results } from "./results.ts";

// People take a test by a link, without signing in. Responses never reveal which options are correct.

/** Attempt at a test, with the hashes of its link and of the signature with which answers are sent. No response includes it. */
const quizAttempt = declareRecord("quizAttempt", {
  resultId: link("quizResult", { required: true }),
  tokenId: link("token"),
  link: text({ required: true }),
  signature: text({ required: true }),
});
export const attemptKind: Kind = {
  record: quizAttempt,
  read: () => false,
  visible: () => ({ sql: "false", values: [] }),
  indexes: [["link"], ["signature"]],
};

const linkClosed = {
  en: "This test can no longer be taken by this link",
  ua: "За цим посиланням тест уже не можна пройти",
  ru: "По этой ссылке тест уже нельзя пройти",
};
const closedError = () => new HttpError(400, linkClosed);

const findAttempt = (store: Store, property: "link" | "signature", secret: string) =>
  store.find(quizAttempt, `${property} = ?`, hashToken(secret))[0];

/** Returns the test that a link opens. A used link responds differently from one that never existed. */
function openTest({ store, params, now }: OpenCall): { accessToken: Token; test: Stored<typeof quiz> } {
  const accessToken = findToken(store, "quizzesExternalAccess", params.token!, now);
  if (!accessToken) throw findAttempt(store, "link", params.token!) ? closedError() : notFound();
  const test = store.get(quiz, accessToken.quizId!)!;
  if (findUnavailableReason(store, test) || !isOpen(store, accessToken)) throw closedError();
  return { accessToken, test };
}

function showTest(call: OpenCall) {
  const { name, description, time, backtrack } = openTest(call).test;
  return { data: { name, description, time, backtrack } };
}

/** Copies the questions, so that later changes do not affect attempts that have begun. */
export function copyQuestions(store: Store, resultId: Id, quizId: Id): void {
  const entries = store.find(quizQuizQuestion, "quizId = ? ORDER BY ordering, _row", quizId);
  for (const [questionOrdering, { questionId }] of entries.entries()) {
    const { name, text: questionText, type } = store.get(quizQuestion, questionId)!;
    const answerId = store.insert(quizAnswer, {
      resultId,
      questionId,
      questionName: name,
      questionText,
      questionType: type,
      questionOrdering,
      grade: type === "variants" ? 0 : null,
    });
    copyOptions(store, questionId, answerId);
  }
}

/** Copies the options of a question in a single statement, since a test may have thousands and other requests wait meanwhile. */
function copyOptions(store: Store, questionId: Id, answerId: Id): void {
  const options = store.find(quizQuestionOption, "questionId = ? ORDER BY ordering, _row", questionId);
  const now = store.now().toISOString();
  store.run(
    `INSERT INTO quizAnswerOption (id, answerId, label, correct, ordering, selected, createdAt, updatedAt)
     SELECT value ->> 0, ?, value ->> 1, value ->> 2, value ->> 3, false, ?, ? FROM json_each(?)`,
    answerId,
    now,
    now,
    JSON.stringify(options.map(({ label, correct, ordering }) => [randomUUID(), label, correct, ordering])),
  );
}

const optionsOf = (store: Store, answer: Id): QuizAnswerOption[] =>
  store.find(quizAnswerOption, "answerId = ? ORDER BY ordering, _row", answer);

/** Returns a question as the person sees it, from the copy in the attempt. */
function visibleQuestion(store: Store, { id, questionId, questionType, questionText }: QuizAnswer) {
  const options = optionsOf(store, id);
  const tags = store.all<{ name: string }>(
    `SELECT name FROM tag WHERE id IN (SELECT linked FROM ${linkRows(quizQuestion, "tags")} WHERE owner = ?)`,
    questionId,
  );
  const shuffle = !!questionId && store.get(quizQuestion, questionId)!.shuffle;
  // pages shuffle them too, but the author's order often starts with the correct option
  const sorted = shuffle ? shuffled(options) : options;
  return {
    id,
    type: questionType,
    optionsType: optionsTypeOf(options),
    shuffle,
    text: questionText,
    tags: tags.map(({ name }) => ({ name })),
    options: sorted.map((option, ordering) => ({ id: option.id, label: option.label, ordering, answerOptionId: option.id })),
  };
}

/** Creates the result of an attempt. If the person starts the test again, possibly on another device, clears the earlier result. */
function createOrClearResult(call: OpenCall, { token: secret, ...accessToken }: Token): Id {
  const { service, store, now } = call;
  const existingId = findAttempt(store, "link", secret)?.resultId;
  const { quizId, userId, candidateId, assignedById, createdAt: assignedAt } = accessToken;
  if (!existingId) {
    const id = store.insert(quizResult, { quizId, userId, candidateId, assignedById, assignedAt });
    service.emit("resultChanged", call, { kind: "quizResult", id, tokenId: accessToken.id });
    return id;
  }
  store.run("DELETE FROM quizAnswerOption WHERE answerId IN (SELECT id FROM quizAnswer WHERE resultId = ?)", existingId);
  for (const { id } of store.find(quizAnswer, "resultId = ?", existingId)) store.remove(quizAnswer, id);
  store.run("DELETE FROM quizAttempt WHERE resultId = ?", existingId);
  store.update(quizResult, existingId, { createdAt: now.toISOString() });
  return existingId;
}

function start(call: OpenCall) {
  const { store } = call;
  return store.transaction(() => {
    const { accessToken, test } = openTest(call);
    const resultId = createOrClearResult(call, accessToken);
    copyQuestions(store, resultId, test.id);
    const signature = generateToken();
    store.insert(quizAttempt, { resultId, tokenId: accessToken.id, link: hashToken(accessToken.token), signature: hashToken(signature) });
    broadcastResult(call, results.kind, resultId);
    const answers = store.find(quizAnswer, "resultId = ? ORDER BY questionOrdering", resultId);
    const data = answers.map((answer) => ({ ordering: answer.questionOrdering, question: visibleQuestion(store, answer) }));
    return { data, meta: { token: signature } };
  });
}

/** Stores the answer to a question in place of an earlier one. */
function storeAnswer(store: Store, answer: QuizAnswer, body: OpenCall["body"]): void {
  if (answer.questionType === "open") {
    store.update(quizAnswer, answer.id, { text: readField("text", quizAnswer.fields.text, body.text) });
    return;
  }
  const options = optionsOf(store, answer.id);
  const selectedIds = Array.isArray(body.options) ? new Set<unknown>(body.options) : new Set();
  const existingIds = new Set<unknown>(options.map(({ id }) => id));
  if (![...selectedIds].every((id) => existingIds.has(id))) throw invalidFields({ options: "unknown" });
  if (selectedIds.size > 1 && optionsTypeOf(options) !== "multi") throw invalidFields({ options: "choice" });
  const updated = options.map((option) => ({ ...option, selected: selectedIds.has(option.id) }));
  for (const { id, selected } of updated) store.update(quizAnswerOption, id, { selected });
  store.update(quizAnswer, answer.id, { grade: gradeOfSelection(updated) });
}

/** Returns the score if it was calculated automatically, but not if a reviewer gives it or has changed it. */
function visibleScore({ status, grade, reviewerId }: Pick<QuizResult, "status" | "grade"> & { reviewerId?: Id | null }) {
  const needsReview = status === "finished";
  return needsReview || reviewerId ? { showMessage: false, grade: null } : { showMessage: true, grade };
}

/** Finishes the attempt and removes its link. */
function finish(call: OpenCall, result: QuizResult, tokenId: Id | null) {
  const { store, now } = call;
  const passGrade = result.quizId ? store.get(quiz, result.quizId)!.passGrade : null;
  const outcome = outcomeOfAttempt(passGrade, store.find(quizAnswer, "resultId = ?", result.id));
  store.update(quizResult, result.id, { ...outcome, endedAt: now.toISOString() });
  if (tokenId) store.remove(token, tokenId);
  notifyFinished(call, result.id);
  broadcastResult(call, results.kind, result.id);
  if (result.quizId) broadcastTest(call, result.quizId);
  broadcastRecipients(call, recipientsOf(result));
  return visibleScore(outcome);
}

/** Checks whether an answer is already stored. */
function isStored(store: Store, answer: QuizAnswer, { text: typed, options = [] }: OpenCall["body"]): boolean {
  // the client's length limit can cut an emoji in half, of which the database stores a replacement character
  if (answer.questionType === "open") return textOf(typed).toWellFormed() === (answer.text ?? "");
  const selectedIds = optionsOf(store, answer.id).flatMap(({ id, selected }) => (selected ? [id] : []));
  return Array.isArray(options) && isDeepStrictEqual(options.toSorted(), selectedIds.toSorted());
}

function receiveAnswer(call: OpenCall) {
  const { store, params, body } = call;
  return store.transaction(() => {
    const attempt = findAttempt(store, "signature", params.token!);
    if (!attempt) throw notFound();
    const result = store.get(quizResult, attempt.resultId)!;
    const answer = store.find(quizAnswer, "id = ? AND resultId = ?", textOf(body.questionId), result.id)[0];
    if (!answer) throw invalidFields({ questionId: "unknown" });
    const hasEnded = result.status !== "started";
    if (hasEnded) {
      // the client repeats the last answer if it received no response
      const isRepeated = body.finish === true && isStored(store, answer, body);
      if (!isRepeated) throw closedError();
      return { data: visibleScore(result) };
    }
    const hasOpenLink = attempt.tokenId !== null && isOpen(store, { id: attempt.tokenId });
    if (!hasOpenLink) throw closedError();
    storeAnswer(store, answer, body);
    return { data: body.finish === true ? finish(call, result, attempt.tokenId) : {} };
  });
}

export const attemptRoutes = [
  publicRoute("GET", "/quizzes/external/:token", showTest),
  publicRoute("POST", "/quizzes/external/:token", start),
  { ...publicRoute("PATCH", "/quizzes/external/:token", receiveAnswer), allowsLargeBody: true },
];
