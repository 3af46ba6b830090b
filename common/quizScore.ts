import type { AnswerVerdict, QuizResultStatus } from "./records/quizResult.ts";
import type { QuizQuestionType } from "./records/quizQuestion.ts";

// Scores of answers and tests, stored as `grade`. Service and client share the rules.

/** Score of each verdict on an open answer: "any" means partly correct, "zero" counts like "minus". Without a verdict, it is 0. */
export const verdictWeights: Record<AnswerVerdict, number> = { plus: 1, any: 0.5, minus: 0, zero: 0 };

type Option = { correct: boolean; selected: boolean };
type Answer = { questionType: QuizQuestionType; grade?: number | null; status?: AnswerVerdict | null };
type Outcome = { grade: number | null; status: QuizResultStatus };

/** Rounds to four decimals. The addend compensates for halves that floating point represents slightly too low. */
const round = (share: number) => Math.round(share * 10_000 + 1e-7) / 10_000;

export type OptionsType = "multi" | "single" | "no-options";

/** Returns whether one or several options can be selected, by the number of correct ones. */
export function optionsTypeOf(options: readonly Pick<Option, "correct">[]): OptionsType {
  const correctCount = options.filter(({ correct }) => correct).length;
  if (correctCount === 0) return "no-options";
  return correctCount === 1 ? "single" : "multi";
}

/** Returns the score of a choice: an equal share per correct option, minus one share per wrong selection. */
export function gradeOfSelection(options: readonly Option[]): number {
  const correctCount = options.filter(({ correct }) => correct).length;
  const selectedOptions = options.filter(({ selected }) => selected);
  const correctSelections = selectedOptions.filter(({ correct }) => correct).length;
  const wrongSelections = selectedOptions.length - correctSelections;
  return correctCount > 0 ? round(Math.max(0, correctSelections - wrongSelections) / correctCount) : 0;
}

function pointsOf({ questionType, grade, status }: Answer): number {
  if (questionType !== "open") return grade ?? 0;
  return status ? verdictWeights[status] : 0;
}

/** Returns the score of an attempt, from 0 to 1. */
export function scoreOf(answers: readonly Answer[]): number {
  const total = answers.reduce((sum, answer) => sum + pointsOf(answer), 0);
  return answers.length > 0 ? round(total / answers.length) : 0;
}

const hasOptionsOnly = (types: readonly QuizQuestionType[]) => types.every((type) => type === "variants");
const typesOf = (answers: readonly Answer[]) => answers.map(({ questionType }) => questionType);

/** Checks whether a test needs no reviewer: it has a passing grade, and all questions have options. */
export const isGradedAutomatically = (passGrade: number | null | undefined, types: readonly QuizQuestionType[]) =>
  !!passGrade && hasOptionsOnly(types);

const judge = (grade: number, passGrade: number): Outcome => ({ grade, status: grade >= passGrade ? "passed" : "failed" });

/** Returns score and status after an attempt. Attempts that need a review have no score yet. */
export const outcomeOfAttempt = (passGrade: number | null | undefined, answers: readonly Answer[]): Outcome =>
  passGrade && isGradedAutomatically(passGrade, typesOf(answers))
    ? judge(scoreOf(answers), passGrade)
    : { grade: null, status: "finished" };

/** Returns score and status after a review. The reviewer selects the status only if the test has no passing grade. */
export const outcomeOfReview = (
  passGrade: number | null | undefined,
  answers: readonly Answer[],
  selectedStatus: QuizResultStatus,
): Outcome => (passGrade ? judge(scoreOf(answers), passGrade) : { grade: null, status: selectedStatus });

type Result = { grade?: number | null; status: QuizResultStatus; answers?: readonly Answer[] | null };

/** Returns the score to display, if there is one: attempts with open answers have none until they are reviewed. */
export function displayedScore({ grade, status, answers }: Result): number | undefined {
  if (typeof grade === "number") return grade;
  if (!answers?.length) return undefined;
  const isUnreviewed = status === "started" || status === "finished";
  const needsReview = isUnreviewed && !hasOptionsOnly(typesOf(answers));
  return needsReview ? undefined : scoreOf(answers);
}
