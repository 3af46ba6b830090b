import { expect, test } from "vitest";
import { findAnswerError, type Answer, type QuestionKind } from "./answers.ts";

test.each<[string, QuestionKind, Answer, string | undefined]>([
  ["as long as it can be", "text", { text: ` ${"x".repeat(10_000)} ` }, undefined],
  ["longer than that", "text", { text: "x".repeat(10_001) }, "max"],
  ["blank", "text", { text: "  " }, "required"],
  ["no option", "check-group", {}, "optionsRequired"],
])("an answer: %s", (_, fieldType, answer, expected) => {
  const fault = findAnswerError({ id: "q", question: "Why?", fieldType, isRequired: true }, answer);
  expect(fault?.split(".").at(-1)).toBe(expected);
});
