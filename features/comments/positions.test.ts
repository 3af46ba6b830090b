/*
 * Checks how the positions of comments change when pages load, events were missed, or single
 * comments are created and deleted. The fixtures are two neighbouring pages of a record with 60
 * comments, where each id equals its position. `opened` is the state after the first page: 25 ids
 * and 35 gaps.
 */
import { expect, test } from "vitest";
import { pageAt, replacePages, insertPage, loadedRange, removeComment, insertComment, type CommentPositions } from "./positions.ts";

const ids = (from: number, count: number) => Array.from({ length: count }, (_, index) => `${from + index}`);
const gaps = (count: number) => Array<null>(count).fill(null);
const newest = { ids: ids(0, 25), first: 0, total: 60 };
const second = { ids: ids(25, 25), first: 25, total: 60 };
const opened = insertPage([], newest)!;

test("pages are inserted at their positions, in any order", () => {
  expect(opened).toEqual([...ids(0, 25), ...gaps(35)]);
  const last = insertPage(opened, { ids: ids(50, 10), first: 50, total: 60 })!;
  expect(last).toEqual([...ids(0, 25), ...gaps(25), ...ids(50, 10)]);
  // The middle page fits because positions 25 to 49 are still gaps and the total is unchanged.
  expect(insertPage(last, second)).toEqual(ids(0, 60));
});

test("each page contains 25 comments, and the first page has the number 1", () => {
  expect([0, 24, 25, 59].map(pageAt)).toEqual([1, 1, 2, 3]);
});

test.each<[string, CommentPositions, Parameters<typeof insertPage>[1]]>([
  ["there are more than before", opened, { ...second, total: 61 }],
  ["a position has another comment", opened, { ids: ids(24, 25), first: 23, total: 60 }],
  ["a comment would appear twice", opened, { ids: ids(24, 25), first: 25, total: 60 }],
])("a page is rejected when %s", (_, current, page) => {
  // The last case passes the check for free positions, since 25 to 49 are gaps. Only the
  // comparison with a set of the ids finds that "24" is there twice.
  expect(insertPage(current, page)).toBeUndefined();
});

test("comments created during a lost connection are added above the loaded ones", () => {
  const all = insertPage(opened, second)!;
  const firstPage = { ids: ["new", ...ids(0, 24)], first: 0, total: 61 };
  // One comment was missed (61 - 60), so one gap goes on top and "0" moves to position 1, where
  // the page has it too. The second page therefore stays loaded.
  expect(replacePages(all, firstPage)).toEqual(["new", ...ids(0, 50), ...gaps(10)]);
});

test("if comments were deleted during a lost connection, only the first page counts as loaded", () => {
  const all = insertPage(opened, second)!;
  expect(replacePages(all, { ids: ids(1, 25), first: 0, total: 59 })).toEqual([...ids(1, 25), ...gaps(34)]);
});

test("a new comment is added once, before the older one that it follows", () => {
  expect(insertComment([], "first")).toEqual(["first"]);
  expect(insertComment(opened, "new")).toEqual(["new", ...opened]);
  // `toBe` checks that the very same array comes back, so a comment that arrives by both response
  // and event changes nothing.
  expect(insertComment(opened, "3")).toBe(opened);
  // the response to the user's own comment arrives after the event of a newer one, or before the event of an older one
  expect(insertComment(["newer", "old"], "own", "old")).toEqual(["newer", "own", "old"]);
  expect(insertComment(["own", "old"], "older", "old")).toEqual(["own", "older", "old"]);
});

test("a deleted comment is removed by its id, or by its position if it was not loaded", () => {
  // The ids after the removed one move up by one, and the 35 gaps remain, which leaves 59
  // positions.
  expect(removeComment(opened, "3")).toEqual([...ids(0, 3), ...ids(4, 21), ...gaps(35)]);
  expect(removeComment(opened, "unknown", 40)).toHaveLength(59);
  // at position 3, another comment is loaded
  expect(removeComment(opened, "unknown", 3)).toBe(opened);
});

test.each([
  ["the newest comments", null, { first: 0, ids: ids(0, 25) }],
  ["a comment", "55", { first: 50, ids: ids(50, 10) }],
  ["the newest comments if the requested one was deleted", "deleted", { first: 0, ids: ids(0, 25) }],
])("the list shows the comments that are loaded without a gap around %s", (_, around, expected) => {
  const withGap = insertPage(opened, { ids: ids(50, 10), first: 50, total: 60 })!;
  // The range stops at the gaps from 25 to 49, so "55" yields only the last page. An unknown id
  // falls back to position 0.
  expect(loadedRange(withGap, around)).toEqual(expected);
});
