/*
 * Tests the rules for completing steps and for listing a step's forms or tests. Small factories
 * build partial records and cast them to the full types, so they hold just the properties that the
 * rules read. A rule that starts to read another property needs it in these factories or in the
 * rows of the tables.
 */
import { describe, expect, test } from "vitest";
import type { AssignTreadEntry, ProcessAssignEntry } from "../store.ts";
import { formsOrTestsOf, canComplete } from "./rules.ts";

const employee = "employee";
/**
 * By default the step is pending and "helper" is responsible for it, so a row names only what
 * differs. The properties are spread last and therefore replace the defaults.
 */
const step = (properties: Partial<AssignTreadEntry> = {}) =>
  ({ status: "pending", responsible: [{ user: { id: "helper" } }], ...properties }) as AssignTreadEntry;
/**
 * The process belongs to "employee". This matters for self-approval, which counts for that user
 * alone.
 */
const process = (strict = false) => ({ strict, userId: employee }) as ProcessAssignEntry;

// Each row has a title, the changes to the default step, the viewer together with the strictness,
// and the expected result. The rows with `canCompleteAny` that expect false show that the
// permission does not outrank the status: in a strict process, "unset" is not "pending", so
// `canComplete` returns before it looks at the permission.
test.each<[string, Partial<AssignTreadEntry>, { strict?: boolean; userId: string; canCompleteAny?: boolean }, boolean]>([
  ["a responsible person can complete a step", {}, { userId: "helper" }, true],
  ["the employee cannot complete a step", {}, { userId: employee }, false],
  ["the employee can complete a step with self-approval", { selfApproved: true }, { userId: employee }, true],
  ["a colleague cannot complete a step with self-approval", { selfApproved: true }, { userId: "colleague" }, false],
  ["a colleague with the permission can complete any step", {}, { userId: "colleague", canCompleteAny: true }, true],
  ["nobody can complete a step twice", { status: "success" }, { userId: "helper", canCompleteAny: true }, false],
  ["a later step can be completed if the order does not matter", { status: "unset" }, { userId: "helper" }, true],
  [
    "a later step cannot be completed in a strict process",
    { status: "unset" },
    { userId: "helper", strict: true, canCompleteAny: true },
    false,
  ],
])("%s", (_, properties, { strict, userId, canCompleteAny = false }, expected) => {
  // Rows without `strict` pass undefined, which the default parameter of `process` turns into
  // false.
  expect(canComplete(process(strict), step(properties), { id: userId, canCompleteAny })).toBe(expected);
});

// Results are matched by the id of the form or test, not by position: the only result in the first
// row belongs to the second form, "b".
describe("the list of a step's forms or tests", () => {
  test.each<[string, Partial<AssignTreadEntry>, string]>([
    [
      "contains each form with its own result, if there is one",
      {
        type: "form",
        relSurveys: [
          { surveyId: "a", link: "/a" },
          { surveyId: "b", link: null },
        ] as never,
        surveyResults: [{ surveyId: "b", reviewStatus: "inReview" }] as never,
      },
      "a:/a: b:null:inReview",
    ],
    [
      "contains the link of a started test",
      {
        type: "test",
        relQuizzes: [{ quizId: "a", link: "/a" }] as never,
        quizzesResults: [{ quizId: "a", status: "started" }] as never,
      },
      "a:/a:started",
    ],
    ["is empty for other types of steps", { type: "text", relSurveys: [{ surveyId: "a" }] as never }, ""],
  ])("%s", (_, properties, expected) => {
    // Compares the list as one string. A missing result leaves nothing after the last colon, as in
    // "a:/a:", a missing link appears as "null", and an empty list gives an empty string.
    expect(
      // "a:/a:started" is the test "a" with the link "/a" and a started result
      formsOrTestsOf(step(properties))
        .map(({ itemId, link, state = "" }) => `${itemId}:${link}:${state}`)
        .join(" "),
    ).toBe(expected);
  });
});
