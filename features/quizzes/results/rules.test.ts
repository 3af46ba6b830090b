/*
 * Checks the request body built from a review: the outcome, the comments and who is named as
 * reviewer. Each case changes one verdict and varies the pass grade and the selected status.
 */
import { expect, test } from "vitest";
import type { ResultEntry } from "../store.ts";
import { reviewOf, toBody } from "./rules.ts";

/**
 * After "open" is changed to "plus", two of the three answers earn a full point and "unclear"
 * earns none, so the score is 2 / 3, rounded to 0.6667.
 */
const answers = [
  { id: "open", questionType: "open", status: "minus", reviewerId: "bob", comment: null },
  { id: "unclear", questionType: "open", status: null, reviewerId: null, comment: null },
  { id: "choice", questionType: "variants", grade: 1, status: null, reviewerId: null, comment: null },
];
const resultWith = (passGrade: number | null) =>
  ({ status: "finished", note: null, quiz: { passGrade }, answers }) as unknown as ResultEntry;

test.each([
  ["the score decides", 0.5, "finished", { grade: 0.6667, status: "passed" }],
  ["the score is too low, whatever the reviewer selected before", 0.7, "passed", { grade: 0.6667, status: "failed" }],
  ["the reviewer decides without a pass grade", null, "passed", { status: "passed" }],
  ["the reviewer has not decided", null, "finished", {}],
])("a review is sent with its outcome: %s", (_, passGrade, status, outcome) => {
  const result = resultWith(passGrade);
  // Only "open" gets another verdict, so "ada" replaces "bob" there while the other reviewers stay
  // null.
  const values = { ...reviewOf(result), status, open: { status: "plus", comment: "Good" } } as ReturnType<typeof reviewOf>;
  expect(toBody(values, result, "ada")).toEqual({
    note: "",
    ...outcome,
    answers: [
      { id: "open", comment: "Good", status: "plus", reviewer_id: "ada" },
      { id: "unclear", comment: "", reviewer_id: null },
      { id: "choice", comment: "", reviewer_id: null },
    ],
  });
});
