/*
 * Checks two date helpers with fixed calendar strings, so no result depends on the day the tests
 * run. The expected counts show that a day is never split: three people suffice, yet a fourth with
 * the same date is still included.
 */
import { expect, test } from "vitest";
import { takeFullDays } from "../widgets/takeFullDays.ts";
import { fullYears } from "./fullYears.ts";

test.each([
  ["1990-03-07", "2026-03-06", 35],
  ["1990-03-07", "2026-03-07", 36],
  ["2000-02-29", "2027-02-28", 26],
  ["2000-02-29", "2027-03-01", 27],
])("from %s to %s there are %i full years", (from, to, years) => expect(fullYears(from, to)).toBe(years));

test.each([
  ["people with the same date stay together", ["01-05", "01-05", "01-05", "01-05", "01-06"], 4],
  ["dates are added until there are three people", ["01-05", "01-06", "01-06", "01-06", "01-07"], 4],
  ["people without a date are omitted", [null, "01-05", null, "01-06"], 2],
])("upcoming days: %s", (_, days, count) => {
  // Gives each person a different birth year, so grouping must ignore it; null stays null.
  const people = days.map((day, index) => day && `${1980 + index}-${day}`);
  expect(takeFullDays(people, (day) => day)).toHaveLength(count);
});
