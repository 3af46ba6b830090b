import { expect, test } from "vitest";
import { isSalary, phoneSeparators } from "./formats.ts";
import { text } from "./record.ts";
import { readValue } from "./values.ts";

test("removes invisible characters that are copied along with an email or a number", () => {
  const email = text({ format: "email" });
  expect(readValue(email, "\u2068olha@vorkan.test \u200b")).toEqual({ value: "olha@vorkan.test" });
  expect(readValue(text(), "👩‍🍳")).toEqual({ value: "👩‍🍳" });
  expect("\u202a+380 (67) 123–45‑67\u202c".replace(phoneSeparators, "")).toBe("+380671234567");
});

test.each([
  ["40 000", "40000"],
  ["40\u00a0000 – 1,250,000", "40000-1250000"],
  ["900", "900"],
  ["40 000 50 000", undefined],
  ["1.5", undefined],
  ["50 000-40 000", "50000-40000", false],
])("the salary %s is stored as %s", (typed, stored, isValid = stored !== undefined) => {
  expect(readValue(text({ format: "salary" }), typed)).toEqual(stored === undefined ? { error: { message: "salary" } } : { value: stored });
  expect(isSalary(typed)).toBe(isValid);
});
