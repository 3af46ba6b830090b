/*
 * Checks the list helpers that need no rendered component, mostly through tables of inputs and
 * expected results. Each calculation gets plain numbers, ids or records and returns its result
 * directly, so neither a DOM nor layout is needed. The cases concentrate on boundaries: exact
 * fits, empty lists, unknown ids and ranges beyond either end.
 */
import { describe, expect, test } from "vitest";
import { countHiddenColumns, hideColumns, type CommonTableColumn } from "./columns.ts";
import { fitChips } from "./fitChips.ts";
import { sortByIds, describeMove, moveId } from "./moves.ts";
import { phaseOf } from "./useListPhase.ts";
import { rowsInView } from "./visibleRows.ts";

describe("chips on one line", () => {
  // In the first case, four chips need 4 * (50 + 2) + 30 = 238 of 250 pixels, while a fifth would
  // raise this to 290.
  test.each([
    ["four of twelve, next to the chip that counts the rest", Array(12).fill(50), 250, 30, 4],
    // each chip is followed by a gap of 2 pixels: 2 * (48 + 2) + 30 = 130
    ["a chip that would touch the edge is left out", [48, 48], 130, 30, 1],
    ["all chips", [20, 30, 40], 200, 30, 3],
    ["no chip in a row without width", [20, 30], 0, 30, 0],
    ["an empty list", [], 100, undefined, 0],
  ])("%s", (_, widths, availableWidth, moreWidth, count) => expect(fitChips(widths, availableWidth, moreWidth)).toBe(count));
});

describe("rows that are moved", () => {
  // The first record has no ordering, which covers the fallback to 0. The others have 10, 20 and
  // 30.
  const list = ["a", "b", "c", "d"].map((id, index) => ({ id, name: id.toUpperCase(), ordering: index ? index * 10 : null }));

  // The target's index is taken before the row is removed, so a row dragged down lands after the
  // target: without "a", index 2 of "bcd" is behind "c". A row dragged up lands before it.
  test.each([
    ["a", "c", "bcad"],
    ["d", "a", "dabc"],
    ["b", "b", "abcd"],
    ["b", "gone", "abcd"],
  ])("%s dropped on %s gives %s", (id, overId, order) => expect(moveId(["a", "b", "c", "d"], id, overId).join("")).toBe(order));

  test("describes where a row was dropped, by index and by record", () => {
    expect(describeMove(list, "c", 0)).toEqual({ id: "c", name: "C", activeIndex: 2, overIndex: 0, overId: "a", ordering: 0 });
    expect(describeMove(list, "a", 3)).toMatchObject({ activeIndex: 0, overId: "d", ordering: 30 });
  });
  test("returns nothing for a row that did not move or was deleted", () => {
    expect(describeMove(list, "c", 2)).toBeUndefined();
    // Index -1 finds no record to drop on, just as the unknown id below finds none to move.
    expect(describeMove(list, "c", -1)).toBeUndefined();
    expect(describeMove(list, "gone", 0)).toBeUndefined();
  });
  test("records added while a row is dragged are placed at the end", () => {
    // "d" is missing from the order and gets its length, 3, as sort index, which is behind "b"
    // with 2.
    expect(sortByIds(list, ["c", "a", "b"]).map(({ id }) => id)).toEqual(["c", "a", "b", "d"]);
  });
});

// The first load takes precedence over cached records, and records over an error. The status
// decides only for an empty list.
test.each([
  [0, true, "loading", "waiting"],
  [3, true, "loading", "waiting"],
  [3, false, "loading", "rows"],
  [3, false, "error", "rows"],
  [0, false, "loading", "waiting"],
  [0, false, "success", "empty"],
  [0, false, "error", "failed"],
  [0, false, undefined, "empty"],
] as const)("%i records, first load %s, status %s: %s", (count, isFirst, status, phase) =>
  expect(phaseOf(count, isFirst, status)).toBe(phase),
);

// Rows up to 600 pixels above and below the window render too. The range starts and ends at multiples of 3.
describe("rendered rows of a long list", () => {
  const [windowHeight, rowHeight, count] = [900, 44, 1000];
  // At -22,000, the first row is floor(21,400 / 44 / 3) * 3 = 486 and the last ceil(23,500 / 44 /
  // 3) * 3 = 537. At the end, 1023 is limited to the 1000 rows.
  test.each([
    ["that starts in the window", 100, { first: 0, last: 33 }],
    ["that is scrolled to its middle", -22_000, { first: 486, last: 537 }],
    ["that is scrolled to its end", -43_500, { first: 975, last: 1000 }],
    ["that starts far below the window", 50_000, { first: 0, last: 0 }],
  ])("%s", (_, top, range) => expect(rowsInView(top, windowHeight, rowHeight, count)).toEqual(range));
});

test.each([
  [1066, "Name Role Department Status Updated menu"],
  [700, "Name Role Department Status menu"],
  [560, "Name Role Status menu"],
  [300, "Name menu"],
])("a table of %i pixels keeps its most important columns: %s", (availableWidth, names) => {
  // Columns that have a width only from a larger breakpoint are hidden first, whatever the window's width.
  const columns: CommonTableColumn<unknown>[] = [
    { title: "Name", width: { xs: "1fr", "2xl": "28fr" } },
    { title: "Role", width: { md: "4fr" } },
    { title: "Department", width: { "2xl": "17fr" } },
    { title: "Status", width: { lg: "2fr" } },
    { title: "Updated", width: { "2xl": 16 } },
    { title: "menu", type: "action", width: "40px" },
  ];
  // Both calls need the same columns, because the count refers to them.
  const visible = hideColumns(columns, countHiddenColumns(columns, availableWidth));
  expect(visible.map(({ title }) => title).join(" ")).toBe(names);
});
