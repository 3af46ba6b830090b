import { expect, test } from "vitest";
import { gradeOfChoice, isGradedAutomatically, optionsTypeOf, outcomeOfEnd, outcomeOfReview, scoreOf, shownScore } from "./quizScore.ts";
import type { AnswerVerdict } from "./records/quizResult.ts";

/** "+" is a correct option, "-" a wrong one; selected options are in brackets. */
const options = (signs: string) =>
  [...signs.matchAll(/(\()?([+-])/g)].map(([, bracket, sign]) => ({ correct: sign === "+", selected: bracket === "(" }));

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
])("%s is a question of the type %s and worth %d", (signs, type, grade) => {
  expect([optionsTypeOf(options(signs)), gradeOfChoice(options(signs))]).toEqual([type, grade]);
});

const open = (status: AnswerVerdict | null = null) => ({ questionType: "open", status }) as const;
const chosen = (grade: number | null) => ({ questionType: "variants", grade }) as const;

test.each([
  { name: "options alone pass", answers: [chosen(1), chosen(0.5)], passGrade: 0.75, end: ["passed", 0.75], review: ["passed", 0.75] },
  { name: "options alone fail", answers: [chosen(1), chosen(0)], passGrade: 0.51, end: ["failed", 0.5], review: ["failed", 0.5] },
  { name: "nothing was right", answers: [chosen(0), chosen(null)], passGrade: 0.1, end: ["failed", 0], review: ["failed", 0] },
  { name: "thirds", answers: [chosen(1), chosen(1), chosen(0)], passGrade: 0.6667, end: ["passed", 0.6667], review: ["passed", 0.6667] },
  {
    name: "open answers wait for somebody",
    answers: [open("plus"), open(), chosen(1), chosen(0.5)],
    passGrade: 0.6,
    end: ["finished", null],
    review: ["passed", 0.625],
  },
  {
    name: "verdicts count",
    answers: [open("any"), open("minus"), open("zero")],
    passGrade: 0.2,
    end: ["finished", null],
    review: ["failed", 0.1667],
  },
  { name: "nothing has to be reached", answers: [chosen(1)], passGrade: null, end: ["finished", null], review: ["failed", null] },
])("$name", ({ answers, passGrade, end, review }) => {
  const told = ({ status, grade }: { status: string; grade: number | null }) => [status, grade];
  expect(told(outcomeOfEnd(passGrade, answers))).toEqual(end);
  expect(told(outcomeOfReview(passGrade, answers, "failed"))).toEqual(review);
});

test.each([
  [{ status: "finished", grade: 0.4, answers: [open()] }, 0.4],
  [{ status: "finished", answers: [chosen(1), chosen(0)] }, 0.5],
  [{ status: "finished", answers: [chosen(1), open()] }, undefined],
  [{ status: "failed", answers: [chosen(1), open("any")] }, 0.75],
  [{ status: "passed", answers: [] }, undefined],
] as const)("a page shows of %o the score %s", (result, score) => expect(shownScore(result)).toBe(score));

test("a test without anything to reach needs somebody to judge it, and so does one with open questions", () => {
  expect([
    isGradedAutomatically(0.5, ["variants"]),
    isGradedAutomatically(0, ["variants"]),
    isGradedAutomatically(0.5, ["variants", "open"]),
  ]).toEqual([true, false, false]);
  expect(scoreOf([])).toBe(0);
});
