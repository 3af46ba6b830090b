import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { eventType } from "#common/records/event.ts";
import { calendarPositionOf } from "#common/recurrenceFields.ts";
import { fromLocalTime, parseLocalTime, toLocalTime, formatLocalTime } from "#common/wallTime.ts";
import { joinRecord } from "#core/records/join.ts";
import { startTesting, type SignedIn, type Testing } from "#server/testing.ts";
import { emptyValues, moveWeekday, scopesFor, toBody, toValues, shiftWeekdays } from "./form/values.ts";
import { eventEntries, type CalendarEntry } from "./occurrences.ts";
import { findOccurrence, findOpened } from "./opened.ts";
import { events, type EventEntry } from "./store.ts";

const day = 86_400_000;
const hour = 3_600_000;
const days = { first: "2026-09-01", last: "2027-03-31" };
const zones = ["Europe/Berlin", "America/New_York", "Asia/Kolkata", "Pacific/Auckland", "utc"];
const works = ["delete", "rename", "rename", "lengthen", "by 15 minutes", "by a day", "other zone", "no repetition"] as const;

// Models a series as a list of its occurrences, on which every change is simple: each one is a number of days after the
// first, or has its own values.
type Own = { start: number; end: number; title: string };
type Row = { after: number; own?: Own };
type Series = { first: number; zone: string; length: number; title: string; rows: Row[] };

function timesOf({ first, zone, length, title }: Series, { after, own }: Row): Own {
  const start = fromLocalTime(first + after * day, zone);
  return own ?? { start, end: start + length, title };
}
const written = ({ start, end, title }: Own) => `${formatLocalTime(start)} ${formatLocalTime(end)} ${title}`;
const shownOf = ({ start, end, title }: CalendarEntry) => `${start} ${end} ${title}`;

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

/** Returns a pseudorandom generator with the same numbers from 0 to 1 in every run. */
function numbersFrom(seed: number) {
  let state = seed * 7919;
  return () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
}

/** Returns the entries that a calendar shows. */
async function look(by: SignedIn): Promise<CalendarEntry[]> {
  const answers = await Promise.all(
    ["/events", "/events/recurrence"].map((path) => by.get(`${path}?today=${days.first},${days.last}&relations=type,children`)),
  );
  const found = answers.flatMap(({ body }) =>
    (body.result as Id[]).map((id) => joinRecord(body.data, "event", id, events.joins) as EventEntry),
  );
  return eventEntries(found, days, "utc");
}

/** Loads an event as its dialog does. */
async function read(by: SignedIn, id: Id): Promise<EventEntry> {
  const { body } = await by.get(`/events/${id}?relations=${events.relations.item!.join()}`);
  return joinRecord(body.data, "event", id, events.joins) as EventEntry;
}

test.each(Array.from({ length: 24 }, (_, place) => place + 1))("what is done to a series is done to just these days (%i)", async (seed) => {
  const next = numbersFrom(seed);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)]!;
  const by = testing.person(["events.module.write", "events.other.write"]);
  const rhythm = pick([
    { every: 1, rule: "FREQ=DAILY" },
    { every: 7, rule: "FREQ=WEEKLY;BYDAY=MO" },
    { every: 14, rule: "FREQ=WEEKLY;INTERVAL=2;BYDAY=MO" },
  ]);
  const series: Series = {
    first: parseLocalTime(`2026-10-${pick(["05", "12"])} ${pick(["00:30", "09:00", "23:15"])}`),
    zone: pick(zones),
    length: hour,
    title: "0",
    rows: Array.from({ length: 8 }, (_, place) => ({ after: place * rhythm.every })),
  };
  let all = [series];
  const [start, end] = [series.first, series.first + hour].map(formatLocalTime);
  const typeId = testing.store.insert(eventType, { name: "Meeting" });
  const recurrence = [`RRULE:${rhythm.rule};COUNT=8`];
  await by.post("/events", { title: "0", start, end, timezone: series.zone, typeId, members: [testing.person().id], recurrence });
  const told = [`${start} ${series.zone} ${rhythm.rule}`];

  for (let turn = 1; turn <= 7; turn += 1) {
    const entries = await look(by);
    const expected = all.flatMap((one) => one.rows.map((row) => written(timesOf(one, row)))).sort();
    expect({ told, shown: entries.map(shownOf).sort() }).toEqual({ told, shown: expected });
    if (new Set(expected).size < expected.length || !expected.length) return;

    const entry = pick(entries);
    const isMeant = (of: Series) => (row: Row) => written(timesOf(of, row)) === shownOf(entry);
    const known = all.find((one) => one.rows.some(isMeant(one)))!;
    const row = known.rows.find(isMeant(known))!;
    const { eventId, childId: child, utc } = entry.occurrence!;
    const opened = findOpened(await read(by, eventId), { ...utc, child })!;
    const address = `/events/${opened.item.id}`;
    const earlier = known.rows.filter(({ after }) => after < row.after);
    const work = pick(works);

    if (work === "delete") {
      const scope = opened.series && pick(["thisEvent", "thisAndFollowing", "all"]);
      told.push(`${work} ${scope}: ${shownOf(entry)}`);
      const { start: childrenStartDate = "" } = opened.place ?? {};
      await by.delete(scope ? `${address}?${new URLSearchParams({ updateRecurrence: scope, childrenStartDate })}` : address);
      known.rows = { thisEvent: known.rows.filter((one) => one !== row), thisAndFollowing: earlier, all: [] }[scope ?? "all"]!;
    } else {
      const before = timesOf(known, row);
      const by15 = { "by 15 minutes": hour / 4, "by a day": pick([day, -day]) }[work as string] ?? 0;
      const own = { start: before.start + by15, end: before.end + by15 + (work === "lengthen" ? hour / 2 : 0), title: String(turn) };
      const values = { ...emptyValues, ...toValues(opened), title: own.title };
      const from = calendarPositionOf(values as never).weekday;
      const zone = work === "other zone" ? pick(zones) : values.timezone;
      Object.assign(values, { timezone: zone, start: new Date(own.start).toISOString(), end: new Date(own.end).toISOString() });
      const to = calendarPositionOf(values as never).weekday;
      const weekdays = values.recurrenceCustomWeekday;
      values.recurrenceCustomWeekday = work === "other zone" ? shiftWeekdays(weekdays, to - from) : moveWeekday(weekdays, from, to);
      const isEnded = work === "no repetition";
      if (isEnded) values.recurrenceFrequency = "NULL";
      const change = { opened, isRuleTouched: isEnded };
      const scope = opened.series && pick(scopesFor(values, change));
      told.push(`${work} ${scope}: ${shownOf(entry)} -> ${written(own)} ${zone}`);
      const { status } = await by.patch(address, toBody(values, { ...change, scope }));
      expect({ told, status }).toEqual({ told, status: 200 });

      // an occurrence with its own time zone does not change that of the others
      const common = zone === opened.item.timezone ? known.zone : zone;
      if (!scope || scope === "thisEvent") row.own = own;
      else if (isEnded) {
        known.rows = scope === "all" ? [] : earlier;
        all.push({ ...known, rows: [{ after: 0, own }] });
      } else if (scope === "all") {
        const first = toLocalTime(fromLocalTime(known.first, known.zone), common);
        Object.assign(known, {
          first,
          zone: common,
          title: own.title,
          length: known.length + own.end - own.start - before.end + before.start,
        });
        if (row.own) row.own = own;
      } else {
        const later = known.rows.filter((one) => !earlier.includes(one)).map((one) => ({ ...one, after: one.after - row.after }));
        const opened = later.find(({ after }) => after === 0)!;
        delete opened.own;
        known.rows = earlier;
        // an occurrence that was changed before stays as it is unless it is moved now
        const stays = row.own && own.start === before.start;
        const planned = timesOf(known, { after: row.after });
        const length = own.end - own.start + (stays ? planned.end - planned.start - before.end + before.start : 0);
        const start = stays ? planned.start : own.start;
        all.push({ first: toLocalTime(start, common), zone: common, length, title: own.title, rows: later });
        if (own.start !== start || own.end !== start + length) opened.own = own;
      }
    }
    all = all.filter(({ rows }) => rows.length > 0);
  }
});

test.each([
  ["at another hour", { start: "2026-10-12 12:00", end: "2026-10-12 13:00" }, ["10-19 12:00", "10-19 13:00"]],
  [
    "on another day",
    { start: "2026-10-13 09:00", end: "2026-10-13 10:00", recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=TU"] },
    ["10-20 09:00", "10-20 10:00"],
  ],
  ["for the last time", { recurrence: null }, ["10-12 09:00", "10-12 10:00"]],
])("an open occurrence is found again when a colleague goes on with the series %s", async (_, change, found) => {
  const by = testing.person(["events.module.write"]);
  const typeId = testing.store.insert(eventType, { name: "Meeting" });
  const times = { start: "2026-10-05 09:00", end: "2026-10-05 10:00", timezone: "utc" };
  const form = { title: "Team", ...times, typeId, members: [testing.person().id], recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"] };
  const { result } = (await by.post("/events", form)).body;
  const third = { start: "2026-10-19 09:00", end: "2026-10-19 10:00" };
  const opened = findOpened(await read(by, result), third)!;
  const second = { start: "2026-10-12 09:00", end: "2026-10-12 10:00", childrenStartDate: "2026-10-12 09:00" };
  await by.patch(`/events/${result}`, { ...form, ...second, ...change, updateRecurrence: "thisAndFollowing" });

  const again = findOccurrence(await read(by, result), third, opened)!;
  expect([again.item.start, again.item.end].map((time) => time.slice(5))).toEqual(found);
  const values = { ...emptyValues, ...toValues(again), title: "Late" };
  const body = toBody(values, { opened: again, isRuleTouched: false, scope: "thisEvent" });
  expect((await by.patch(`/events/${again.item.id}`, body)).status).toBe(200);
  const entries = await look(by);
  expect(entries.filter(({ title }) => title === "Late").map(({ start }) => start)).toEqual([again.item.start]);
});
