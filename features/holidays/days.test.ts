/*
 * Checks the round trip of holiday dates: stored date to form row, then row to the "dd.MM" text
 * that is sent.
 */
import { expect, it } from "vitest";
import type { HolidayDay } from "#common/records/holiday.ts";
import { toRows, toSentDays } from "./days.ts";

/**
 * The id repeats the stored date, so a result shows which record each row came from after sorting.
 */
const stored = (day: string) => ({ id: day, day, name: "Day", workingDay: false }) as HolidayDay;

it.each([
  ["a leap year", 2028, ["2028-02-29", "2028-03-05"]],
  // The form shows 29 February in the next leap year.
  ["a year without 29 February", 2027, ["2028-02-29", "2027-03-05"]],
])("shows days in %s and sends the stored dates", (_, year, shown) => {
  // Given out of order on purpose: rows must come back sorted by stored date, even where 29
  // February lands in a later year than 5 March.
  const rows = toRows([stored("2000-03-05"), stored("2000-02-29")], year);
  expect(rows.map(({ day }) => day)).toEqual(shown);
  expect(toSentDays(rows, { withIds: true }).map(({ id, day }) => [id, day])).toEqual([
    ["2000-02-29", "29.02"],
    ["2000-03-05", "05.03"],
  ]);
});

it("sends a selected day unchanged, whatever its time zone offset in a draft", () => {
  const [row] = toRows([stored("2000-02-29")], 2027);
  const [sent] = toSentDays([{ ...row!, day: "2027-03-05T00:00:00.000-11:00" }], { withIds: false });
  expect(sent).toEqual({ name: "Day", workingDay: false, day: "05.03" });
});
