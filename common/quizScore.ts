import type { AnswerVerdict, QuizResultStatus } from "./records/quizResult.ts";
import type { QuizQuestionType } from "./records/quizQuestion.ts";

// What answers are worth, and whether somebody has passed. The service decides by these rules, and screens show the same.

/** What a verdict on an open answer counts. Until there is one it counts nothing. */
export const verdictWeights: Record<AnswerVerdict, number> = { plus: 1, any: 0.5, minus: 0, zero: 0 };

type Option = { correct: boolean; selected: boolean };
type Answer = { questionType: QuizQuestionType; grade?: number | null; status?: AnswerVerdict | null };
type Outcome = { grade: number | null; status: QuizResultStatus };

const rounded = (share: number) => Math.round(share * 10_000 + 1e-7) / 10_000;

export type OptionsType = "multi" | "single" | "no-options";

/** How many options may be chosen follows from how many are right. */
export function optionsTypeOf(options: readonly Pick<Option, "correct">[]): OptionsType {
  const right = options.filter(({ correct }) => correct).length;
  if (right === 0) return "no-options";
  return right === 1 ? "single" : "multi";
}

/** Of several right options each counts, and each wrong pick takes one away again. */
export function gradeOfChoice(options: readonly Option[]): number {
  const right = options.filter(({ correct }) => correct).length;
  const picked = options.filter(({ selected }) => selected);
  const hits = picked.filter(({ correct }) => correct).length;
  return right > 0 ? rounded(Math.max(0, 2 * hits - picked.length) / right) : 0;
}

/** The score of an attempt, from 0 to 1. */
export function scoreOf(answers: readonly Answer[]): number {
  const points = answers.map(({ questionType, grade, status }) =>
    questionType === "open" ? (status ? verdictWeights[status] : 0) : (grade ?? 0),
  );
  return points.length > 0 ? rounded(points.reduce((sum, point) => sum + point, 0) / points.length) : 0;
}

const hasOptionsOnly = (types: readonly QuizQuestionType[]) => types.every((type) => type === "variants");

/** Whether nobody has to judge the answers: there is something to reach, and all questions have options. */
export const isGradedAutomatically = (passGrade: number | null | undefined, types: readonly QuizQuestionType[]) =>
  !!passGrade && hasOptionsOnly(types);

const judge = (grade: number, passGrade: number): Outcome => ({ grade, status: grade >= passGrade ? "passed" : "failed" });

/** What an attempt ends with. Where somebody has to judge it there is no grade yet. */
export const outcomeOfEnd = (passGrade: number | null | undefined, answers: readonly Answer[]): Outcome =>
  passGrade &&
  isGradedAutomatically(
    passGrade,
    answers.map(({ questionType }) => questionType),
  )
    ? judge(scoreOf(answers), passGrade)
    : { grade: null, status: "finished" };

/** What a review leads to. Only where nothing has to be reached does the reviewer choose. */
export const outcomeOfReview = (passGrade: number | null | undefined, answers: readonly Answer[], chosen: QuizResultStatus): Outcome =>
  passGrade ? judge(scoreOf(answers), passGrade) : { grade: null, status: chosen };

type Result = { grade?: number | null; status: QuizResultStatus; answers?: readonly Answer[] | null };

/** The score that screens show, as far as there is one: open answers may still wait for their verdict. */
export function shownScore({ grade, status, answers }: Result): number | undefined {
  if (typeof grade === "number") return grade;
  if (!answers?.length) return undefined;
  const isOpen = status === "started" || status === "finished";
  return isOpen && !hasOptionsOnly(answers.map(({ questionType }) => questionType)) ? undefined : scoreOf(answers);
}
