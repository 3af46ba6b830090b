import { expect, test } from "vitest";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { findOccurrence, findOpened } from "../opened.ts";
import type { EventEntry } from "../store.ts";
import { emptyValues, shiftWithStart, schema, scopesFor, toBody, toValues, type Values } from "./values.ts";
import { safeParse } from "valibot";

const person = (id: string, role: string) => ({ id: `${id} takes part`, role, user: { id, name: id } });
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

const november = { start: "2026-11-01 23:30", end: "2026-11-02 00:30" };

test.each([
  ["a plain occurrence", november, { id: "series", ...november }],
  ["a moved one, named by its id", { start: moved.start, end: moved.end, child: "moved" }, { id: "moved", title: "Team, elsewhere" }],
  ["one that was moved since", { start: moved.childrenStartDate, end: moved.childrenEndDate }, { id: "moved" }],
  ["the first one, where no time is named", {}, { id: "series", start: series.start }],
  ["one that was deleted", { start: "2026-10-18 22:30", end: "2026-10-18 23:30" }, undefined],
  ["a moved one that is gone", { ...november, child: "gone" }, undefined],
  ["a day on which there is none", { start: "2026-11-03 23:30", end: "2026-11-04 00:30" }, undefined],
])("an address finds %s", (_, asked, found) => {
  const item = findOpened(series, asked)?.item;
  if (found) expect(item).toMatchObject(found);
  else expect(item).toBeUndefined();
});

test("who has an occurrence open keeps it when others move the series", () => {
  const later = { ...series, start: "2026-10-05 08:00", end: "2026-10-05 09:00" };
  const known = findOpened(series, november);
  expect(findOccurrence(later, november, known)?.place).toEqual({ start: "2026-11-02 09:00", end: "2026-11-02 10:00" });
  expect(findOccurrence({ ...later, exclude: ["2026-11-02 09:00"] }, november, known)).toBeUndefined();
});

test("who has an occurrence open goes on in the single event with which others ended the series", () => {
  const single = { ...series, id: "single", start: "2026-10-25 10:00", end: "2026-10-25 11:00", recurrence: null };
  const ended = { ...series, recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO;UNTIL=20261011T223000Z"], continued: single } as EventEntry;
  expect(findOccurrence(ended, november, findOpened(series, november))).toEqual({ item: single, planned: single });
});

const opened = findOpened(series, november)!;
const edit = (changes: Partial<Values>, of = opened): Values => ({ ...emptyValues, ...toValues(of), ...changes });

type Case = [says: string, changes: Partial<Values>, scope: RecurrenceScope, isRuleTouched: boolean, body: object];

test.each<Case>([
  [
    "another title of one occurrence",
    { title: "Late" },
    "thisEvent",
    false,
    { title: "Late", start: "2026-11-02 00:30", childrenStartDate: november.start, members: ["bob"] },
  ],
  [
    "a longer one moves the end of all",
    { end: "2026-11-02T01:00:00Z" },
    "all",
    false,
    { start: "2026-10-05 00:30", end: "2026-10-05 02:00" },
  ],
  [
    "another hour keeps the rule",
    { start: "2026-11-02T09:00:00Z", end: "2026-11-02T10:00:00Z" },
    "thisAndFollowing",
    false,
    { start: "2026-11-02 10:00", recurrence: series.recurrence },
  ],
  [
    "another day brings another rule",
    { start: "2026-11-03T09:00:00Z", end: "2026-11-03T10:00:00Z" },
    "thisAndFollowing",
    false,
    { recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=TU"] },
  ],
  [
    "no repetition leaves the one event where it is",
    { recurrenceFrequency: "NULL" },
    "all",
    true,
    { start: "2026-11-02 00:30", recurrence: null, status: null },
  ],
  [
    "a series that ends on a day has that day too",
    { recurrenceEndType: "DATE", recurrenceEndDate: "2026-11-30" },
    "all",
    true,
    { recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO;UNTIL=20261130T225900Z"] },
  ],
  ["a new rule counts for all", { recurrenceFrequency: "DAILY" }, "all", true, { recurrence: ["RRULE:FREQ=DAILY"], status: "recurrence" }],
])("%s", (_, changes, scope, isRuleTouched, body) => expect(toBody(edit(changes), { opened, scope, isRuleTouched })).toMatchObject(body));

test.each([
  ["where it is moved now", { start: "2026-10-13T12:00:00Z", end: "2026-10-13T13:00:00Z" }, false, "BYDAY=TU"],
  ["and not where it only gets another title", { title: "New" }, false, "BYDAY=MO"],
  ["and not where the series only gets an end", { recurrenceEndType: "AFTER_EVENTS", recurrenceEndCount: "3" }, true, "BYDAY=MO;COUNT=3"],
] as const)("a moved occurrence leads the following ones to its day %s", (_, changes, isRuleTouched, rule) => {
  const child = findOpened(series, { start: moved.start, end: moved.end, child: "moved" })!;
  expect(toValues(child)).toMatchObject({ recurrenceFrequency: "WEEKLY" });
  const body = toBody(edit(changes, child), { opened: child, scope: "thisAndFollowing", isRuleTouched });
  expect(body).toMatchObject({ recurrence: [`RRULE:FREQ=WEEKLY;${rule}`], childrenStartDate: moved.start });
});

test("a series to which a moved occurrence gives another zone keeps its own weekday", () => {
  const fortnightly = { ...series, recurrence: ["RRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=MO"] };
  const child = findOpened(fortnightly, { child: "moved" })!;
  const body = toBody(edit({ timezone: "America/New_York" }, child), { opened: child, scope: "all", isRuleTouched: false });
  expect(body).toMatchObject({ start: "2026-10-04 18:30", recurrence: [expect.stringMatching("INTERVAL=2;BYDAY=SU$")] });
});

test("a start that is corrected twice leaves the other days of a series", () => {
  const at = (weekday: number, timezone = "utc") => ({ weekday, timezone });
  let chosen = shiftWithStart({ days: [], start: 0, shown: [], at: at(0) }, [0, 2], at(0));
  const shown = [at(2), at(1), at(0), at(6, "America/New_York")].map((next) => (chosen = shiftWithStart(chosen, chosen.shown, next)).shown);
  expect(shown).toEqual([[2], [1, 2], [0, 2], [1, 6]]);
  // a new selection applies from there
  expect(shiftWithStart(chosen, [3, 6], at(3, "America/New_York")).shown).toEqual([3]);
});

test.each<[string, Partial<Values>, boolean, RecurrenceScope[]]>([
  ["another title", { title: "Late" }, false, ["thisEvent", "thisAndFollowing", "all"]],
  ["another time", { start: "2026-11-02T09:00:00Z" }, false, ["thisEvent", "thisAndFollowing"]],
  ["another rule", { recurrenceFrequency: "DAILY" }, true, ["thisAndFollowing", "all"]],
  ["both", { start: "2026-11-02T09:00:00Z", recurrenceFrequency: "DAILY" }, true, ["thisAndFollowing"]],
  ["no repetition", { recurrenceFrequency: "NULL" }, true, ["thisEvent", "thisAndFollowing", "all"]],
])("%s can be for these occurrences", (_, changes, isRuleTouched, scopes) =>
  expect(scopesFor(edit(changes), { opened, isRuleTouched })).toEqual(scopes),
);

test.each<[string, Partial<Values>, string[]]>([
  ["as it is", {}, []],
  ["without a title", { title: "  " }, ["title"]],
  ["that ends before it begins", { end: "2026-10-01T00:00:00Z" }, ["start", "end"]],
  ["with nobody", { members: [] }, ["members"]],
  ["whose repetition ends before it begins", { recurrenceEndType: "DATE", recurrenceEndDate: "2026-11-01" }, ["recurrenceEndDate"]],
  ["whose repetition ends on its first day", { recurrenceEndType: "DATE", recurrenceEndDate: "2026-11-02" }, []],
  ["repeated one and a half times", { recurrenceEndType: "AFTER_EVENTS", recurrenceEndCount: "1.5" }, ["recurrenceEndCount"]],
  ["with a link without a scheme", { meetType: "custom", meetLink: "meet.example.com/x" }, []],
  ...["javascript:alert(1)", "ftp://files.example.com", "mailto:team@example.com", "Room 5"].map((meetLink): [string, object, string[]] => [
    `with "${meetLink}" as its place`,
    { meetType: "custom", meetLink },
    ["meetLink"],
  ]),
])("a form %s is wrong where it should be", (_, changes, wrong) => {
  const { issues = [] } = safeParse(schema, edit(changes));
  expect(issues.map(({ path }) => path?.[0]?.key)).toEqual(wrong);
});
