/*
 * Pins the number, text and colour helpers of the charts to worked values, including zero,
 * negative and overlong input.
 */
import { expect, test } from "vitest";
import { colorsByName, cutText, fixedTicks, formatShare, roundUp } from "./data.ts";

// 1234 has the unit 1000, and 1.234 units round up to 2, so the axis ends at 2000. Without a
// usable logarithm, 0 and -3 fall back to 1.
test.each([
  [87, 90],
  [1234, 2000],
  [0.5, 0.5],
  [100, 100],
  [0, 1],
  [-3, 1],
])("an axis up to %d ends at %d", (value, end) => expect(roundUp(value)).toBe(end));

test("four labels from 0 to 90 are thirty apart", () => expect(fixedTicks(90, 4)).toEqual([0, 30, 60, 90]));
test("a share is a percentage of the total, or 0% if the total is 0", () =>
  expect([formatShare(41, 163), formatShare(0, 0)]).toEqual(["25.2%", "0.0%"]));
test("a truncated name has the maximum length including the dots", () =>
  expect([cutText("Customer support", 9), cutText("Design", 9)]).toEqual(["Custom...", "Design"]));
test("equal names share a colour, and the palette repeats", () => {
  expect([...colorsByName(["a", "b", "a", "c"], ["red", "blue"])]).toEqual([
    ["a", "red"],
    ["b", "blue"],
    ["c", "red"],
  ]);
});
