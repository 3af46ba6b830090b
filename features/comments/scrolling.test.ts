/*
 * Checks the pure decisions behind scrolling: what to render without a jump, which page to load
 * next, when the button appears, and whether a target can be reached. Nothing is rendered, since
 * the functions take plain lists and numbers.
 */
import { expect, test } from "vitest";
import { isFarFromEnd, isTargetLoaded, nextRendered, nextPageToLoad, type VisibleRange } from "./scrolling.ts";

/**
 * Each character becomes one comment, so "abc" stands for three of them, oldest first.
 */
const list = (ids: string) => [...ids].map((id) => ({ id }));

test.each([
  ["older comments are added above the visible one", "cdef", "abcdef", "abcdef", true],
  ["one above is deleted and a new one is added below", "abcdef", "acdefg", "acdef", true],
  ["a new one is added below", "abcdef", "abcdefg", "abcdefg", false],
  ["the visible comment is deleted", "abcdef", "abdef", "abdef", false],
])("comments are rendered without moving the visible one when %s", (_, previous, next, rendered, isShifted) => {
  // In the second case, "c" moves from index 2 to 1 while "g" is added below. The first step
  // therefore renders "a" and the old rows from "c" on, and "g" has to wait.
  expect(nextRendered(list(previous), list(next), "c")).toEqual({ comments: list(rendered), isShifted });
});

// a page has 25 comments; `first` counts from the newest comment, `upper` and `lower` from the oldest loaded one
test.each<[string, VisibleRange, number | undefined, boolean]>([
  ["at the newest comment", { first: 0, count: 25, total: 80, upper: 18, lower: 24 }, undefined, false],
  ["near the oldest loaded comment", { first: 0, count: 25, total: 80, upper: 9, lower: 15 }, 2, true],
  ["at the very first comment", { first: 0, count: 80, total: 80, upper: 0, lower: 6 }, undefined, true],
  ["in the middle, near the newest loaded comment", { first: 50, count: 25, total: 80, upper: 14, lower: 20 }, 2, true],
])("the scroll position decides which page is loaded, and whether the button to scroll down appears: %s", (_, range, page, isFar) => {
  // In the last case, 25 - 20 = 5 rows are fewer than the 10 to load ahead, so the page of
  // position 49 is next.
  expect(nextPageToLoad(range)).toBe(page);
  expect(isFarFromEnd(range)).toBe(isFar);
});

test("the list scrolls only to loaded comments", () => {
  // newest first; null is a comment that is not loaded
  const positions = [null, "b"];
  expect(isTargetLoaded({ to: "end" }, positions)).toBe(false);
  expect(isTargetLoaded({ to: "b" }, positions)).toBe(true);
  expect(isTargetLoaded({ to: "deleted" }, positions)).toBe(false);
  // without any comments, there is nothing to load
  expect(isTargetLoaded({ to: "end" }, [])).toBe(true);
});
