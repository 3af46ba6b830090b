/*
 * Checks the functions that keep a sparse array of comment ids. The shared fixtures describe one
 * record with 60 comments whose ids equal their positions, so a misplaced id is easy to spot.
 * Several tests start from `opened`, which holds the first 25, and can share it because the
 * functions return a new array or the unchanged one.
 */
import { expect, test } from "vitest";
import { pageAt, replacePages, insertPage, runAround, without, withNew, type CommentPositions } from "./places.ts";

const ids = (from: number, count: number) => Array.from({ length: count }, (_, index) => `${from + index}`);
const holes = (count: number) => Array<null>(count).fill(null);
const newest = { ids: ids(0, 25), first: 0, total: 60 };
const second = { ids: ids(25, 25), first: 25, total: 60 };
const opened = insertPage([], newest)!;

test("pages come in any order, each into its place", () => {
  expect(opened).toEqual([...ids(0, 25), ...holes(35)]);
  const last = insertPage(opened, { ids: ids(50, 10), first: 50, total: 60 })!;
  expect(last).toEqual([...ids(0, 25), ...holes(25), ...ids(50, 10)]);
  expect(insertPage(last, second)).toEqual(ids(0, 60));
  expect([0, 24, 25, 59].map(pageAt)).toEqual([1, 1, 2, 3]);
});

// The cases fail at different checks: 61 is not the held length of 60, position 23 holds "23" and
// not "24", and "24" would stand at both 24 and 25.
test.each<[string, CommentPositions, Parameters<typeof insertPage>[1]]>([
  ["there are more than before", opened, { ...second, total: 61 }],
  ["another one stands there", opened, { ids: ids(24, 25), first: 23, total: 60 }],
  ["one would stand there twice", opened, { ids: ids(24, 25), first: 25, total: 60 }],
])("a page is not taken when %s", (_, held, page) => {
  expect(insertPage(held, page)).toBeUndefined();
});

test("what was missed is made good with as few gaps as can be", () => {
  const all = insertPage(opened, second)!;
  const now = { ids: ["new", ...ids(0, 24)], first: 0, total: 61 };
  expect(replacePages(all, now)).toEqual(["new", ...ids(0, 50), ...holes(10)]);
  // With 59 instead of 60, nothing can be moved down, so only the 25 ids of the page remain,
  // followed by 34 gaps.
  expect(replacePages(all, { ids: ids(1, 25), first: 0, total: 59 })).toEqual([...ids(1, 25), ...holes(34)]);
});

test("comments come and go one by one, and all others keep their distance", () => {
  expect(withNew(opened, "new")).toEqual(["new", ...opened]);
  expect(withNew(opened, "3")).toBe(opened);
  // the response to the user's own comment may arrive after the event of a newer one, or before that of an older one
  expect(withNew(["newer", "old"], "own", "old")).toEqual(["newer", "own", "old"]);
  expect(withNew(["own", "old"], "older", "old")).toEqual(["own", "older", "old"]);
  expect(withNew([], "first")).toEqual(["first"]);
  expect(without(opened, "3")).toEqual([...ids(0, 3), ...ids(4, 21), ...holes(35)]);
  // Position 40 is a gap, so it can be cut out without knowing the id: 60 becomes 59.
  expect(without(opened, "unknown", 40)).toHaveLength(59);
  expect(without(opened, "unknown", 3)).toBe(opened);
});

test("what is read has no gaps", () => {
  const far = insertPage(opened, { ids: ids(50, 10), first: 50, total: 60 })!;
  expect(runAround(far, null)).toEqual({ first: 0, ids: ids(0, 25) });
  expect(runAround(far, "55")).toEqual({ first: 50, ids: ids(50, 10) });
  expect(runAround(far, "gone")).toEqual({ first: 0, ids: ids(0, 25) });
  expect(runAround([], null)).toEqual({ first: 0, ids: [] });
});
