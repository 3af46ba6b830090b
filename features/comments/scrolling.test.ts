import { expect, test } from "vitest";
import { isFarFromEnd, isWithinReach, nextRendered, pageAhead, type Window } from "./scrolling.ts";

const list = (ids: string) => [...ids].map((id) => ({ id }));

test.each([
  ["older ones come above the comment in view", "cdef", "abcdef", "abcdef", true],
  ["one above it is deleted and a new one comes below", "abcdef", "acdefg", "acdef", true],
  ["a new one comes below", "abcdef", "abcdefg", "abcdefg", false],
  ["the comment in view is deleted itself", "abcdef", "abdef", "abdef", false],
])("%s", (_, before, now, drawn, isMoved) => {
  expect(nextRendered(list(before), list(now), "c")).toEqual({ comments: list(drawn), isMoved });
});

// a page has 25 comments
test.each<[string, Window, number | undefined, boolean]>([
  ["at the end of the newest", { first: 0, count: 25, total: 80, upper: 18, lower: 24 }, undefined, false],
  ["near the oldest that are loaded", { first: 0, count: 25, total: 80, upper: 9, lower: 15 }, 2, true],
  ["at the very first comment", { first: 0, count: 80, total: 80, upper: 0, lower: 6 }, undefined, true],
  ["in a page amid others, near its newest", { first: 50, count: 25, total: 80, upper: 14, lower: 20 }, 2, true],
])("%s", (_, window, page, isFar) => {
  expect(pageAhead(window)).toBe(page);
  expect(isFarFromEnd(window)).toBe(isFar);
});

test("the list goes only where comments are loaded", () => {
  expect([{ to: "end" }, { to: "b" }, { to: "gone" }].map((goal) => isWithinReach(goal, [null, "b"]))).toEqual([false, true, false]);
  expect(isWithinReach({ to: "end" }, [])).toBe(true);
});
