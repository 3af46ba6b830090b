import { array, looseObject, minLength, pipe } from "valibot";
import { number } from "#common/record.ts";
import { quiz, quizQuizQuestion, quizResponsible } from "#common/records/quiz.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { QuizEntry } from "../store.ts";

const textPath = "components.forms.validation";
// the form contains the pass grade in percent, the record a share between 0 and 1
const { passGrade: _, ...fields } = quiz.fields;
const { questionId: quizQuestionId } = quizQuizQuestion.fields;
const { userId: responsibleUserId } = quizResponsible.fields;

export type ResponsibleRow = { id?: string; responsibleUserId: string };
export type QuestionRow = { id?: string; quizQuestionId: string };
export const newResponsible: ResponsibleRow = { responsibleUserId: "" };
export const newQuestionRow: QuestionRow = { quizQuestionId: "" };

export const quizSchema = looseObject({
  ...recordSchema({ fields: { ...fields, passGrade: number({ min: 0, max: 100 }) } }, "quizzes").entries,
  responsible: array(recordSchema({ fields: { responsibleUserId } }, "quizzes", `${textPath}.responsible`)),
  questions: pipe(
    array(recordSchema({ fields: { quizQuestionId } }, "quizzes", `${textPath}.questions`)),
    minLength(1, `quizzes:${textPath}.questions.required`),
  ),
});

/** Rounds a number. The addend compensates for halves that floating point represents slightly too low, such as 1.005. */
const rounded = (value: number, digits: number) => Math.round(value * 10 ** digits + 1e-7) / 10 ** digits;

/** Converts a share between 0 and 1 to a percentage. */
export const percentOf = (share: number) => rounded(share * 100, 2);

type Ordered = { ordering: number | null };
const ascending = (a: Ordered, b: Ordered) => (a.ordering ?? 0) - (b.ordering ?? 0);

/** Converts the pass grade and the lists of a test to form values. Rows of a copy have no ids. */
export function rowsOf({ passGrade, responsible, questions }: QuizEntry, { isCopy }: { isCopy: boolean }) {
  const withId = (id: string) => (isCopy ? {} : { id });
  return {
    passGrade: typeof passGrade === "number" ? percentOf(passGrade) : "",
    responsible: (responsible ?? [])
      .toSorted(ascending)
      .flatMap(({ id, user }): ResponsibleRow[] => (user ? [{ ...withId(id), responsibleUserId: user.id }] : [])),
    questions: (questions ?? [])
      .toSorted(ascending)
      .flatMap(({ id, question }): QuestionRow[] => (question ? [{ ...withId(id), quizQuestionId: question.id }] : [])),
  };
}

const withOrdering = (rows: unknown) => (rows as object[] | undefined)?.map((row, ordering) => ({ ...row, ordering }));

/** Converts form values to the request. A pass grade of 0 means that none is required, and an empty time means no limit. */
export function toBody({ passGrade, time, responsible, questions, ...values }: Record<string, unknown>) {
  return {
    ...values,
    ...(passGrade !== undefined && { passGrade: passGrade ? rounded(Number(passGrade) / 100, 4) : null }),
    ...(time !== undefined && { time: time ?? 0 }),
    ...(responsible !== undefined && { responsible: withOrdering(responsible) }),
    ...(questions !== undefined && { questions: withOrdering(questions) }),
  };
}
