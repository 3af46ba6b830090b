import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { eventType } from "#common/records/event.ts";
import { calendarPositionOf } from "#common/recurrenceFields.ts";
import { fromLocalTime, parseLocalTime, toLocalTime, formatLocalTime } from "#common/localTime.ts";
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
const operations = ["delete", "rename", "rename", "lengthen", "by 15 minutes", "by a day", "other zone", "no repetition"] as const;

// Models a series as a list of its occurrences, each a number of days after the first or with its own values. Changes to this
// model are simple.
type Values = { start: number; end: number; title: string };
type Row = { after: number; own?: Values };
type Series = { first: number; zone: string; length: number; title: string; rows: Row[] };

function timesOf({ first, zone, length, title }: Series, { after, own }: Row): Values {
  const start = fromLocalTime(first + after * day, zone);
  return own ?? { start, end: start + length, title };
}
const toText = ({ start, end, title }: Values) => `${formatLocalTime(start)} ${formatLocalTime(end)} ${title}`;
const entryText = ({ start, end, title }: CalendarEntry) => `${start} ${end} ${title}`;

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

/** Returns a pseudorandom generator with the same numbers from 0 to 1 in every run. */
function randomNumbers(seed: number) {
  let state = seed * 7919;
  return () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
}

/** Returns the entries that a calendar shows. */
async function loadEntries(by: SignedIn): Promise<CalendarEntry[]> {
  const responses = await Promise.all(
    ["/events", "/events/recurrence"].map((path) => by.get(`${path}?today=${days.first},${days.last}&relations=type,children`)),
  );
  const found = responses.flatMap(({ body }) =>
    (body.result as Id[]).map((id) => joinRecord(body.data, "event", id, events.joins) as EventEntry),
  );
  return eventEntries(found, days, "utc");
}

/** Loads an event as its dialog does. */
async function loadEvent(by: SignedIn, id: Id): Promise<EventEntry> {
  const { body } = await by.get(`/events/${id}?relations=${events.relations.item!.join()}`);
  return joinRecord(body.data, "event", id, events.joins) as EventEntry;
}

test.each(Array.from({ length: 24 }, (_, index) => index + 1))(
  "changes to a series affect only the selected occurrences (%i)",
  async (seed) => {
    const next = randomNumbers(seed);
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
      rows: Array.from({ length: 8 }, (_, index) => ({ after: index * rhythm.every })),
    };
    let all = [series];
    const [start, end] = [series.first, series.first + hour].map(formatLocalTime);
    const typeId = testing.store.insert(eventType, { name: "Meeting" });
    const recurrence = [`RRULE:${rhythm.rule};COUNT=8`];
    await by.post("/events", { title: "0", start, end, timezone: series.zone, typeId, members: [testing.person().id], recurrence });
    const log = [`${start} ${series.zone} ${rhythm.rule}`];

    for (let round = 1; round <= 7; round += 1) {
      const entries = await loadEntries(by);
      const expected = all.flatMap((one) => one.rows.map((row) => toText(timesOf(one, row)))).sort();
      expect({ log, shown: entries.map(entryText).sort() }).toEqual({ log, shown: expected });
      if (new Set(expected).size < expected.length || !expected.length) return;

      const entry = pick(entries);
      const isSelected = (of: Series) => (row: Row) => toText(timesOf(of, row)) === entryText(entry);
      const edited = all.find((one) => one.rows.some(isSelected(one)))!;
      const row = edited.rows.find(isSelected(edited))!;
      const { eventId, childId: child, utc } = entry.occurrence!;
      const opened = findOpened(await loadEvent(by, eventId), { ...utc, child })!;
      const url = `/events/${opened.item.id}`;
      const earlier = edited.rows.filter(({ after }) => after < row.after);
      const operation = pick(operations);

      if (operation === "delete") {
        const scope = opened.series && pick(["thisEvent", "thisAndFollowing", "all"]);
        log.push(`${operation} ${scope}: ${entryText(entry)}`);
        const { start: childrenStartDate = "" } = opened.occurrenceTimes ?? {};
        await by.delete(scope ? `${url}?${new URLSearchParams({ updateRecurrence: scope, childrenStartDate })}` : url);
        edited.rows = { thisEvent: edited.rows.filter((one) => one !== row), thisAndFollowing: earlier, all: [] }[scope ?? "all"]!;
      } else {
        const before = timesOf(edited, row);
        const offset = { "by 15 minutes": hour / 4, "by a day": pick([day, -day]) }[operation as string] ?? 0;
        const own = {
          start: before.start + offset,
          end: before.end + offset + (operation === "lengthen" ? hour / 2 : 0),
          title: String(round),
        };
        const values = { ...emptyValues, ...toValues(opened), title: own.title };
        const from = calendarPositionOf(values as never).weekday;
        const zone = operation === "other zone" ? pick(zones) : values.timezone;
        Object.assign(values, { timezone: zone, start: new Date(own.start).toISOString(), end: new Date(own.end).toISOString() });
        const to = calendarPositionOf(values as never).weekday;
        const weekdays = values.recurrenceCustomWeekday;
        values.recurrenceCustomWeekday = operation === "other zone" ? shiftWeekdays(weekdays, to - from) : moveWeekday(weekdays, from, to);
        const isEnded = operation === "no repetition";
        if (isEnded) values.recurrenceFrequency = "NULL";
        const change = { opened, isRuleTouched: isEnded };
        const scope = opened.series && pick(scopesFor(values, change));
        log.push(`${operation} ${scope}: ${entryText(entry)} -> ${toText(own)} ${zone}`);
        const { status } = await by.patch(url, toBody(values, { ...change, scope }));
        expect({ log, status }).toEqual({ log, status: 200 });

        // an occurrence with its own time zone does not change that of the others
        const seriesZone = zone === opened.item.timezone ? edited.zone : zone;
        if (!scope || scope === "thisEvent") row.own = own;
        else if (isEnded) {
          edited.rows = scope === "all" ? [] : earlier;
          all.push({ ...edited, rows: [{ after: 0, own }] });
        } else if (scope === "all") {
          const first = toLocalTime(fromLocalTime(edited.first, edited.zone), seriesZone);
          Object.assign(edited, {
            first,
            zone: seriesZone,
            title: own.title,
            length: edited.length + own.end - own.start - before.end + before.start,
          });
          if (row.own) row.own = own;
        } else {
          const later = edited.rows.filter((one) => !earlier.includes(one)).map((one) => ({ ...one, after: one.after - row.after }));
          const editedRow = later.find(({ after }) => after === 0)!;
          delete editedRow.own;
          edited.rows = earlier;
          // an occurrence that was changed before stays as it is unless it is moved now
          const keepsTimes = row.own && own.start === before.start;
          const planned = timesOf(edited, { after: row.after });
          const length = own.end - own.start + (keepsTimes ? planned.end - planned.start - before.end + before.start : 0);
          const start = keepsTimes ? planned.start : own.start;
          all.push({ first: toLocalTime(start, seriesZone), zone: seriesZone, length, title: own.title, rows: later });
          if (own.start !== start || own.end !== start + length) editedRow.own = own;
        }
      }
      all = all.filter(({ rows }) => rows.length > 0);
    }
  },
);

test.each([
  ["at another hour", { start: "2026-10-12 12:00", end: "2026-10-12 13:00" }, ["10-19 12:00", "10-19 13:00"]],
  [
    "on another day",
    { start: "2026-10-13 09:00", end: "2026-10-13 10:00", recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=TU"] },
    ["10-20 09:00", "10-20 10:00"],
  ],
  ["as a single event", { recurrence: null }, ["10-12 09:00", "10-12 10:00"]],
])("an open occurrence is found again when a colleague continues the series %s", async (_, change, found) => {
  const by = testing.person(["events.module.write"]);
  const typeId = testing.store.insert(eventType, { name: "Meeting" });
  const times = { start: "2026-10-05 09:00", end: "2026-10-05 10:00", timezone: "utc" };
  const form = { title: "Team", ...times, typeId, members: [testing.person().id], recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"] };
  const { result } = (await by.post("/events", form)).body;
  const third = { start: "2026-10-19 09:00", end: "2026-10-19 10:00" };
  const opened = findOpened(await loadEvent(by, result), third)!;
  const second = { start: "2026-10-12 09:00", end: "2026-10-12 10:00", childrenStartDate: "2026-10-12 09:00" };
  await by.patch(`/events/${result}`, { ...form, ...second, ...change, updateRecurrence: "thisAndFollowing" });

  const current = findOccurrence(await loadEvent(by, result), third, opened)!;
  expect([current.item.start, current.item.end].map((time) => time.slice(5))).toEqual(found);
  const values = { ...emptyValues, ...toValues(current), title: "Late" };
  const body = toBody(values, { opened: current, isRuleTouched: false, scope: "thisEvent" });
  expect((await by.patch(`/events/${current.item.id}`, body)).status).toBe(200);
  const entries = await loadEntries(by);
  expect(entries.filter(({ title }) => title === "Late").map(({ start }) => start)).toEqual([current.item.start]);
});
