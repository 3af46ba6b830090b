import { describe, expect, test } from "vitest";
import type { AssignTreadEntry, ProcessAssignEntry } from "../store.ts";
import { materialOf, canComplete } from "./rules.ts";

const employee = "employee";
const step = (properties: Partial<AssignTreadEntry> = {}) =>
  ({ status: "pending", responsible: [{ user: { id: "helper" } }], ...properties }) as AssignTreadEntry;
const process = (strict = false) => ({ strict, userId: employee }) as ProcessAssignEntry;

test.each<[string, Partial<AssignTreadEntry>, { strict?: boolean; userId: string; canCompleteAny?: boolean }, boolean]>([
  ["a responsible person", {}, { userId: "helper" }, true],
  ["not the employee", {}, { userId: employee }, false],
  ["the employee with self-approval", { selfApproved: true }, { userId: employee }, true],
  ["not a colleague with self-approval", { selfApproved: true }, { userId: "colleague" }, false],
  ["a colleague with the permission", {}, { userId: "colleague", canCompleteAny: true }, true],
  ["not a completed step", { status: "success" }, { userId: "helper", canCompleteAny: true }, false],
  ["a step that has not started, in any order", { status: "unset" }, { userId: "helper" }, true],
  ["not a later step, in strict order", { status: "unset" }, { userId: "helper", strict: true, canCompleteAny: true }, false],
])("can complete: %s", (_, properties, { strict, userId, canCompleteAny = false }, expected) => {
  expect(canComplete(process(strict), step(properties), { id: userId, canCompleteAny })).toBe(expected);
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
      "a started test keeps its link",
      {
        type: "test",
        relQuizzes: [{ quizId: "a", link: "/a" }] as never,
        quizzesResults: [{ quizId: "a", status: "started" }] as never,
      },
      "a:/a:started",
    ],
    ["none for other types of steps", { type: "text", relSurveys: [{ surveyId: "a" }] as never }, ""],
  ])("%s", (_, properties, expected) => {
    expect(
      materialOf(step(properties))
        .map(({ itemId, link, state = "" }) => `${itemId}:${link}:${state}`)
        .join(" "),
    ).toBe(expected);
  });
});
