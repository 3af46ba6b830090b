/*
 * Checks how values are read as date-times, how two dates are compared, and how the language
 * affects formatting. Results are mostly compared as ISO texts, which show the offset as well as
 * the moment, so a wrong zone fails even when the instant is right. Texts without an offset count
 * as UTC, the default zone set in `luxon.ts`.
 */
import i18next from "i18next";
import { expect, test } from "vitest";
import { daysBetween, isLaterDay, isSamePeriod, MAX_DATE, monthsBetween, toDateTime, toDayStart, weekOfMonth } from "./dateTime.ts";
import { DateTime } from "./luxon.ts";

/**
 * Keeps the offset written in the text; otherwise the date would be converted to the default zone.
 */
const iso = (text: string) => DateTime.fromISO(text, { setZone: true });

const keepZone = true;

// Keeping an offset takes both `setZone`, which makes the parser adopt it, and `keepZone`, which
// skips the conversion to UTC. In the last row, 23:30 at -02:00 is 01:30 UTC on 2 May, so the day
// that starts is 2 May.
test.each([
  ["an ISO text in UTC", toDateTime("2024-05-01T10:00+02:00"), "2024-05-01T08:00:00.000Z"],
  [
    "an ISO text in its own zone",
    toDateTime("2024-05-01T10:00+02:00", undefined, { setZone: true }, keepZone),
    "2024-05-01T10:00:00.000+02:00",
  ],
  ["a day without moving it", toDateTime("2024-05-01"), "2024-05-01T00:00:00.000Z"],
  ["a text by its format", toDateTime("2024-05-01 10:30", "yyyy-MM-dd HH:mm"), "2024-05-01T10:30:00.000Z"],
  ["a text by its format and zone", toDateTime("01.05.2024", "dd.MM.yyyy", { zone: "Europe/Kyiv" }), "2024-05-01T00:00:00.000+03:00"],
  ["a platform date", toDateTime(new Date(0)), "1970-01-01T00:00:00.000Z"],
  ["the start of a day", toDayStart("2024-05-01T23:30-02:00"), "2024-05-02T00:00:00.000Z"],
])("reads %s", (_, read, text) => expect(read.toISO()).toBe(text));

test("an empty value is read as now", () => {
  const before = Date.now();
  const read = toDateTime("").toMillis();
  // The clock may advance during the call, so the result is checked against the times before and
  // after it.
  expect([read >= before, read <= Date.now()]).toEqual([true, true]);
});

test("a date-time is returned unchanged", () => {
  const date = iso("2024-05-01T10:00+02:00");
  expect(toDateTime(date)).toBe(date);
});

// Half a day already counts as a day.
test.each([
  ["2024-01-31", "2024-02-01", { days: 1, months: 1, isLaterDay: false, isSameMonth: false }],
  ["2024-02-01", "2024-01-31", { days: 1, months: -1, isLaterDay: true, isSameMonth: false }],
  ["2024-02-01T11:00Z", "2024-02-01", { days: 0, months: 0, isLaterDay: false, isSameMonth: true }],
  ["2024-02-01T12:00Z", "2024-02-01", { days: 1, months: 0, isLaterDay: true, isSameMonth: true }],
  ["2023-12-15", "2025-01-01", { days: 383, months: 13, isLaterDay: false, isSameMonth: false }],
])("compares %s with %s: %o", (first, second, expected) => {
  // Eleven hours are 0.46 days and round to 0, while twelve are 0.5 and round to 1. `daysBetween`
  // drops the sign, but `monthsBetween` keeps it.
  const [a, b] = [iso(first), iso(second)];
  expect({
    days: daysBetween(a, b),
    months: monthsBetween(a, b),
    isLaterDay: isLaterDay(a, b),
    isSameMonth: isSamePeriod(a, b, "month"),
  }).toEqual(expected);
});

// September 2024 has 30 days: the 23rd is not the last of its weekday because 23 + 7 is still 30,
// but the 24th is.
test.each([
  ["2024-09-02", 1, false],
  ["2024-09-07", 1, false],
  ["2024-09-08", 2, false],
  ["2024-09-23", 4, false],
  ["2024-09-24", 4, true],
  ["2024-09-30", 5, true],
])("%s is number %i of its weekday (the last: %s)", (day, weekNumber, isLast) =>
  expect(weekOfMonth(iso(day))).toEqual({ weekNumber, isLast }),
);

test("the last selectable time is the start of 2100 in UTC, in any local time zone", () =>
  expect(MAX_DATE.toISO()).toBe("2100-01-01T00:00:00.000Z"));

test("dates are formatted in the current language", async () => {
  await i18next.init({ lng: "uk-UA" });
  expect(toDateTime("2024-05-01").toFormat("d MMMM")).toBe("1 травня");
  await i18next.changeLanguage("en-GB");
  // The date is created again because a date-time keeps the locale it was created with.
  expect(toDateTime("2024-05-01").toFormat("d MMMM")).toBe("1 May");
});
