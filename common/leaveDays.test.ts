/*
 * Checks what an absence costs in leave days, and on which dates a recurring period falls. The
 * first table combines weekends, holidays, timetables and partial days. The second feeds each date
 * found back in as the next start, so that errors which build up over several periods show.
 */
import { expect, it } from "vitest";
import { countLeaveDays, type LeaveSpan } from "./leaveDays.ts";
import { nextPeriodDay, type Period } from "./periods.ts";
import { defaultTimetable } from "./records/timetable.ts";

/**
 * The year differs from those of the spans, because holidays are matched by month and day.
 */
const newYear = { day: "2000-01-01", workingDay: false };
/**
 * An entry marked as a working day must not make the day free.
 */
const teachersDay = { day: "2000-10-01", workingDay: true };
/**
 * From Friday, 2026-03-06, to Tuesday, this counts Friday, Saturday and Tuesday. The five hours of
 * Saturday still cost a whole day.
 */
const unusualTimetable = { ...defaultTimetable, friday: 10, saturday: 5, monday: 0 };

// Hours are divided by the working hours of that day, so 7.5 of 10 cost 0.75. Days off are skipped
// before the share is applied, which is why two hours on a Saturday cost 0. Weekdays missing from
// a timetable count as working days.
it.each<[string, LeaveSpan, number]>([
  ["a day", { from: "2026-03-04", to: "2026-03-04" }, 1],
  ["Friday to Monday", { from: "2026-03-06", to: "2026-03-09" }, 2],
  ["a weekend", { from: "2026-03-07", to: "2026-03-08" }, 0],
  ["a period across the start of summer time", { from: "2026-03-27", to: "2026-03-31" }, 3],
  ["a period across the end of summer time", { from: "2026-10-23", to: "2026-10-26" }, 2],
  ["a period that ends before it starts", { from: "2026-03-06", to: "2026-03-05" }, 0],
  ["a yearly holiday between working days", { from: "2026-12-31", to: "2027-01-04", holidays: [newYear] }, 2],
  ["a holiday on which people work", { from: "2026-10-01", to: "2026-10-01", holidays: [teachersDay] }, 1],
  ["Friday to Tuesday, working on Saturday but not on Monday", { from: "2026-03-06", to: "2026-03-10", timetable: unusualTimetable }, 3],
  ["Friday to Monday with unknown working hours on Saturday", { from: "2026-03-06", to: "2026-03-09", timetable: { sunday: 0 } }, 3],
  // `share` is a part of the day if it is below 1, otherwise a number of hours.
  ["half a day", { from: "2026-03-06", to: "2026-03-06", share: 0.5 }, 0.5],
  ["two hours", { from: "2026-03-06", to: "2026-03-06", share: 2 }, 0.25],
  ["7.5 hours of a day with ten", { from: "2026-03-06", to: "2026-03-06", share: 7.5, timetable: unusualTimetable }, 0.75],
  ["two hours on a day off", { from: "2026-03-07", to: "2026-03-07", share: 2 }, 0],
])("counts the leave days of %s", (_name, span, days) => {
  expect(countLeaveDays(span)).toBe(days);
});

/**
 * A leap day shows how missing dates are handled: yearly periods fall on 2027-02-28, but return to
 * the 29th in 2028.
 */
const hireDate = "2024-02-29";
/** `detail` is a weekday ("0" is Monday), a day of the month, or "MM-dd". Without it, months and years use the day of the hire date. */
const every = (metric: Period["metric"], detail: string | null, range = 1): Period => ({
  metric,
  range,
  detail,
  fromHireDate: detail === null && metric !== "daily",
});

// The day must come from the period, not from the previous date: "31" gives 2026-02-28 and then
// 2026-03-31, where counting on from the shortened date would stay on the 28th.
it.each<[Period, string, string[]]>([
  [every("daily", null), "2026-02-27", ["2026-02-28", "2026-03-01"]],
  [every("daily", null, 10), "2026-03-25", ["2026-04-04", "2026-04-14"]],
  [every("weekly", "0"), "2026-03-11", ["2026-03-16", "2026-03-23"]],
  [every("weekly", "6", 2), "2026-03-08", ["2026-03-22", "2026-04-05"]],
  [every("monthly", "15"), "2026-03-10", ["2026-04-15", "2026-05-15"]],
  [every("monthly", "31"), "2026-01-10", ["2026-02-28", "2026-03-31", "2026-04-30"]],
  [every("monthly", "1", 5), "2026-10-01", ["2027-03-01", "2027-08-01"]],
  [every("monthly", null), "2026-03-10", ["2026-04-29", "2026-05-29"]],
  [every("yearly", "01-01"), "2026-06-20", ["2027-01-01", "2028-01-01"]],
  [every("yearly", null), "2026-06-20", ["2027-02-28", "2028-02-29"]],
])("finds the next dates of %o after %s", (period, from, dates) => {
  const found: string[] = [];
  // `from` is used for the first search only; after that, the last date found is the start.
  while (found.length < dates.length) found.push(nextPeriodDay(period, found.at(-1) ?? from, hireDate));
  expect(found).toEqual(dates);
});
