import { any, looseObject, string, type GenericSchema } from "valibot";
import type { Id } from "#common/api.ts";
import { outcomeOfReview } from "#common/quizScore.ts";
import { quizAnswer, quizResult, type AnswerVerdict, type QuizResultStatus } from "#common/records/quizResult.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { ResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<ResultEntry["answers"]>[number];

/** Returns the answers in the order of the test, or undefined if they are not loaded. */
export const answersOf = ({ answers }: Pick<ResultEntry, "answers">) =>
  answers?.toSorted((a, b) => (a.questionOrdering ?? 0) - (b.questionOrdering ?? 0));

/** Review of a single answer. */
export type AnswerReview = { status: AnswerVerdict | null; comment: string };
/** Form values of a review. Each answer has its own property, named by its id, so that two reviewers can edit different answers. */
export type ReviewValues = { note: string; status: QuizResultStatus; [answer: Id]: AnswerReview | string };

export const reviewOf = (result: ResultEntry): ReviewValues => ({
  ...Object.fromEntries((result.answers ?? []).map(({ id, status, comment }) => [id, { status, comment: comment ?? "" }])),
  note: result.note ?? "",
  status: result.status,
});

const namespace = "quizzes.results";
const { note } = quizResult.fields;
const { comment } = quizAnswer.fields;

/** Returns the schema for notes and comments. Verdicts are optional, so that an incomplete review can be saved. */
export const reviewSchemaFor = ({ answers }: Pick<ResultEntry, "answers">) =>
  looseObject({
    ...recordSchema({ fields: { note } }, namespace).entries,
    status: string(),
    ...Object.fromEntries(
      (answers ?? []).map(({ id }) => [id, looseObject({ status: any(), ...recordSchema({ fields: { comment } }, namespace).entries })]),
    ),
  }) as unknown as GenericSchema<any, ReviewValues>;

/** Returns the answers with their verdicts in the form. */
export const withVerdicts = (answers: ResultEntry["answers"], values: ReviewValues) =>
  (answers ?? []).map((answer) => ({ ...answer, status: (values[answer.id] as AnswerReview | undefined)?.status ?? null }));

/** Converts form values to the request. It contains all answers, and names the user as the reviewer of those with another verdict. */
export function toBody(values: ReviewValues, { answers, quiz }: Pick<ResultEntry, "answers" | "quiz">, reviewerId: Id | null) {
  const reviewed = withVerdicts(answers, values);
  const { grade, status } = outcomeOfReview(quiz?.passGrade, reviewed, values.status);
  return {
    note: values.note,
    ...(grade !== null && { grade }),
    ...((status === "passed" || status === "failed") && { status }),
    answers: reviewed.map(({ id, status: verdict, reviewerId: previousReviewerId }, index) => ({
      id,
      comment: (values[id] as AnswerReview).comment,
      ...(verdict && { status: verdict }),
      reviewer_id: verdict && verdict !== answers![index]!.status ? reviewerId : previousReviewerId,
    })),
  };
}
