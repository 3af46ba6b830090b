/*
 * Tests the parsing, formatting and calendar arithmetic behind the date texts. Tables with fixed
 * results cover single rules, and pairs of difficult moments are compared with the date library as
 * the reference. Relative times get their current moment as an argument, so their results do not
 * depend on the clock.
 */
import { DateTime } from "luxon";
import { expect, test } from "vitest";
import { clockTime, fullDate, fullDateTime, isSameDay, parseDate, formatDate } from "./dates.ts";
import { formatRelativeTime } from "./RelativeTimeText.tsx";
import { splitSpan } from "./spans.ts";
import { distanceBetween } from "./TimeDistanceText.tsx";

/**
 * The cast is needed because a bare `undefined` as the default would not let the cases pass a
 * string.
 */
const formatText = (value: string, { pattern = undefined as string | undefined, zone = "Europe/Kyiv", format = fullDateTime } = {}) =>
  formatDate(parseDate(value, pattern), "en", format, zone);

// In summer, Kyiv is three hours ahead of UTC, so 22:30Z becomes 1:30 AM on the next day. Calendar
// days lose the time although the format asks for it. The narrow no-break space that may precede
// AM or PM is replaced before comparing.
test.each([
  ["a timestamp is converted to the zone", "2026-07-14T22:30:00Z", {}, "July 15, 2026 at 1:30 AM"],
  ["a time without a zone is in UTC", "2026-07-14T22:30", {}, "July 15, 2026 at 1:30 AM"],
  ["an offset is applied", "2026-07-14T22:30:00+03:00", {}, "July 14, 2026 at 10:30 PM"],
  ["a pattern defines the order", "14.07.2026 22:30", { pattern: "dd.MM.yyyy HH:mm" }, "July 15, 2026 at 1:30 AM"],
  ["a day stays the same day west of Greenwich", "1991-03-14", { zone: "America/Los_Angeles" }, "March 14, 1991"],
  ["a day parsed by a pattern stays the same too", "14/03/1991", { pattern: "dd/MM/yyyy", zone: "America/Los_Angeles" }, "March 14, 1991"],
  ["a day that does not exist", "2026-02-30", {}, ""],
  ["a birthday with a hidden year", "0000-03-14", {}, "March 14"],
  ["text without a date", "soon", {}, ""],
  ["an unknown time zone", "2026-07-14T22:30:00Z", { zone: "Mars/Base" }, ""],
])("%s", (_, value, options, text) => expect(formatText(value, options).replaceAll("\u202f", " ")).toBe(text));

test("no value means now", () => {
  // Compares days only, because the two calls can read the clock at different milliseconds.
  expect(formatDate(parseDate(null), "en", fullDate)).toBe(formatDate(parseDate(new Date()), "en", fullDate));
});

test("whether two times are on the same day depends on the time zone", () => {
  // In Kyiv, these are 11 PM on 14 July and 1 AM on 15 July.
  const [evening, night] = [parseDate("2026-07-14T20:00Z")!, parseDate("2026-07-14T22:00Z")!];
  expect([isSameDay(evening, night, "utc"), isSameDay(evening, night, "Europe/Kyiv")]).toEqual([true, false]);
});

/** Timestamps around month ends, leap days and daylight saving changes, tested in pairs. */
const moments = [
  "2020-02-29T12:00:00Z",
  "2023-01-31T23:30:00Z",
  "2024-02-29T00:10:00Z",
  "2025-03-30T00:59:00Z",
  "2025-03-30T01:30:00Z",
  "2025-10-26T00:30:00Z",
  "2026-07-14T09:00:00Z",
  "2026-07-14T09:38:00Z",
  "2026-08-31T20:59:59Z",
].map((text) => Date.parse(text));

// Each of the nine moments serves as the present for the eight others, which gives 72 pairs per
// zone, both past and future.
test.each(["utc", "Europe/Kyiv", "America/Los_Angeles"])("periods and relative times in %s match the date library", (zone) => {
  for (const now of moments)
    for (const time of moments.filter((other) => other !== now)) {
      const [then, present] = [time, now].map((millis) => DateTime.fromMillis(millis, { zone }));
      const date = { time, isDay: false };
      const phrase = then!.toRelative({ base: present, unit: ["years", "months", "days", "hours", "minutes"], locale: "en" });
      expect(formatRelativeTime(date, "en", zone, now), `${then} at ${present}`).toBe(phrase);
      // `splitSpan` gets local times as UTC timestamps, so both ends are shifted to the zone
      // first.
      const clock = clockTime({ time: now, isDay: false }, zone);
      const span = Object.fromEntries(splitSpan(clockTime(date, zone), clock, ["months", "years"]));
      // A start after the end gives zeros instead of negative counts, so these pairs are not
      // compared with the library's difference.
      if (time > now) {
        expect(span, `${then} is yet to come at ${present}`).toEqual({ years: 0, months: 0 });
        continue;
      }
      // The library leaves a fraction in the smallest unit, here the months, so it is rounded down
      // to match.
      const { years, months } = present!.diff(then!, ["years", "months"]).toObject();
      expect(span, `${then} to ${present}`).toEqual({ years, months: Math.floor(months!) });
    }
});

test("relative times count the elapsed minutes when clocks go back", () => {
  // Clocks in Kyiv go back at 01:00Z, so these moments read 3:50 and 3:10. By local time, the
  // later one would seem 40 minutes earlier.
  const [past, now] = [Date.parse("2026-10-25T00:50:00Z"), Date.parse("2026-10-25T01:10:00Z")];
  expect(formatRelativeTime({ time: past, isDay: false }, "en", "Europe/Kyiv", now)).toBe("20 minutes ago");
});

// It is 1:30 AM on 15 July in Kyiv. Half a minute either way contains no whole minute, hence
// "now". Calendar days are compared with the local day, so 15 July is "today" although it is still
// 14 July in UTC.
test.each([
  ["2026-07-14T22:29:30Z", "now"],
  ["2026-07-14T22:30:30Z", "now"],
  ["2026-07-14", "1 day ago"],
  ["2026-07-15", "today"],
  ["2026-07-16", "in 1 day"],
  ["2025-07-15", "1 year ago"],
])("in the night of 15 July in Kyiv, %s is %s", (value, text) => {
  const now = Date.parse("2026-07-14T22:30:00Z");
  expect(formatRelativeTime(parseDate(value)!, "en", "Europe/Kyiv", now)).toBe(text);
});

// Counts are rounded down: one minute short of two days is 1 day. If the end is a calendar day,
// the start counts as its local day: 20:59Z is 11:59 PM on 12 July in Kyiv, two days before 14
// July. An end before the start gives zero.
test.each([
  ["2026-07-12T22:31:00Z", "2026-07-14T22:30:00Z", "1 days"],
  ["2026-07-13T22:31:00Z", "2026-07-14T22:30:00Z", "23 hours"],
  ["2026-07-14T22:31:00Z", "2026-07-14T22:30:00Z", "0 minutes"],
  ["2026-07-12T20:59:00Z", "2026-07-14", "2 days"],
  ["2026-07-14T09:00:00Z", "2026-07-14", "0 days"],
])("from %s to %s it is %s", (from, to, expected) => {
  const [unit, count] = distanceBetween(parseDate(from)!, parseDate(to)!, "Europe/Kyiv");
  // Joins the raw unit name, which is why one day reads "1 days".
  expect(`${count} ${unit}`).toBe(expected);
});
