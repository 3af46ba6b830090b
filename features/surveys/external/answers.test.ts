/*
 * Checks which error an answer to a required question gets, comparing only the last part of the
 * translation key.
 */
import { expect, test } from "vitest";
import { findAnswerError, type Answer, type QuestionKind } from "./answers.ts";

// The first text has 10,002 characters with its outer spaces and still passes, since the length is
// measured after trimming.
test.each<[string, QuestionKind, Answer, string | undefined]>([
  ["with the maximum length", "text", { text: ` ${"x".repeat(10_000)} ` }, undefined],
  ["too long", "text", { text: "x".repeat(10_001) }, "max"],
  ["blank", "text", { text: "  " }, "required"],
  ["without a selected option", "check-group", {}, "optionsRequired"],
])("an answer to a required question is validated: %s", (_, fieldType, answer, expected) => {
  const error = findAnswerError({ id: "q", question: "Why?", fieldType, isRequired: true }, answer);
  expect(error?.split(".").at(-1)).toBe(expected);
});
