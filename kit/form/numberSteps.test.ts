import { expect, test } from "vitest";
import { clampNumber, clampTyped, stepNumber } from "./numberSteps.ts";

test.each([
  ["0.1", "plus", { step: 0.01 }, "0.11"],
  ["0.1", "plus", { step: 0.2 }, "0.3"],
  ["2.5", "plus", { step: 1 }, "3.5"],
  ["0", "minus", {}, "-1"],
  // Rounded to two decimals.
  ["1.005", "plus", { step: 0.5 }, "1.51"],
  ["12 days", "plus", {}, "13"],
  ["9.8", "plus", { step: 0.5, max: 10 }, "10"],
  ["1", "minus", { min: 1 }, "1"],
  // An empty field starts at the fallback, or else at the minimum (plus) or the maximum (minus), or else at 0.
  ["", "plus", { min: 1 }, "1"],
  ["", "minus", { max: 10 }, "10"],
  ["", "plus", { max: 10 }, "0"],
  ["", "minus", { fallback: 5, min: 6 }, "6"],
  ["", "plus", { fallback: 5, min: 1 }, "5"],
] as const)("from %j, the button %s with %j leads to %j", (text, direction, options, result) => {
  expect(stepNumber(text, direction, options)).toBe(result);
});

test.each([
  ["200", { max: 100 }, "100"],
  ["-3", { min: 0 }, "0"],
  ["-0", {}, "0"],
  ["", { min: 1 }, ""],
  ["0.", { min: 0, max: 1 }, "0."],
])("leaving a field with %j and the bounds %j results in %j", (text, bounds, result) => {
  expect(clampNumber(text, bounds)).toBe(result);
});

// Numbers below the minimum are kept while further digits can make them valid: "1" can become "12", and "0" can become "0.5".
test.each([
  ["1", { min: 2, max: 20 }, "1"],
  ["0", { min: 2, max: 20 }, "2"],
  ["1", { min: 2, max: 9 }, "2"],
  ["-4", { min: 2, max: 20 }, "2"],
  ["1", { min: 5 }, "1"],
  ["0", { min: 0.25 }, "0"],
  ["0.2", { min: 0.25, max: 1 }, "0.2"],
  ["-0.5", { min: 0.25 }, "0.25"],
  ["40", { min: 2, max: 20 }, "20"],
] as const)("typing %j with the bounds %j results in %j", (text, bounds, result) => {
  expect(clampTyped(text, bounds)).toBe(result);
});
