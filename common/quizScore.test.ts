/*
 * Pins down how quiz answers become a score and a status. Selected options give a grade per
 * question, the grades and the verdicts on open answers give the score of the attempt, and the
 * passing grade turns that into an outcome, once right after the attempt and once after a review.
 * The small builders below keep the answers short enough to calculate each row by hand.
 */
import { expect, test } from "vitest";
import {
  gradeOfSelection,
  isGradedAutomatically,
  optionsTypeOf,
  outcomeOfAttempt,
  outcomeOfReview,
  scoreOf,
  displayedScore,
} from "./quizScore.ts";
import type { AnswerVerdict } from "./records/quizResult.ts";

/** "+" is a correct option, "-" a wrong one; selected options are in brackets. */
const options = (signs: string) =>
  [...signs.matchAll(/(\()?([+-])/g)].map(([, bracket, sign]) => ({ correct: sign === "+", selected: bracket === "(" }));

// Wrong selections cancel correct ones: three of three correct and one wrong give (3 - 1) / 3 =
// 0.6667, rounded to four digits. One correct and two wrong would be negative, but give 0.
test.each([
  ["(+)-", "single", 1],
  ["+(-)", "single", 0],
  ["+-", "single", 0],
  ["(+)(+)-", "multi", 1],
  ["(+)+-", "multi", 0.5],
  ["(+)(+)(+)(-)-", "multi", 0.6667],
  ["(+)(-)(-)+", "multi", 0],
  ["(+)(+)(-)(-)", "multi", 0],
  ["--", "no-options", 0],
])("the options %s have the type %s and the score %d", (signs, type, grade) => {
  expect([optionsTypeOf(options(signs)), gradeOfSelection(options(signs))]).toEqual([type, grade]);
});

/** An open answer. The verdict "any" means partly correct and counts half, "zero" counts like "minus". */
const open = (status: AnswerVerdict | null = null) => ({ questionType: "open", status }) as const;
/**
 * A null grade counts as 0, but the question still counts in the average.
 */
const choice = (grade: number | null) => ({ questionType: "variants", grade }) as const;

// Without rounding before the comparison, 2 / 3 would miss the passing grade 0.6667. An open
// answer without a verdict keeps the attempt "finished"; in the review it counts 0, so (1 + 0 + 1
// + 0.5) / 4 = 0.625 passes.
test.each([
  {
    name: "passing grade reached",
    answers: [choice(1), choice(0.5)],
    passGrade: 0.75,
    attempt: ["passed", 0.75],
    review: ["passed", 0.75],
  },
  { name: "passing grade missed", answers: [choice(1), choice(0)], passGrade: 0.51, attempt: ["failed", 0.5], review: ["failed", 0.5] },
  { name: "no correct answers", answers: [choice(0), choice(null)], passGrade: 0.1, attempt: ["failed", 0], review: ["failed", 0] },
  {
    name: "a passing grade rounded like the score",
    answers: [choice(1), choice(1), choice(0)],
    passGrade: 0.6667,
    attempt: ["passed", 0.6667],
    review: ["passed", 0.6667],
  },
  {
    name: "an open answer without a verdict",
    answers: [open("plus"), open(), choice(1), choice(0.5)],
    passGrade: 0.6,
    attempt: ["finished", null],
    review: ["passed", 0.625],
  },
  {
    name: "open answers only",
    answers: [open("any"), open("minus"), open("zero")],
    passGrade: 0.2,
    attempt: ["finished", null],
    review: ["failed", 0.1667],
  },
  {
    name: "no passing grade, and a reviewer who selects “failed”",
    answers: [choice(1)],
    passGrade: null,
    attempt: ["finished", null],
    review: ["failed", null],
  },
])("outcomes after the attempt and after its review: $name", ({ answers, passGrade, attempt, review }) => {
  const toPair = ({ status, grade }: { status: string; grade: number | null }) => [status, grade];
  expect(toPair(outcomeOfAttempt(passGrade, answers))).toEqual(attempt);
  // The reviewer selects "failed" in every row, so the rows expecting "passed" prove that a
  // passing grade overrides the selection.
  expect(toPair(outcomeOfReview(passGrade, answers, "failed"))).toEqual(review);
});

// A stored grade takes precedence over the answers. An open answer without a verdict or an empty
// list gives undefined instead of a misleading 0.
test.each([
  [{ status: "finished", grade: 0.4, answers: [open()] }, 0.4],
  [{ status: "finished", answers: [choice(1), choice(0)] }, 0.5],
  [{ status: "finished", answers: [choice(1), open()] }, undefined],
  [{ status: "failed", answers: [choice(1), open("any")] }, 0.75],
  [{ status: "passed", answers: [] }, undefined],
] as const)("the displayed score of %o is %s", (result, score) => expect(displayedScore(result)).toBe(score));

// A passing grade of 0 counts as none.
test("tests without a passing grade or with open questions need a reviewer", () => {
  expect([
    isGradedAutomatically(0.5, ["variants"]),
    isGradedAutomatically(0, ["variants"]),
    isGradedAutomatically(0.5, ["variants", "open"]),
  ]).toEqual([true, false, false]);
});

// Guards against 0 / 0, which would be NaN.
test("an attempt without answers has the score 0", () => expect(scoreOf([])).toBe(0));
