/*
 * Checks recurring events from the form to the calendar. The table of cases follows a full round
 * trip: form fields become a rule, the rule is expanded in the event's time zone, and its text is
 * parsed back into fields. The later tests share one weekly series and override parts of it to
 * check changed and deleted occurrences, range boundaries, the shortcuts for distant ranges, and
 * rules that are invalid or never occur. The last ones cover local times that clocks show twice.
 */
import { expect, test } from "vitest";
import { firstTimes, generatedTimes, occurrencesOf, recursIn } from "./recurrence.ts";
import { buildRecurrenceRule, parseRecurrenceFields, type RecurrenceFields } from "./recurrenceFields.ts";
import { readRule } from "./recurrenceRule.ts";
import { convertLocalTime, parseZonedTime, parseLocalTime, formatZonedTime, formatLocalTime } from "./localTime.ts";

type Case = {
  title: string;
  /** Start in local time, and its time zone. */
  start: string;
  /**
   * Europe/Berlin if missing.
   */
  zone?: string;
  /**
   * Input for building the rule, and also what parsing it must return, apart from `reopened`.
   */
  fields: Partial<RecurrenceFields>;
  /**
   * Text after "RRULE:", so without the DTSTART line that custom rules begin with.
   */
  rule: string;
  /** First occurrences in local time, "MM-dd HH:mm". */
  dates: string[];
  /** Fields that the form shows after reopening, if it finds a simpler choice. */
  reopened?: Partial<RecurrenceFields>;
};

const custom = (customMetric: RecurrenceFields["customMetric"], customInterval: number, overrides: Partial<RecurrenceFields> = {}) => ({
  frequency: "CUSTOM" as const,
  customMetric,
  customInterval,
  ...overrides,
});

/**
 * Dates follow the local clock, not a fixed UTC offset. UNTIL is inclusive: 01:30 UTC on 26
 * October is 02:30 in Berlin, where winter time began the day before, so that day still counts. A
 * monthly weekday counts as the last one if a week later is outside the month: 26 + 7 is more than
 * June's 30 days, which gives BYSETPOS=-1 and then 31 July, a fifth Friday.
 */
const cases: Case[] = [
  {
    title: "daily, across the start of summer time",
    start: "2026-03-28 09:00",
    fields: { frequency: "DAILY" },
    rule: "FREQ=DAILY",
    dates: ["03-28 09:00", "03-29 09:00", "03-30 09:00"],
  },
  {
    title: "daily at a time that clocks skip",
    start: "2026-03-28 02:30",
    fields: { frequency: "DAILY", endType: "AFTER_EVENTS", endCount: 3 },
    rule: "FREQ=DAILY;COUNT=3",
    dates: ["03-28 02:30", "03-29 03:30", "03-30 02:30"],
  },
  {
    title: "daily at a time that clocks show twice, until a day",
    start: "2026-10-24 02:30",
    fields: { frequency: "DAILY", endType: "DATE", endDate: "2026-10-26T01:30:00.000Z" },
    rule: "FREQ=DAILY;UNTIL=20261026T013000Z",
    dates: ["10-24 02:30", "10-25 02:30", "10-26 02:30"],
  },
  {
    title: "weekly, half an hour after midnight",
    start: "2026-10-19 00:30",
    fields: { frequency: "WEEKLY" },
    rule: "FREQ=WEEKLY;BYDAY=MO",
    dates: ["10-19 00:30", "10-26 00:30", "11-02 00:30"],
  },
  {
    title: "weekly, late in the evening in the west",
    start: "2026-03-02 20:30",
    zone: "America/New_York",
    fields: { frequency: "WEEKLY" },
    rule: "FREQ=WEEKLY;BYDAY=MO",
    dates: ["03-02 20:30", "03-09 20:30", "03-16 20:30"],
  },
  {
    title: "every weekday from a Saturday on",
    start: "2026-05-02 03:00",
    zone: "Asia/Kolkata",
    fields: { frequency: "EVERY_WEEKDAY" },
    rule: "FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR",
    dates: ["05-04 03:00", "05-05 03:00", "05-06 03:00"],
  },
  {
    title: "on the second Monday",
    start: "2026-06-08 00:30",
    fields: { frequency: "MONTHLY" },
    rule: "FREQ=MONTHLY;BYDAY=MO;BYSETPOS=2",
    dates: ["06-08 00:30", "07-13 00:30", "08-10 00:30"],
  },
  {
    title: "on the last Friday, which is the fourth at first",
    start: "2026-06-26 12:00",
    fields: { frequency: "MONTHLY" },
    rule: "FREQ=MONTHLY;BYDAY=FR;BYSETPOS=-1",
    dates: ["06-26 12:00", "07-31 12:00", "08-28 12:00"],
  },
  {
    title: "yearly on 29 February",
    start: "2024-02-29 08:00",
    fields: { frequency: "YEARLY" },
    rule: "FREQ=YEARLY;BYMONTH=2;BYMONTHDAY=29",
    dates: ["02-29 08:00", "02-29 08:00"],
  },
  {
    title: "every second week on two days",
    start: "2026-05-05 10:00",
    fields: custom("WEEKLY", 2, { customWeekdays: [1, 3] }),
    rule: "FREQ=WEEKLY;INTERVAL=2;BYDAY=TU,TH",
    dates: ["05-05 10:00", "05-07 10:00", "05-19 10:00"],
  },
  {
    title: "every month on its last day",
    start: "2026-01-31 10:00",
    fields: custom("MONTHLY", 1, { customMonth: "DAY" }),
    rule: "FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=-1",
    dates: ["01-31 10:00", "02-28 10:00", "03-31 10:00"],
  },
  {
    title: "on the 30th, which February lacks",
    start: "2026-01-30 10:00",
    fields: custom("MONTHLY", 1, { customMonth: "DAY" }),
    rule: "FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=30",
    dates: ["01-30 10:00", "03-30 10:00", "04-30 10:00"],
  },
  {
    title: "every third month on a weekday",
    start: "2026-01-05 10:00",
    // The form still contains weekdays selected for a weekly rule, which a monthly rule ignores.
    fields: custom("MONTHLY", 3, { customMonth: "WEEKDAY", customWeekdays: [4] }),
    rule: "FREQ=MONTHLY;INTERVAL=3;BYDAY=MO;BYSETPOS=1",
    dates: ["01-05 10:00", "04-06 10:00", "07-06 10:00"],
    reopened: { customWeekdays: undefined },
  },
  {
    title: "every day, as a custom rule",
    start: "2026-01-05 10:00",
    fields: custom("DAILY", 1),
    rule: "FREQ=DAILY;INTERVAL=1",
    dates: ["01-05 10:00", "01-06 10:00", "01-07 10:00"],
    reopened: { frequency: "DAILY" },
  },
  {
    title: "every second year",
    start: "2026-01-05 10:00",
    fields: custom("YEARLY", 2),
    rule: "FREQ=YEARLY;INTERVAL=2",
    dates: ["01-05 10:00", "01-05 10:00"],
  },
];

test.each(cases)("$title", ({ start: localStart, zone = "Europe/Berlin", fields, rule, dates, reopened }) => {
  const start = convertLocalTime(localStart, zone, "utc");
  const text = buildRecurrenceRule({ ...fields, start, timezone: zone });
  expect(text.split("RRULE:")[1]).toBe(rule);

  // Each event lasts one hour. It is added in UTC, so a clock change cannot alter the duration.
  const end = formatLocalTime(parseLocalTime(start) + 3_600_000);
  // Five calendar years are enough for the rarest case: from 2024, the range ends on 1 January
  // 2029 and so contains 29 February 2028.
  const found = generatedTimes(
    { start, end, timezone: zone, recurrence: [text] },
    { start, end: `${Number(start.slice(0, 4)) + 5}-01-01 00:00` },
  );
  // Endless series have more occurrences in the range than the case lists, so the surplus is cut
  // off. `slice(5)` drops the year, which is why yearly cases repeat the same date.
  expect(found.slice(0, dates.length).map((times) => convertLocalTime(times.start, "utc", zone).slice(5))).toEqual(dates);
  // A series with an end has no other occurrences.
  if (fields.endType) expect(found).toHaveLength(dates.length);

  // Later spreads win: no end by default, then the case's fields, then what the form simplifies.
  // `toMatchObject` ignores further properties, such as the `customMetric` that parsing returns
  // for simple rules too.
  expect(parseRecurrenceFields(text, { start, timezone: zone })).toMatchObject({ endType: "NEVER", ...fields, ...reopened });
});

/**
 * 4 May 2026 is a Monday, and 08:00 UTC is 10:00 in Berlin in summer.
 */
const weekly = {
  id: "series",
  title: "Team",
  start: "2026-05-04 08:00",
  end: "2026-05-04 09:00",
  timezone: "Europe/Berlin",
  recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"],
};

test("a moved occurrence appears only at its new time", () => {
  // Replaces the occurrence of 11 May and falls on the day of the regular one of 18 May, so both
  // must appear there.
  const moved = {
    id: "moved",
    title: "Team, later",
    start: "2026-05-18 10:00",
    end: "2026-05-18 11:00",
    childrenStartDate: "2026-05-11 08:00",
  };
  const series = { ...weekly, children: [moved], exclude: ["2026-05-25 08:00"] };
  // The range is in UTC, but the returned starts are in New York time, four hours behind in May.
  const startsIn = (start: string, end: string) =>
    occurrencesOf(series, { start, end }, "America/New_York").map((one) => `${one.childId ?? one.eventId} ${one.start}`);
  // The replaced start hides the generated occurrence, and the changed one is matched by its own
  // time, so this week is empty.
  expect(startsIn("2026-05-11 00:00", "2026-05-17 23:59")).toEqual([]);
  // 25 May is missing because it is excluded.
  expect(startsIn("2026-05-18 00:00", "2026-05-31 23:59")).toEqual(["series 2026-05-18 04:00", "moved 2026-05-18 06:00"]);
});

test("a range includes its boundaries, but no occurrence that ends at its start", () => {
  const starts = (start: string, end: string) => generatedTimes(weekly, { start, end }).map((times) => times.start.slice(5, 10));
  expect(starts("2026-05-04 08:00", "2026-05-11 08:00")).toEqual(["05-04", "05-11"]);
  // The range begins one minute before the first occurrence ends and stops one minute before the
  // second starts.
  expect(starts("2026-05-04 08:59", "2026-05-11 07:59")).toEqual(["05-04"]);
  expect(starts("2026-05-04 09:00", "2026-05-11 07:59")).toEqual([]);
});

// Skipping ahead must keep the phase of an interval: every third day stays in step only if whole
// multiples of three days are skipped. The monthly rule without a day must keep the 4th from the
// series' start, although the skipped start is moved to the first of a month.
test.each([
  "FREQ=DAILY;INTERVAL=3",
  "FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,FR",
  "FREQ=WEEKLY;BYDAY=SU",
  "FREQ=MONTHLY;BYMONTHDAY=31",
  "FREQ=MONTHLY;INTERVAL=2",
  "FREQ=MONTHLY;BYDAY=FR;BYSETPOS=-1",
])("%s has the same occurrences years later, whether or not it is iterated from its start", (recurrence) => {
  const series = { ...weekly, start: "2020-05-04 08:00", end: "2020-05-04 09:00", recurrence: [recurrence] };
  const range = { start: "2026-03-01 00:00", end: "2026-06-15 00:00" };
  // Rules with a count are always iterated from their start.
  const iterated = generatedTimes({ ...series, recurrence: [`${recurrence};COUNT=3000`] }, range);
  // Without this, two empty lists would pass as equal. The count of 3000 reaches far enough: with
  // an interval of three days it covers about 24 years from 2020.
  expect(iterated.length).toBeGreaterThan(1);
  expect(generatedTimes(series, range)).toEqual(iterated);
});

// The range must be at least as long as the longest period: 14 days for every second week, 31 for
// a month. BYSETPOS adds six days, so 12 May to 19 June (38 days) is sufficient, but to 12 June
// (31 days) is not. Days after the 28th give false for any range, since some months lack them.
test.each([
  ["FREQ=DAILY", "2026-03-02 00:00", "2026-03-03 00:00", true],
  ["FREQ=WEEKLY;INTERVAL=2;BYDAY=MO", "2026-03-02 00:00", "2026-03-16 00:00", true],
  ["FREQ=MONTHLY;BYMONTHDAY=15", "2026-03-16 00:00", "2026-04-17 00:00", true],
  ["FREQ=MONTHLY;BYDAY=MO;BYSETPOS=2", "2026-05-12 00:00", "2026-06-19 00:00", true],
  // 8 June is in the range, but the rule alone does not guarantee an occurrence: second Mondays can be five weeks apart.
  ["FREQ=MONTHLY;BYDAY=MO;BYSETPOS=2", "2026-05-12 00:00", "2026-06-12 00:00", false],
  ["FREQ=MONTHLY;INTERVAL=2;BYMONTHDAY=31", "2026-08-01 00:00", "2026-12-31 00:00", false],
  ["FREQ=YEARLY;BYMONTH=2;BYMONTHDAY=29", "2025-01-01 00:00", "2027-12-31 00:00", false],
])("%s certainly has an occurrence from %s to %s: %s", (recurrence, start, end, expected) => {
  // Starts before all ranges, because `recursIn` returns false for a series that starts after the
  // range does.
  const series = { ...weekly, start: "2024-01-01 08:00", end: "2024-01-01 09:00", recurrence: [recurrence] };
  expect(recursIn(series, { start, end })).toBe(expected);
  // Only a positive answer is a promise that can be compared with the real occurrences; false
  // leaves it open whether there are any.
  if (expected) expect(generatedTimes(series, { start, end })).not.toEqual([]);
});

// `generatedTimes` treats an event without a valid rule as a single one, so rejected text yields
// at most the event's own times. An interval of zero would also give a period of zero, by which
// `laterStart` divides.
test.each([
  "",
  "FREQ=SECONDLY",
  "FREQ=DAILY;INTERVAL=0",
  "FREQ=DAILY;COUNT=0",
  "FREQ=DAILY;BYMONTH=2;BYMONTHDAY=30",
  "FREQ=WEEKLY;BYDAY=XX",
  "FREQ=constructor",
  "FREQ=DAILY;FREQ=DAILY",
  "FREQ=DAILY;UNTIL=tomorrow",
])("%j is not a valid rule", (text) => expect(readRule(text)).toBeUndefined());

// `firstTimes` does not fall back to the planned start, so callers must handle undefined.
test("a series without occurrences has no first one", () => {
  const firstTimesOf = (recurrence: string) => firstTimes({ ...weekly, recurrence: [recurrence] });
  expect(firstTimesOf("FREQ=YEARLY;BYMONTH=2;BYMONTHDAY=30")).toBeUndefined();
  // The end, 1 January 2026, is before the start in May.
  expect(firstTimesOf("FREQ=DAILY;UNTIL=20260101T000000Z")).toBeUndefined();
});

const newYork = "America/New_York";

// Clocks go back at 06:00 UTC, so 01:30 occurs twice. The first one, at UTC-4, is written plainly;
// the second carries its offset in minutes, -300. 02:30 is unique again and needs none.
test.each([
  ["2026-11-01 05:30", "2026-11-01 01:30"],
  ["2026-11-01 06:30", "2026-11-01 01:30 -300"],
  ["2026-11-01 07:30", "2026-11-01 02:30"],
])("%s in UTC is %s in a zone whose clocks are set back at two", (utc, local) => {
  // Checks both directions at once, so that the written form leads back to the same moment.
  expect([formatZonedTime(parseLocalTime(utc), newYork), formatLocalTime(parseZonedTime(local, newYork))]).toEqual([local, utc]);
});

test("a local time is invalid if the zone has another offset on that day", () => {
  // On 2 November the offset is already -300, so -240 matches no moment of that day.
  expect(parseZonedTime("2026-11-02 01:30 -240", newYork)).toBeNaN();
});
