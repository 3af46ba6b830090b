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
import { broadcastResult } from "./notifications.ts";

const unfinished = {
  en: "The test has not been completed yet",
  ua: "Тест ще не завершено",
  ru: "Тест еще не завершен",
};

/** Stores the comment on an answer, and the verdict on an open one. An omitted comment is cleared, an omitted verdict stays unchanged. */
function reviewAnswer({ store, person }: Call, answer: QuizAnswer, sent: Row): void {
  const comment = readField("comment", quizAnswer.fields.comment, sent.comment);
  const sentVerdict = answer.questionType === "open" ? readField("status", quizAnswer.fields.status, sent.status) : null;
  const verdict = sentVerdict || answer.status;
  const reviewerId = verdict === answer.status ? answer.reviewerId : person.id;
  store.update(quizAnswer, answer.id, { comment, status: verdict, reviewerId });
}

/** Returns the status chosen by the reviewer; other values leave it unchanged. */
const selectedStatus = (sent: unknown, { status }: QuizResult) => (sent === "passed" || sent === "failed" ? sent : status);

/** Stores a reviewer's verdicts, comments and note, and calculates the result. Other properties of the request are ignored. */
export function review(call: Call, kind: Resource<typeof quizResult>) {
  const { body, store, person } = call;
  // as for other records, a request without any property that can be changed is rejected
  const hasReview = ["note", "answers", "status"].some((property) => body[property] !== undefined);
  if (!hasReview) throw forbidden();
  const id = store.transaction(() => {
    const result = permitted(call, kind);
    checkVersion(call, result);
    if (result.status === "started") throw unprocessable(unfinished);
    const note = body.note === undefined ? result.note : readField("note", quizResult.fields.note, body.note);
    const sent = body.answers ?? [];
    if (!Array.isArray(sent)) throw invalidFields({ answers: "list" });
    const loadAnswers = () => store.find(quizAnswer, "resultId = ?", result.id);
    const remaining = new Map<unknown, QuizAnswer>(loadAnswers().map((answer) => [answer.id, answer]));
    attributeErrorsTo("answers", () => {
      for (const row of sent.map(rowOf)) {
        const answer = remaining.get(row.id);
        if (!answer) throw invalidFields({ id: "unknown" });
        // each answer can be reviewed once per request
        remaining.delete(answer.id);
        reviewAnswer(call, answer, row);
      }
    });
    const passGrade = result.quizId ? store.get(quiz, result.quizId)?.passGrade : null;
    const outcome = outcomeOfReview(passGrade, loadAnswers(), selectedStatus(body.status, result));
    store.update(quizResult, result.id, { ...outcome, note, reviewerId: person.id });
    return result.id;
  });
  broadcastResult(call, kind, id);
  return changeResponse(call, kind, id);
}
