/*
 * Checks how dates are read, written, compared and measured, partly against fixed texts and partly
 * against Luxon's results. Texts are mostly read by `parseDate` first, and the moment is then
 * formatted or measured in a named time zone. Relative times take the current time as an argument,
 * so these tests need no fake clock.
 */
import { DateTime } from "luxon";
import { expect, test } from "vitest";
import { clockTime, fullDate, fullDateTime, isSameDay, parseDate, formatDate } from "./moments.ts";
import { writeRelativeTime } from "./RelativeTimeText.tsx";
import { splitSpan } from "./spans.ts";
import { distanceBetween } from "./TimeDistanceText.tsx";

/**
 * Reads a value and writes it in English, in Kyiv time unless a case names another zone. A pattern
 * only affects reading, the zone and format only writing.
 */
const written = (value: string, { pattern = undefined as string | undefined, zone = "Europe/Kyiv", format = fullDateTime } = {}) =>
  formatDate(parseDate(value, pattern), "en", format, zone);

// Kyiv is three hours ahead of UTC in July, so 22:30 UTC is 1:30 on the next day. Values without a
// time skip this shift, and unreadable dates or zones give an empty text. The narrow space that
// `Intl` may put before AM and PM is replaced to keep the expected texts readable.
test.each([
  ["a moment moves to the zone", "2026-07-14T22:30:00Z", {}, "July 15, 2026 at 1:30 AM"],
  ["a time without a zone is one in UTC", "2026-07-14T22:30", {}, "July 15, 2026 at 1:30 AM"],
  ["an offset counts", "2026-07-14T22:30:00+03:00", {}, "July 14, 2026 at 10:30 PM"],
  ["a pattern tells the order", "14.07.2026 22:30", { pattern: "dd.MM.yyyy HH:mm" }, "July 15, 2026 at 1:30 AM"],
  ["a day stays the same day west of Greenwich", "1991-03-14", { zone: "America/Los_Angeles" }, "March 14, 1991"],
  ["a day read by a pattern is one too", "14/03/1991", { pattern: "dd/MM/yyyy", zone: "America/Los_Angeles" }, "March 14, 1991"],
  ["a day that no calendar has", "2026-02-30", {}, ""],
  ["a birthday whose year one may not know", "0000-03-14", {}, "March 14"],
  ["words", "soon", {}, ""],
  ["a zone that the browser does not know", "2026-07-14T22:30:00Z", { zone: "Mars/Base" }, ""],
])("%s", (_, value, options, text) => expect(written(value, options).replaceAll("\u202f", " ")).toBe(text));

test("no value means now, and days are told apart in the zone", () => {
  expect(formatDate(parseDate(null), "en", fullDate)).toBe(formatDate(parseDate(new Date()), "en", fullDate));
  // In Kyiv these are 23:00 on 14 July and 1:00 on 15 July, so midnight lies between them there
  // but not in UTC.
  const [evening, night] = [parseDate("2026-07-14T20:00Z")!, parseDate("2026-07-14T22:00Z")!];
  expect([isSameDay(evening, night, "utc"), isSameDay(evening, night, "Europe/Kyiv")]).toEqual([true, false]);
});

/** All pairs of moments around month ends, leap days and daylight saving changes. */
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

// Nine moments give 72 ordered pairs in each zone, so every pair is tested in both directions.
test.each(["utc", "Europe/Kyiv", "America/Los_Angeles"])("spans and phrases in %s are those of the date library", (zone) => {
  for (const now of moments)
    for (const time of moments.filter((other) => other !== now)) {
      const [then, present] = [time, now].map((millis) => DateTime.fromMillis(millis, { zone }));
      const moment = { time, isDay: false };
      const phrase = then!.toRelative({ base: present, unit: ["years", "months", "days", "hours", "minutes"], locale: "en" });
      expect(writeRelativeTime(moment, "en", zone, now), `${then} at ${present}`).toBe(phrase);
      const clock = clockTime({ time: now, isDay: false }, zone);
      // The order of the units does not matter here, because `splitSpan` goes through its own list
      // from the largest unit down.
      const span = Object.fromEntries(splitSpan(clockTime(moment, zone), clock, ["months", "years"]));
      // `splitSpan` does not count backwards, while Luxon's difference would be negative, so
      // future moments are compared with zeros instead.
      if (time > now) {
        expect(span, `${then} is yet to come at ${present}`).toEqual({ years: 0, months: 0 });
        continue;
      }
      // Luxon puts the fraction into the smallest unit; rounding down leaves the full months that
      // `splitSpan` counts.
      const { years, months } = present!.diff(then!, ["years", "months"]).toObject();
      expect(span, `${then} to ${present}`).toEqual({ years, months: Math.floor(months!) });
    }
});

test("what was written before clocks went back is minutes old in the hour that they repeat", () => {
  // Kyiv's clocks show 3:50 and then 3:10, which looks like 40 minutes backwards although 20
  // minutes have passed.
  const [written, now] = [Date.parse("2026-10-25T00:50:00Z"), Date.parse("2026-10-25T01:10:00Z")];
  expect(writeRelativeTime({ time: written, isDay: false }, "en", "Europe/Kyiv", now)).toBe("20 minutes ago");
});

test("less than a minute is now, and a day is near or far by the calendar of the zone", () => {
  // It is already 1:30 on 15 July in Kyiv, so 14 July is yesterday although UTC still has that
  // date.
  const now = Date.parse("2026-07-14T22:30:00Z");
  const tell = (time: string) => writeRelativeTime(parseDate(time)!, "en", "Europe/Kyiv", now);
  const times = ["2026-07-14T22:29:30Z", "2026-07-14T22:30:30Z", "2026-07-14", "2026-07-15", "2026-07-16", "2025-07-15"];
  expect(times.map(tell)).toEqual(["now", "now", "1 day ago", "today", "in 1 day", "1 year ago"]);
});

// Two moments are measured by elapsed time: one minute short of two days counts as one day. If the
// end is a plain day, calendar days count, so 23:59 on 12 July in Kyiv is two days before 14 July.
test.each([
  ["2026-07-12T22:31:00Z", "2026-07-14T22:30:00Z", "1 days"],
  ["2026-07-13T22:31:00Z", "2026-07-14T22:30:00Z", "23 hours"],
  ["2026-07-14T22:31:00Z", "2026-07-14T22:30:00Z", "0 minutes"],
  ["2026-07-12T20:59:00Z", "2026-07-14", "2 days"],
  ["2026-07-14T09:00:00Z", "2026-07-14", "0 days"],
])("from %s to %s it is %s", (from, to, expected) => {
  const [unit, count] = distanceBetween(parseDate(from)!, parseDate(to)!, "Europe/Kyiv");
  expect(`${count} ${unit}`).toBe(expected);
});
