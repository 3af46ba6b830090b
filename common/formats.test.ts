/*
 * Checks how typed emails, phone numbers and salaries are normalized and validated, both by
 * `readValue` and by the form check `isSalary`.
 */
import { expect, test } from "vitest";
import { isSalary, phoneSeparators } from "./formats.ts";
import { text } from "./record.ts";
import { readValue } from "./values.ts";

test("invisible characters are removed from emails and phone numbers only, because they also join emoji", () => {
  const email = text({ format: "email" });
  expect(readValue(email, "\u2068olha@vorkan.test \u200b")).toEqual({ value: "olha@vorkan.test" });
  expect(readValue(text(), "👩‍🍳")).toEqual({ value: "👩‍🍳" });
  expect("\u202a+380 (67) 123–45‑67\u202c".replace(phoneSeparators, "")).toBe("+380671234567");
});

// A space goes only before a group of exactly three digits: "40 000 50 000" becomes "40000 50000",
// which is neither an amount nor a range. The dot in "1.5" stays for the same reason.
test.each([
  ["40 000", "40000", true],
  ["40\u00a0000 – 1,250,000", "40000-1250000", true],
  ["900", "900", true],
  ["40 000 50 000", undefined, false],
  ["1.5", undefined, false],
  // Only forms reject descending ranges.
  ["50 000-40 000", "50000-40000", false],
])("the salary %s is stored as %s, and forms accept it: %s", (typed, stored, isValid) => {
  expect(readValue(text({ format: "salary" }), typed)).toEqual(stored === undefined ? { error: { message: "salary" } } : { value: stored });
  expect(isSalary(typed)).toBe(isValid);
});

// Whitespace runs shrink to one space first, so the later replacements see only "1 x".
test("a text of many spaces is no salary, and takes no time", () => {
  const start = performance.now();
  expect(isSalary(`1${" ".repeat(200_000)}x`)).toBe(false);
  expect(performance.now() - start).toBeLessThan(1000);
});
