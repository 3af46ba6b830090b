import { any, looseObject, string, type GenericSchema } from "valibot";
import type { Id } from "#common/api.ts";
import { quizAnswer, quizResult, type AnswerVerdict, type QuizResultStatus } from "#common/records/quizResult.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { ResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<ResultEntry["answers"]>[number];

/** All answers in the order of the test, once they have come. */
export const answersOf = ({ answers }: Pick<ResultEntry, "answers">) =>
  answers?.toSorted((a, b) => (a.questionOrdering ?? 0) - (b.questionOrdering ?? 0));

/** What the reviewer says of one answer. */
export type Judgement = { status: AnswerVerdict | null; comment: string };
/** The form holds one for each answer, under its id, so that two reviewers can judge different ones. */
export type ReviewValues = { note: string; status: QuizResultStatus; [answer: Id]: Judgement | string };

export const reviewOf = (result: ResultEntry): ReviewValues => ({
  ...Object.fromEntries((result.answers ?? []).map(({ id, status, comment }) => [id, { status, comment: comment ?? "" }])),
  note: result.note ?? "",
  status: result.status,
});

const words = "quizzes.results";
const { note } = quizResult.fields;
const { comment } = quizAnswer.fields;

/** Limits of what is typed; verdicts may still be missing. */
export const reviewSchemaFor = ({ answers }: Pick<ResultEntry, "answers">) =>
  looseObject({
    ...recordSchema({ fields: { note } }, words).entries,
    status: string(),
    ...Object.fromEntries(
      (answers ?? []).map(({ id }) => [id, looseObject({ status: any(), ...recordSchema({ fields: { comment } }, words).entries })]),
    ),
  }) as unknown as GenericSchema<any, ReviewValues>;

/** All answers go along: what an entry leaves out is empty. */
export const toBody = ({ note, status, ...judgements }: ReviewValues) => ({
  note,
  ...((status === "passed" || status === "failed") && { status }),
  answers: Object.entries(judgements).map(([id, judgement]) => ({ id, ...(judgement as Judgement) })),
});
