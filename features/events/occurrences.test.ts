/*
 * Checks how events, yearly dates and holidays become calendar entries, and which days an entry
 * covers. The series tests share `weekly` and `days` and vary only the time zone or the
 * invitation, so a change to either constant affects several expected lists. The other tests bring
 * their own data and concentrate on the edges: leap days, turns of the year and periods that begin
 * or end near the date.
 */
import { expect, test } from "vitest";
import { daysOf } from "#kit/calendar/items.ts";
import { anniversaryEntries, birthdayEntries, eventEntries, holidayEntries, anniversariesIn, type CalendarEntry } from "./occurrences.ts";

/**
 * Puts the start before the title, so one comparison covers the times, the titles and the order of
 * the entries.
 */
const toTexts = (entries: CalendarEntry[]) => entries.map(({ title, start }) => `${start} ${title}`);

/**
 * Stored times are in UTC. Monday 00:30 in Berlin is 23:30 on Sunday until 28 March and 22:30
 * afterwards, which is why `exclude` and `childrenStartDate` end in 22:30 while `start` ends in
 * 23:30.
 */
const weekly = {
  id: "series",
  title: "Night shift",
  timezone: "Europe/Berlin",
  // Mondays at 00:30, across the change to summer time on 28 March
  start: "2027-03-14 23:30",
  end: "2027-03-15 00:30",
  recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"],
  exclude: ["2027-04-04 22:30"],
  type: { color: "no_color" },
  children: [
    {
      id: "moved",
      title: "Later",
      childrenStartDate: "2027-03-28 22:30",
      start: "2027-03-30 07:00",
      end: "2027-03-30 08:00",
      type: { color: "rose" },
    },
  ],
};
const days = { first: "2027-03-15", last: "2027-04-12" };

test("a series is shown in the viewer's time zone, with moved occurrences and without deleted ones", () => {
  // The occurrence of 29 March is replaced by the child at 07:00 UTC on 30 March, which is 09:00
  // in Berlin. The one of 5 April is missing because it is stored as 22:30 on 4 April in
  // `exclude`.
  expect(toTexts(eventEntries([weekly], days, "Europe/Berlin"))).toEqual([
    "2027-03-15 00:30 Night shift",
    "2027-03-22 00:30 Night shift",
    "2027-03-30 09:00 Later",
    "2027-04-12 00:30 Night shift",
  ]);
  // New York had already changed to summer time on 14 March
  expect(toTexts(eventEntries([weekly], days, "America/New_York"))).toEqual([
    "2027-03-21 19:30 Night shift",
    "2027-03-30 03:00 Later",
    "2027-04-11 18:30 Night shift",
  ]);
});

test("a person removed from a moved occurrence sees it neither at the new time nor at the old one", () => {
  // `eventEntries` hides a child only if `isInvited` is exactly false, so the children of
  // `weekly`, which lack the property, stay visible even with `ownOnly`.
  const withoutInvitation = { ...weekly, children: weekly.children.map((child) => ({ ...child, isInvited: false })) };
  expect(toTexts(eventEntries([withoutInvitation], days, "Europe/Berlin", { ownOnly: true }))).toEqual([
    "2027-03-15 00:30 Night shift",
    "2027-03-22 00:30 Night shift",
    "2027-04-12 00:30 Night shift",
  ]);
});

test("a moved occurrence has its own colour and URL", () => {
  // In UTC the first occurrence lasts from 23:30 on 14 March to 00:30 on 15 March. It still
  // reaches into the period, which makes the moved one the third entry.
  const [, , moved] = eventEntries([weekly], days, "utc");
  expect(moved).toMatchObject({ color: "rose", occurrence: { eventId: "series", childId: "moved", utc: { start: "2027-03-30 07:00" } } });
});

// One candidate is built for each calendar year the period touches, then filtered. From 2026-12-28
// to 2027-02-07 these are 2026-01-01 and 2027-01-01, and only the second lies inside.
test.each([
  ["1990-05-04", "2027-04-26", "2027-06-06", ["2027-05-04"]],
  ["2000-01-01", "2026-12-28", "2027-02-07", ["2027-01-01"]],
  ["2000-12-31", "2025-12-01", "2026-12-31", ["2025-12-31", "2026-12-31"]],
  ["2000-02-29", "2027-01-25", "2027-03-07", ["2027-02-28"]],
  ["2000-02-29", "2028-01-31", "2028-03-12", ["2028-02-29"]],
  ["2000-05-04", "2027-05-05", "2027-06-06", []],
])("anniversaries of %s between %s and %s: %j", (date, first, last, found) =>
  expect(anniversariesIn(date, { first, last })).toEqual(found),
);

test("the first day at work is no anniversary, while the day of birth is a birthday", () => {
  // The period contains 4 May twice, so the results differ only in whether the entry on the
  // starting date itself is dropped.
  const days = { first: "2025-05-01", last: "2026-05-31" };
  const person = { id: "1", name: "Ada", hireDate: "2025-05-04", birthDate: "2025-05-04" };
  expect(toTexts(anniversaryEntries([person], days))).toEqual(["2026-05-04 Ada"]);
  expect(toTexts(birthdayEntries([person], days))).toEqual(["2025-05-04 Ada", "2026-05-04 Ada"]);
});

test("a holiday calendar shared by offices is shown once, without a 29 February that does not exist", () => {
  const holidays = [
    { id: "leap", day: "2000-02-29", name: "Leap Day" },
    { id: "day", day: "2000-05-01", name: "Labour Day" },
  ];
  // Both offices refer to the same calendar id, by which `holidayEntries` removes duplicates.
  const shared = { id: "calendar", days: holidays };
  const offices = [{ holidays: [shared] }, { holidays: [shared] }];
  expect(toTexts(holidayEntries(offices, { first: "2025-02-01", last: "2025-05-31" }))).toEqual(["2025-05-01 Labour Day"]);
});

// An end at midnight does not count the day it begins, unless the entry also starts at that
// moment. Ends without a time include their day.
test.each([
  ["2027-05-04 22:00", "2027-05-05 02:00", "2027-05-04", "2027-05-05"],
  ["2027-05-04 22:00", "2027-05-05 00:00", "2027-05-04", "2027-05-04"],
  ["2027-05-04 00:00", "2027-05-04 00:00", "2027-05-04", "2027-05-04"],
  ["2027-05-04", "2027-05-06", "2027-05-04", "2027-05-06"],
])("an entry from %s to %s is shown from %s to %s", (start, end, first, last) => expect(daysOf({ start, end })).toEqual({ first, last }));
