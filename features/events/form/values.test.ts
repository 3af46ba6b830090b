/*
 * Checks the way from a URL to an occurrence, from there to form values, and from edited values
 * back to a request. Nearly all cases start from one weekly series in Berlin: `findOpened` picks
 * an occurrence, `toValues` fills the form, `edit` lays the user's changes over it, and `toBody`,
 * `scopesFor` or the schema gives the result. The same moment appears in three notations: stored
 * times are UTC text, form values are ISO strings, and request times are local to the event's
 * zone. Tests that need another series spread the shared one into a copy.
 */
import { expect, test } from "vitest";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { findOccurrence, findOpened } from "../opened.ts";
import type { EventEntry } from "../store.ts";
import { emptyValues, shiftWithStart, schema, scopesFor, toBody, toValues, type Values } from "./values.ts";
import { safeParse } from "valibot";

/**
 * The participation and the user have different ids, so a body with "bob" in `members` proves that
 * the user's id is sent.
 */
const person = (id: string, role: string) => ({ id: `${id} takes part`, role, user: { id, name: id } });
/**
 * Planned for Monday, 12 October, 00:30 in Berlin (`childrenStartDate`), but held on Tuesday, 13
 * October, at 12:00. The differing weekdays matter to the tests that build rules from this child.
 */
const moved = {
  id: "moved",
  title: "Team, elsewhere",
  start: "2026-10-13 10:00",
  end: "2026-10-13 11:00",
  timezone: "Europe/Berlin",
  childrenStartDate: "2026-10-11 22:30",
  childrenEndDate: "2026-10-11 23:30",
};
// Mondays at 00:30 in Berlin, which are Sundays in UTC
const series = {
  id: "series",
  title: "Team",
  start: "2026-10-04 22:30",
  end: "2026-10-04 23:30",
  timezone: "Europe/Berlin",
  type: { id: "meeting" },
  members: [person("ann", "creator"), person("bob", "member")],
  recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"],
  exclude: ["2026-10-18 22:30"],
  children: [moved],
} as unknown as EventEntry;

/**
 * Monday, 2 November, 00:30 in Berlin. Summer time has ended, so the UTC time is 23:30, not 22:30
 * as in October.
 */
const november = { start: "2026-11-01 23:30", end: "2026-11-02 00:30" };

// `toMatchObject` compares just the listed fields. The moved occurrence must be found both by its
// id and by the time that the rule gives it.
test.each([
  ["a plain occurrence", november, { id: "series", ...november }],
  ["a moved occurrence, by its id", { start: moved.start, end: moved.end, child: "moved" }, { id: "moved", title: "Team, elsewhere" }],
  ["a moved occurrence, by its original time", { start: moved.childrenStartDate, end: moved.childrenEndDate }, { id: "moved" }],
  ["the first occurrence, if the URL contains no time", {}, { id: "series", start: series.start }],
])("a URL finds %s", (_, query, expected) => expect(findOpened(series, query)?.item).toMatchObject(expected));

// The second case has the time of an existing occurrence, yet an unknown child id must not fall
// back to it. In the third, 3 November 23:30 UTC is a Wednesday in Berlin, which BYDAY=MO does not
// include.
test.each([
  ["for a deleted occurrence", { start: "2026-10-18 22:30", end: "2026-10-18 23:30" }],
  ["for a moved occurrence that was deleted", { ...november, child: "deleted" }],
  ["for a day without an occurrence", { start: "2026-11-03 23:30", end: "2026-11-04 00:30" }],
])("a URL finds nothing %s", (_, query) => expect(findOpened(series, query)).toBeUndefined());

test("an open occurrence is found after others have moved the series, unless they also deleted it", () => {
  const later = { ...series, start: "2026-10-05 08:00", end: "2026-10-05 09:00" };
  // Found in the series as it was before the change. The old time no longer matches the moved
  // series, so this earlier result is what links the two.
  const previous = findOpened(series, november);
  // the new start, 10:00 in Berlin, is 08:00 UTC in October, but 09:00 UTC in November
  expect(findOccurrence(later, november, previous)?.occurrenceTimes).toEqual({ start: "2026-11-02 09:00", end: "2026-11-02 10:00" });
  // The exclusion names the occurrence's new time, 09:00 UTC, not the 23:30 in the query.
  expect(findOccurrence({ ...later, exclude: ["2026-11-02 09:00"] }, november, previous)).toBeUndefined();
});

test("an open occurrence becomes the single event by which others replaced the rest of the series", () => {
  const single = { ...series, id: "single", start: "2026-10-25 10:00", end: "2026-10-25 11:00", recurrence: null };
  // UNTIL is the start of the occurrence on 12 October in Berlin, so the one in November lies
  // after the end and can only lead to `continued`.
  const ended = { ...series, recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO;UNTIL=20261011T223000Z"], continued: single } as EventEntry;
  // `planned` are the times by the recurrence rule, which a single event does not have.
  expect(findOccurrence(ended, november, findOpened(series, november))).toEqual({ item: single, planned: single });
});

const opened = findOpened(series, november)!;
/**
 * Later spreads win: the user's changes replace the values of the opened occurrence, which replace
 * the empty ones.
 */
const edit = (changes: Partial<Values>, event = opened): Values => ({ ...emptyValues, ...toValues(event), ...changes });

/**
 * Derives the flag from the names of the changed fields. A new start does not count as touching
 * the rule, even if `toBody` then has to adapt the weekday.
 */
const touchesRule = (changes: Partial<Values>) => Object.keys(changes).some((name) => name.startsWith("recurrence"));

type Case = [title: string, changes: Partial<Values>, scope: RecurrenceScope, body: object];

// For "all", the series moves by the difference made to the occurrence: the end goes from 00:30 to
// 01:00 UTC, so the series' end of 23:30 UTC becomes 00:00 UTC, which is 02:00 in Berlin. Without
// recurrence, the occurrence's own date is sent instead. An end date means 23:59 of that day in
// Berlin, hence 22:59 UTC.
test.each<Case>([
  // `members` contains the invited people, without the creator
  [
    "another title applies to one occurrence",
    { title: "Late" },
    "thisEvent",
    { title: "Late", start: "2026-11-02 00:30", childrenStartDate: november.start, members: ["bob"] },
  ],
  [
    "a longer occurrence changes the end of all",
    { end: "2026-11-02T01:00:00Z" },
    "all",
    { start: "2026-10-05 00:30", end: "2026-10-05 02:00" },
  ],
  [
    "another hour keeps the rule",
    { start: "2026-11-02T09:00:00Z", end: "2026-11-02T10:00:00Z" },
    "thisAndFollowing",
    { start: "2026-11-02 10:00", recurrence: series.recurrence },
  ],
  [
    "another day changes the rule",
    { start: "2026-11-03T09:00:00Z", end: "2026-11-03T10:00:00Z" },
    "thisAndFollowing",
    { recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=TU"] },
  ],
  [
    "without recurrence, the event keeps its date",
    { recurrenceFrequency: "NULL" },
    "all",
    { start: "2026-11-02 00:30", recurrence: null, status: null },
  ],
  [
    "a series includes its end date",
    { recurrenceEndType: "DATE", recurrenceEndDate: "2026-11-30" },
    "all",
    { recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO;UNTIL=20261130T225900Z"] },
  ],
  ["a new rule applies to all", { recurrenceFrequency: "DAILY" }, "all", { recurrence: ["RRULE:FREQ=DAILY"], status: "recurrence" }],
])("%s", (_, changes, scope, body) =>
  expect(toBody(edit(changes), { opened, scope, isRuleTouched: touchesRule(changes) })).toMatchObject(body),
);

// the occurrence was moved from Monday to Tuesday
test.each<[string, Partial<Values>, string]>([
  ["another time moves them to its day", { start: "2026-10-13T12:00:00Z", end: "2026-10-13T13:00:00Z" }, "BYDAY=TU"],
  ["another title keeps their day", { title: "New" }, "BYDAY=MO"],
  ["another end of the series keeps their day", { recurrenceEndType: "AFTER_EVENTS", recurrenceEndCount: "3" }, "BYDAY=MO;COUNT=3"],
])("changing a moved occurrence and the following ones: %s", (_, changes, rule) => {
  const child = findOpened(series, { start: moved.start, end: moved.end, child: "moved" })!;
  // The child in the fixture has no rule of its own, so a weekly frequency shows that the opened
  // item carries that of the series.
  expect(toValues(child)).toMatchObject({ recurrenceFrequency: "WEEKLY" });
  const body = toBody(edit(changes, child), { opened: child, scope: "thisAndFollowing", isRuleTouched: touchesRule(changes) });
  // The form shows Tuesday for this child. Only a new start may write that day into the rule; the
  // other two cases must keep the stored Monday.
  expect(body).toMatchObject({ recurrence: [`RRULE:FREQ=WEEKLY;${rule}`], childrenStartDate: moved.start });
});

// The series ends 28 whole days after 2 November, on the 30th at 23:59 in Berlin. A later hour
// leaves that day alone, Tokyo reaches its 23:59 at 14:59 UTC, and a start on 3 November gives 1
// December.
test.each<[string, Partial<Values>, string]>([
  ["later on the same day", { start: "2026-11-02T15:00:00Z", end: "2026-11-02T16:00:00Z" }, "20261130T225900Z"],
  ["to a time zone further east", { timezone: "Asia/Tokyo" }, "20261130T145900Z"],
  ["to the next day", { start: "2026-11-03T08:00:00Z", end: "2026-11-03T09:00:00Z" }, "20261201T225900Z"],
])("the last day of a daily series moves only by whole days: %s", (_, changes, until) => {
  const morning = { start: "2026-11-02 08:00", end: "2026-11-02 09:00" };
  const daily = { ...series, ...morning, recurrence: ["RRULE:FREQ=DAILY;UNTIL=20261130T225900Z"] };
  const occurrence = findOpened(daily, morning)!;
  // With an untouched rule, `toBody` adapts the stored rule instead of building one from the
  // recurrence fields.
  const body = toBody(edit(changes, occurrence), { opened: occurrence, scope: "thisAndFollowing", isRuleTouched: false });
  expect(body.recurrence).toEqual([`RRULE:FREQ=DAILY;UNTIL=${until}`]);
});

test("a new time zone does not move a series to the weekday of a moved occurrence", () => {
  const fortnightly = { ...series, recurrence: ["RRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=MO"] };
  const child = findOpened(fortnightly, { child: "moved" })!;
  // The shift must start from the stored Monday: one day back gives Sunday. The form's Tuesday
  // would become Monday.
  const body = toBody(edit({ timezone: "America/New_York" }, child), { opened: child, scope: "all", isRuleTouched: false });
  // Monday 00:30 in Berlin is Sunday 18:30 in New York
  expect(body).toMatchObject({ start: "2026-10-04 18:30", recurrence: [expect.stringMatching("INTERVAL=2;BYDAY=SU$")] });
});

test("correcting the start twice keeps the other weekdays of a series", () => {
  const [monday, tuesday, wednesday, thursday, sunday] = [0, 1, 2, 3, 6] as const;
  const startOn = (weekday: number, timezone = "utc") => ({ weekday, timezone });
  // No days are known yet, so the first call below takes its days as the user's selection, made
  // while the start was on a Monday.
  const initial = { selectedDays: [], selectedStart: monday, currentDays: [], currentStart: startOn(monday) };
  let selection = shiftWithStart(initial, [monday, wednesday], startOn(monday));
  function moveStart(start: ReturnType<typeof startOn>) {
    // Passes the last result back unchanged, like a form whose weekdays the user has not edited
    // since.
    selection = shiftWithStart(selection, selection.currentDays, start);
    return selection.currentDays;
  }
  expect(moveStart(startOn(wednesday))).toEqual([wednesday]);
  // Monday and Wednesday had merged into one day. Moving on from that result would give only
  // Tuesday, so the shift has to start from the selected days again.
  expect(moveStart(startOn(tuesday))).toEqual([tuesday, wednesday]);
  expect(moveStart(startOn(monday))).toEqual([monday, wednesday]);
  // in the new time zone, the start is a day earlier, and so are all selected days
  expect(moveStart(startOn(sunday, "America/New_York"))).toEqual([tuesday, sunday]);
  // after the user has selected other days, only these count
  expect(shiftWithStart(selection, [thursday, sunday], startOn(thursday, "America/New_York")).currentDays).toEqual([thursday]);
});

// A touched rule rules out "thisEvent" and a moved start rules out "all", so both together leave
// one scope. Ending the repetition skips these checks.
test.each<[string, Partial<Values>, RecurrenceScope[]]>([
  ["another title", { title: "Late" }, ["thisEvent", "thisAndFollowing", "all"]],
  ["another time", { start: "2026-11-02T09:00:00Z" }, ["thisEvent", "thisAndFollowing"]],
  ["another rule", { recurrenceFrequency: "DAILY" }, ["thisAndFollowing", "all"]],
  ["another time and rule", { start: "2026-11-02T09:00:00Z", recurrenceFrequency: "DAILY" }, ["thisAndFollowing"]],
  ["no repetition", { recurrenceFrequency: "NULL" }, ["thisEvent", "thisAndFollowing", "all"]],
])("the user can apply %s to certain occurrences", (_, changes, scopes) =>
  expect(scopesFor(edit(changes), { opened, isRuleTouched: touchesRule(changes) })).toEqual(scopes),
);

// The recurrence end is compared by day in the event's zone. The occurrence starts on 1 November
// in UTC but on the 2nd in Berlin, so an end on the 1st is too early and one on the 2nd is valid.
test.each<[string, Partial<Values>, string[]]>([
  ["without changes", {}, []],
  ["without a title", { title: "  " }, ["title"]],
  ["that ends before it starts", { end: "2026-10-01T00:00:00Z" }, ["start", "end"]],
  ["without participants", { members: [] }, ["members"]],
  ["whose recurrence ends before it starts", { recurrenceEndType: "DATE", recurrenceEndDate: "2026-11-01" }, ["recurrenceEndDate"]],
  ["whose recurrence ends on its first day", { recurrenceEndType: "DATE", recurrenceEndDate: "2026-11-02" }, []],
  ["repeated one and a half times", { recurrenceEndType: "AFTER_EVENTS", recurrenceEndCount: "1.5" }, ["recurrenceEndCount"]],
  ["with a link without a scheme", { meetType: "custom", meetLink: "meet.example.com/x" }, []],
  ...["javascript:alert(1)", "ftp://files.example.com", "mailto:team@example.com", "Room 5"].map((meetLink): [string, object, string[]] => [
    `with "${meetLink}" as its meeting link`,
    { meetType: "custom", meetLink },
    ["meetLink"],
  ]),
])("the form reports the invalid fields of an event %s", (_, changes, expected) => {
  const { issues = [] } = safeParse(schema, edit(changes));
  // Compares the whole list, so a second issue for the same field or another order would fail too.
  expect(issues.map(({ path }) => path?.[0]?.key)).toEqual(expected);
});
