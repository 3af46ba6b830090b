import { any, looseObject, string, type GenericSchema } from "valibot";
import type { Id } from "#common/api.ts";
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

/** Converts form values to the request. It contains all properties of every answer, since the service would clear missing ones. */
export const toBody = ({ note, status, ...reviews }: ReviewValues) => ({
  note,
  ...((status === "passed" || status === "failed") && { status }),
  answers: Object.entries(reviews).map(([id, review]) => ({ id, ...(review as AnswerReview) })),
});
