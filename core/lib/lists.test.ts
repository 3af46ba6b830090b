/*
 * Checks the list helpers against tables of inputs and expected results, mostly edge cases such as
 * empty lists, partial matches and an index at the end.
 */
import { expect, test } from "vitest";
import { containsAll, firstOf, flattenUniqueValues, insertAt, sortedInsertIndex, toArray } from "./lists.ts";

test("converts between single values and lists", () => {
  // Zero is kept as a value, while empty text, null and undefined become empty lists.
  expect([["a", "b"], "a", 0, "", null, undefined].map((value) => toArray<unknown>(value))).toEqual([["a", "b"], ["a"], [0], [], [], []]);
  expect([["a", "b"], [], "a", null].map((value) => firstOf<unknown>(value))).toEqual(["a", undefined, "a", null]);
});

test.each([
  [["a"], ["a", "b"], true, true],
  [["a"], ["ab"], true, false],
  [["a", "b"], ["ab"], false, true],
  [["a", "c"], ["ab"], false, false],
  [[], [], true, true],
])("%o all occur in %o (exactly: %s): %s", (items, target, exact, contained) => expect(containsAll(items, target, exact)).toBe(contained));

test("returns the unique elements of all lists in a record", () =>
  expect(flattenUniqueValues({ a: [2, 1], b: [], c: [1, 3] })).toEqual([2, 1, 3]));

// The dropped element comes from the part after the insertion. At index 3 that part is empty, so
// nothing is lost.
test.each([
  ["drops the last element", 1, "x", false, ["a", "x", "b"]],
  ["drops a single element for several new ones", 0, ["x", "y"], false, ["x", "y", "a", "b"]],
  ["drops nothing at the end", 3, "x", false, ["a", "b", "c", "x"]],
  ["drops nothing with `grow`", 1, "x", true, ["a", "x", "b", "c"]],
])("`insertAt` %s", (_, index, value, grow, result) => expect(insertAt(["a", "b", "c"], index, value, grow)).toEqual(result));

// For 2, just the 1 is smaller, which gives 1; for 9, three elements are smaller.
test("returns the index before equal values", () =>
  expect([0, 2, 9].map((value) => sortedInsertIndex([1, 2, 2, 10], value))).toEqual([0, 1, 3]));
