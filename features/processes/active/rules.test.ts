import { describe, expect, test } from "vitest";
import type { AssignTreadEntry, ProcessAssignEntry } from "../store.ts";
import { materialOf, canComplete } from "./rules.ts";

const employee = "employee";
const step = (more: Partial<AssignTreadEntry> = {}) =>
  ({ status: "pending", responsible: [{ user: { id: "helper" } }], ...more }) as AssignTreadEntry;
const process = (strict = false) => ({ strict, userId: employee }) as ProcessAssignEntry;

test.each<[string, Partial<AssignTreadEntry>, { strict?: boolean; who: string; key?: boolean }, boolean]>([
  ["whoever answers for it", {}, { who: "helper" }, true],
  ["the employee, whose it is not", {}, { who: employee }, false],
  ["the employee, who may", { selfApproved: true }, { who: employee }, true],
  ["a colleague, what the employee may", { selfApproved: true }, { who: "colleague" }, false],
  ["a colleague with the key", {}, { who: "colleague", key: true }, true],
  ["what is done", { status: "success" }, { who: "helper", key: true }, false],
  ["what has not begun, in any order", { status: "unset" }, { who: "helper" }, true],
  ["what has not had its turn", { status: "unset" }, { who: "helper", strict: true, key: true }, false],
])("offers to complete: %s", (_, more, { strict, who, key = false }, expected) => {
  expect(canComplete(process(strict), step(more), { id: who, canCompleteAny: key })).toBe(expected);
});

describe("the forms and tests of a step", () => {
  test.each<[string, Partial<AssignTreadEntry>, string]>([
    [
      "each with its own result, in whatever order they were answered",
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
      "a test that has begun keeps its link",
      {
        type: "test",
        relQuizzes: [{ quizId: "a", link: "/a" }] as never,
        quizzesResults: [{ quizId: "a", status: "started" }] as never,
      },
      "a:/a:started",
    ],
    ["none where a step asks for something else", { type: "text", relSurveys: [{ surveyId: "a" }] as never }, ""],
  ])("%s", (_, more, expected) => {
    expect(
      materialOf(step(more))
        .map(({ itemId, link, state = "" }) => `${itemId}:${link}:${state}`)
        .join(" "),
    ).toBe(expected);
  });
});
