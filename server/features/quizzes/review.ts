import type { Id } from "#common/api.ts";
import { outcomeOfReview } from "#common/quizScore.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizAnswer, quizResult, type QuizAnswer, type QuizResult } from "#common/records/quizResult.ts";
import type { Call } from "../../engine/call.ts";
import { readField } from "../../engine/data/change.ts";
import type { Row } from "../../engine/data/table.ts";
import { changeResponse } from "../../engine/records.ts";
import { unprocessable, forbidden, invalidFields, attributeErrorsTo } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { rowOf } from "../../engine/rows.ts";
import { checkVersion, permitted } from "../../engine/writing.ts";
import { broadcastResult } from "./news.ts";

const unfinished = {
  en: "The test has not been completed yet",
  ua: "Тест ще не завершено",
  ru: "Тест еще не завершен",
};

/** Stores the verdict on an open answer. Verdicts can be changed but not removed. Fields that a form omits are cleared. */
function reviewAnswer({ store, person }: Call, waiting: Map<Id, QuizAnswer>, sent: Row): void {
  const answer = waiting.get(String(sent.id));
  // each answer can occur once
  if (!answer || !waiting.delete(answer.id)) throw invalidFields({ id: "unknown" });
  const comment = readField("comment", quizAnswer.fields.comment, sent.comment);
  const verdict = (answer.questionType === "open" && readField("status", quizAnswer.fields.status, sent.status)) || answer.status;
  const reviewerId = verdict === answer.status ? answer.reviewerId : person.id;
  store.update(quizAnswer, answer.id, { comment, status: verdict, reviewerId });
}

/** Returns the status chosen by the reviewer; other values leave it unchanged. */
const selectedStatus = (sent: unknown, { status }: QuizResult) => (sent === "passed" || sent === "failed" ? sent : status);

/** Stores a reviewer's verdicts and calculates the result. Anything else that a form sends about it is ignored. */
export function review(call: Call, kind: Resource<typeof quizResult>) {
  const { body, store, person } = call;
  if (!["note", "answers", "status"].some((property) => body[property] !== undefined)) throw forbidden();
  const id = store.transaction(() => {
    const result = permitted(call, kind);
    checkVersion(call, result);
    if (result.status === "started") throw unprocessable(unfinished);
    const note = body.note === undefined ? result.note : readField("note", quizResult.fields.note, body.note);
    const sent = body.answers ?? [];
    if (!Array.isArray(sent)) throw invalidFields({ answers: "list" });
    const answers = () => store.find(quizAnswer, "resultId = ?", result.id);
    const waiting = new Map(answers().map((answer) => [answer.id, answer]));
    attributeErrorsTo("answers", () => sent.forEach((entry) => reviewAnswer(call, waiting, rowOf(entry))));
    const passGrade = result.quizId ? store.get(quiz, result.quizId)?.passGrade : null;
    const outcome = outcomeOfReview(passGrade, answers(), selectedStatus(body.status, result));
    store.update(quizResult, result.id, { ...outcome, note, reviewerId: person.id });
    return result.id;
  });
  broadcastResult(call, kind, id);
  return changeResponse(call, kind, id);
}
