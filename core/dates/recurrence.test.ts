/*
 * Checks that recurring events expand to the right days at their own time of day, and that rules
 * survive reading and writing. The sample event starts on Monday 6 May 2024 at 22:30 and lasts 1
 * hour 45 minutes, so each occurrence must end on the following day.
 */
import { expect, test } from "vitest";
import { DateTime } from "./luxon.ts";
import { expandRecurringEvent, parseRecurrenceRule, yearlyRecurrenceRule } from "./recurrence.ts";

const expand = (recurrenceRule: string, start: string, end: string) =>
  expandRecurringEvent({
    recurrenceRule,
    eventStart: "2024-05-06 22:30",
    eventEnd: "2024-05-07 00:15",
    dateRange: { start: DateTime.fromISO(start), end: DateTime.fromISO(end) },
  }).map((occurrence) => `${occurrence.start.toFormat("MM-dd HH:mm")} to ${occurrence.end.toFormat("MM-dd HH:mm")}`);

// The event's own start replaces a `DTSTART` in the rule, so the five-day rule counts from 6 May
// and not from 2020. In the last row, the occurrences on 7 and 9 May fall exactly on the range's
// ends and are left out.
test.each([
  ["a weekly event", "RRULE:FREQ=WEEKLY;BYDAY=MO,WE", "2024-05-01", "2024-05-14", ["05-06", "05-08", "05-13"]],
  ["an event that ended", "RRULE:FREQ=DAILY;COUNT=2", "2024-05-01", "2024-05-14", ["05-06", "05-07"]],
  [
    "an event with a start in its text",
    "DTSTART:20200101T000000Z\nRRULE:FREQ=DAILY;INTERVAL=5",
    "2024-05-01",
    "2024-05-14",
    ["05-06", "05-11"],
  ],
  ["the last Monday", "RRULE:FREQ=MONTHLY;BYDAY=MO;BYSETPOS=-1", "2024-05-01", "2024-07-01", ["05-27", "06-24"]],
  ["a range that begins and ends with an occurrence", "FREQ=DAILY", "2024-05-07T22:30", "2024-05-09T22:30", ["05-08"]],
])("%s occurs at its time of day", (_, rule, start, end, days) => {
  const next = (day: string) => DateTime.fromFormat(day, "MM-dd").plus({ day: 1 }).toFormat("MM-dd");
  expect(expand(rule, start, end)).toEqual(days.map((day) => `${day} 22:30 to ${next(day)} 00:15`));
});

test("rules are read and written", () => {
  expect(parseRecurrenceRule("")).toBeUndefined();
  expect(parseRecurrenceRule("DTSTART:20240506T080000Z\nRRULE:FREQ=WEEKLY;INTERVAL=2")?.options).toMatchObject({
    interval: 2,
    dtstart: new Date("2024-05-06T08:00:00Z"),
  });
  // Without a start, the written rule has no `DTSTART` line.
  expect(yearlyRecurrenceRule().toString()).toBe("RRULE:FREQ=YEARLY");
  expect(yearlyRecurrenceRule(DateTime.utc(2024, 5, 6)).toString()).toBe("DTSTART:20240506T000000Z\nRRULE:FREQ=YEARLY");
});
