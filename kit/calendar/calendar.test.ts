/*
 * Checks the date ranges of the views and the pure layout functions, without rendering anything.
 * Most entries fall in the week from Monday 8 to Sunday 14 March 2027, so column 0 is the 8th.
 */
import { expect, test } from "vitest";
import type { CalendarItem } from "./items.ts";
import { listDays, movePeriod, shownDays, type CalendarView } from "./periods.ts";
import { countHidden, layOutHours, layOutRows, sortItems } from "./layout.ts";

/** Creates an entry in March 2027: an all-day one from "09" to "10", or one with times from "09 22:00" to "10 06:00". */
const item = (start: string, end: string): CalendarItem => ({
  key: `${start} ${end}`,
  title: "",
  start: `2027-03-${start}`,
  end: `2027-03-${end}`,
  isAllDay: start.length === 2,
  color: "blue",
});

// The month cases span 42 days, even where the month itself starts on a Monday. Going back from 31
// March gives 28 February, as the shorter month has no 31st.
test.each([
  ["month", "2027-03-31", "2027-03-01", "2027-04-11", "2027-02-28"],
  ["month", "2027-01-15", "2026-12-28", "2027-02-07", "2026-12-15"],
  ["week", "2027-01-03", "2026-12-28", "2027-01-03", "2026-12-27"],
  ["week", "2027-01-04", "2027-01-04", "2027-01-10", "2026-12-28"],
  ["day", "2027-03-01", "2027-03-01", "2027-03-01", "2027-02-28"],
])("the %s of %s shows %s to %s, and going back selects %s", (view, day, first, last, previous) => {
  expect(shownDays(view as CalendarView, day)).toEqual({ first, last });
  expect(movePeriod(view as CalendarView, day, -1)).toBe(previous);
});

const days = listDays(shownDays("week", "2027-03-10"));
/**
 * Deliberately unsorted. The last entry lies after the week and must get no line.
 */
const weekItems = [
  item("10 09:00", "10 10:00"),
  item("09", "10"),
  item("05", "09"),
  item("10", "20"),
  item("11 08:00", "11 09:00"),
  item("15", "16"),
];

test("an entry gets the first row that is free on all its days", () => {
  // "10 20" reuses row 0 because "05 09" ends a day before. The entry at 09:00 on the 10th finds
  // rows 0 and 1 taken and gets row 2.
  const lines = layOutRows(sortItems(weekItems), days);
  expect(lines.map(({ item: { key }, row, from, to, startsEarlier, endsLater }) => [key, row, from, to, startsEarlier, endsLater])).toEqual(
    [
      ["05 09", 0, 0, 1, true, false],
      ["09 10", 1, 1, 2, false, false],
      ["10 20", 0, 2, 6, false, true],
      ["10 09:00 10 10:00", 2, 2, 2, false, false],
      ["11 08:00 11 09:00", 1, 3, 3, false, false],
    ],
  );
});

test("entries beyond the available rows are counted for each day", () => {
  const rowCount = 1;
  // On the 10th, rows 1 and 2 are both beyond the single row, hence 2.
  expect(countHidden(layOutRows(sortItems(weekItems), days), rowCount, days.length)).toEqual([0, 1, 2, 1, 0, 0, 0]);
});

test("minor entries are sorted after all others", () => {
  // Without the flag, an all-day entry would be expected before a timed one on the same day.
  const birthday = { ...item("11", "11"), isMinor: true };
  const meeting = item("11 08:00", "11 09:00");
  expect(sortItems([birthday, meeting]).map((sorted) => sorted.item)).toEqual([meeting, birthday]);
});

test("only overlapping entries share the width", () => {
  const items = [
    item("10 09:00", "10 11:00"),
    item("10 10:00", "10 10:00"),
    item("10 10:30", "10 12:00"),
    item("10 12:00", "10 13:00"),
    item("09 23:00", "10 01:00"),
    item("10 23:50", "11 02:00"),
  ];
  // Times in minutes since midnight. Shorter entries are displayed with a duration of 30 minutes.
  const blocks = layOutHours(items, "2027-03-10").map(({ from, to, column, columnCount }) => [from, to, column, columnCount]);
  // The third entry starts at 630, just as the second ends, so it reuses column 1. The one at 720
  // touches the group without overlapping and gets the full width. The last would have 10 minutes
  // left before midnight, so its start moves up to 1410.
  expect(blocks).toEqual([
    [0, 60, 0, 1],
    [540, 660, 0, 2],
    [600, 630, 1, 2],
    [630, 720, 1, 2],
    [720, 780, 0, 1],
    [1410, 1440, 0, 1],
  ]);
});
