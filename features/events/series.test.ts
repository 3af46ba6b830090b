/*
 * Checks edits of recurring events through the form's values, the server and the calendar's
 * entries. The first test creates a series on the server and in a model, then in each round
 * compares the two, picks an entry and an operation, and applies the same change to both. The
 * other tests check that an occurrence is still found after it was moved or its series was
 * changed. The tests that need a server share one, which is started before them and closed at the
 * end.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { eventType } from "#common/records/event.ts";
import { calendarPositionOf } from "#common/recurrenceFields.ts";
import { fromLocalTime, parseLocalTime, toLocalTime, formatLocalTime } from "#common/localTime.ts";
import { mergeDeep } from "#core/lib/record.ts";
import { joinRecord } from "#core/records/join.ts";
import { startTesting, type SignedIn, type Testing } from "#server/testing.ts";
import { emptyValues, moveWeekday, scopesFor, toBody, toValues, shiftWeekdays } from "./form/values.ts";
import { eventEntries, type CalendarEntry } from "./occurrences.ts";
import { findOccurrence, findOpened, type OpenedEvent } from "./opened.ts";
import { events, type EventEntry } from "./store.ts";

const day = 86_400_000;
const hour = 3_600_000;
/**
 * The period has to contain every occurrence, or the model would show more than the calendar. The
 * latest series starts on 2026-10-12 and repeats every 14 days, so its eighth occurrence is
 * planned for 2027-01-18.
 */
const days = { first: "2026-09-01", last: "2027-03-31" };
const zones = ["Europe/Berlin", "America/New_York", "Asia/Kolkata", "Pacific/Auckland", "utc"];
/** Renaming is listed twice, so that it is picked more often. */
const operations = ["delete", "rename", "rename", "lengthen", "by 15 minutes", "by a day", "other zone", "no repetition"] as const;

// The first test compares the calendar with a simple model: a series is a list of occurrences, each a number of days after the first one,
// or with its own values.
type Values = { start: number; end: number; title: string };
/**
 * `daysAfterFirst` remains the planned place even if `own` has other times, so a moved occurrence
 * still counts as earlier or later by its plan.
 */
type ModelOccurrence = { daysAfterFirst: number; own?: Values };
/**
 * `first` is a local time in `zone`, while the start and end in `Values` are instants.
 */
type ModelSeries = { first: number; zone: string; length: number; title: string; occurrences: ModelOccurrence[] };
/** An occurrence of the model, with its series. */
type ModelEntry = { series: ModelSeries; occurrence: ModelOccurrence };
type Scope = "thisEvent" | "thisAndFollowing" | "all";

function valuesOf({ first, zone, length, title }: ModelSeries, { daysAfterFirst, own }: ModelOccurrence): Values {
  // Days are added to the local time before the conversion, so that the clock time survives a
  // change to winter time. 09:00 in Berlin is 07:00 UTC on 2026-10-19, but 08:00 UTC a week later.
  const start = fromLocalTime(first + daysAfterFirst * day, zone);
  return own ?? { start, end: start + length, title };
}
const earlierThan = ({ series, occurrence }: ModelEntry) =>
  series.occurrences.filter(({ daysAfterFirst }) => daysAfterFirst < occurrence.daysAfterFirst);

/** Deletes occurrences from the model. A single event has no scope. */
function deleteInModel(selected: ModelEntry, scope: Scope = "all") {
  const { series, occurrence } = selected;
  // The series may end up without occurrences; the test drops it from the model at the end of the
  // round.
  if (scope === "thisEvent") series.occurrences = series.occurrences.filter((one) => one !== occurrence);
  else series.occurrences = scope === "thisAndFollowing" ? earlierThan(selected) : [];
}

type ModelChange = { own: Values; scope: Scope | undefined; zone: string; endsRecurrence: boolean };

/** Changes occurrences of the model, and adds a series if the following occurrences leave theirs. */
function changeInModel(model: ModelSeries[], selected: ModelEntry, { own, scope, zone, endsRecurrence }: ModelChange) {
  const { series, occurrence } = selected;
  // This has to be read before the model changes. If an occurrence grows from 60 to 90 minutes,
  // `addedLength` is 30 minutes, which is added to the length of the series rather than replacing
  // it.
  const before = valuesOf(series, occurrence);
  const addedLength = own.end - own.start - (before.end - before.start);
  const earlier = earlierThan(selected);

  if (!scope || scope === "thisEvent") {
    occurrence.own = own;
  } else if (endsRecurrence) {
    // The selected occurrence becomes a series of one, whose times come from `own`. The other
    // selected occurrences disappear.
    series.occurrences = scope === "all" ? [] : earlier;
    model.push({ ...series, occurrences: [{ daysAfterFirst: 0, own }] });
  } else if (scope === "all") {
    // The first occurrence keeps its instant and gets the clock time of the new zone; the others
    // then follow that zone's clock. 09:00 in Berlin on 2026-10-05 becomes 03:00 in New York. On
    // 2026-10-26 this is 07:00 UTC instead of 08:00, since New York still has summer time.
    const first = toLocalTime(fromLocalTime(series.first, series.zone), zone);
    Object.assign(series, { first, zone, title: own.title, length: series.length + addedLength });
    // Other occurrences with their own values keep them.
    if (occurrence.own) occurrence.own = own;
  } else {
    // The days are counted from the selected occurrence, which starts the new series: if the one
    // at 7 is selected from 0, 7 and 14, the new series has 0 and 7.
    const following = series.occurrences
      .filter((one) => !earlier.includes(one))
      .map((one) => ({ ...one, daysAfterFirst: one.daysAfterFirst - occurrence.daysAfterFirst }));
    const newFirst = following.find(({ daysAfterFirst }) => daysAfterFirst === 0)!;
    // `newFirst` is a copy, so `occurrence.own` is still there for the check below.
    delete newFirst.own;
    series.occurrences = earlier;
    // an occurrence that was changed before stays as it is unless it is moved now
    const keepsTimes = occurrence.own && own.start === before.start;
    const planned = valuesOf(series, { daysAfterFirst: occurrence.daysAfterFirst });
    const start = keepsTimes ? planned.start : own.start;
    // With a plan of 60 minutes and own values of 90 that are now 120, the new series gets 60 + 30
    // = 90 minutes.
    const length = keepsTimes ? planned.end - planned.start + addedLength : own.end - own.start;
    model.push({ first: toLocalTime(start, zone), zone, length, title: own.title, occurrences: following });
    // The title is already that of the new series, so own values are needed only if the times
    // differ from the plan.
    if (own.start !== start || own.end !== start + length) newFirst.own = own;
  }
}

/** Returns the form's values after the user has changed an event. As in the form, the weekdays of its series move along with the start. */
function editValues(opened: OpenedEvent, { start, end, title }: Values, newZone?: string) {
  const values = { ...emptyValues, ...toValues(opened), title };
  // The old weekday has to be determined before the zone and the start are replaced below.
  const oldWeekday = calendarPositionOf(values as never).weekday;
  values.timezone = newZone ?? values.timezone;
  values.start = new Date(start).toISOString();
  values.end = new Date(end).toISOString();
  const newWeekday = calendarPositionOf(values as never).weekday;
  const weekdays = values.recurrenceCustomWeekday;
  // Another zone can change the weekday although the instant stays: Monday 00:30 in Berlin is
  // Sunday 18:30 in New York in early October, so the difference is 6 - 0 = 6.
  values.recurrenceCustomWeekday = newZone
    ? shiftWeekdays(weekdays, newWeekday - oldWeekday)
    : moveWeekday(weekdays, oldWeekday, newWeekday);
  return values;
}

/**
 * Formats the instants in UTC, the zone for which `loadEntries` requests its entries, so that both
 * texts can be compared.
 */
const toText = ({ start, end, title }: Values) => `${formatLocalTime(start)} ${formatLocalTime(end)} ${title}`;
const entryText = ({ start, end, title }: CalendarEntry) => `${start} ${end} ${title}`;

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

/** Returns a pseudorandom generator with the same numbers from 0 to 1 in every run. */
function randomNumbers(seed: number) {
  // The state must not become 0, as it would stay 0. Seeds from 1 to 24 never lead there because
  // the modulus is prime. Results stay below 1, which keeps the index in `pick` within its list.
  let state = seed * 7919;
  return () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
}

/** Returns the entries that a calendar shows. */
async function loadEntries(user: SignedIn): Promise<CalendarEntry[]> {
  // Single events and series have separate paths, and a split or an ended repetition can leave
  // both kinds.
  const responses = await Promise.all(
    ["/events", "/events/recurrence"].map((path) => user.get(`${path}?today=${days.first},${days.last}&relations=type,children`)),
  );
  const found = responses.flatMap(({ body }) =>
    (body.result as Id[]).map((id) => joinRecord(body.data, "event", id, events.joins) as EventEntry),
  );
  return eventEntries(found, days, "utc");
}

/** Loads an event as its dialog does, with the series that continues it. */
async function loadEvent(user: SignedIn, id: Id): Promise<EventEntry> {
  const request = async (one: Id) => (await user.get(`/events/${one}?relations=${events.relations.item!.join()}`)).body.data;
  const records = await request(id);
  // The series that continues this one is a separate event, so its records are merged in before
  // the relations are joined.
  const { continuedId } = records.event[id];
  return joinRecord(continuedId ? mergeDeep(await request(continuedId), records) : records, "event", id, events.joins) as EventEntry;
}

test.each(Array.from({ length: 24 }, (_, index) => index + 1))(
  "changes to a series affect only the selected occurrences (random seed %i)",
  async (seed) => {
    const next = randomNumbers(seed);
    // Each pick advances the generator, so an added or removed pick changes all later choices of
    // every seed.
    const pick = <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)]!;
    const user = testing.person(["events.module.write", "events.other.write"]);
    const { interval, rule } = pick([
      { interval: 1, rule: "FREQ=DAILY" },
      { interval: 7, rule: "FREQ=WEEKLY;BYDAY=MO" },
      { interval: 14, rule: "FREQ=WEEKLY;INTERVAL=2;BYDAY=MO" },
    ]);
    // Both dates are Mondays, as the weekly rules require, and the eight occurrences match
    // `COUNT=8` below.
    const series: ModelSeries = {
      first: parseLocalTime(`2026-10-${pick(["05", "12"])} ${pick(["00:30", "09:00", "23:15"])}`),
      zone: pick(zones),
      length: hour,
      title: "0",
      occurrences: Array.from({ length: 8 }, (_, index) => ({ daysAfterFirst: index * interval })),
    };
    let model = [series];
    const [start, end] = [series.first, series.first + hour].map(formatLocalTime);
    const typeId = testing.store.insert(eventType, { name: "Meeting" });
    const recurrence = [`RRULE:${rule};COUNT=8`];
    await user.post("/events", { title: "0", start, end, timezone: series.zone, typeId, members: [testing.person().id], recurrence });
    const log = [`${start} ${series.zone} ${rule}`];

    for (let round = 1; round <= 7; round += 1) {
      const entries = await loadEntries(user);
      const modelEntries = model.flatMap((one) => one.occurrences.map((occurrence): ModelEntry => ({ series: one, occurrence })));
      const textOf = (one: ModelEntry) => toText(valuesOf(one.series, one.occurrence));
      const expected = modelEntries.map(textOf).sort();
      // The log is on both sides so that a failure prints the steps that led to it.
      expect({ log, shown: entries.map(entryText).sort() }).toEqual({ log, shown: expected });
      // entries with the same text cannot be matched with the model
      const hasDuplicates = new Set(expected).size < expected.length;
      if (hasDuplicates || expected.length === 0) return;

      const entry = pick(entries);
      const selected = modelEntries.find((one) => textOf(one) === entryText(entry))!;
      const { eventId, childId: child, utc } = entry.occurrence!;
      const opened = findOpened(await loadEvent(user, eventId), { ...utc, child })!;
      const url = `/events/${opened.item.id}`;
      const operation = pick(operations);

      if (operation === "delete") {
        const scope = opened.series && pick<Scope>(["thisEvent", "thisAndFollowing", "all"]);
        log.push(`${operation} ${scope}: ${entryText(entry)}`);
        const { start: childrenStartDate = "" } = opened.occurrenceTimes ?? {};
        await user.delete(scope ? `${url}?${new URLSearchParams({ updateRecurrence: scope, childrenStartDate })}` : url);
        deleteInModel(selected, scope);
      } else {
        const before = valuesOf(selected.series, selected.occurrence);
        // The direction is picked in every round with a change, even if the operation does not use
        // it.
        const offsets: Record<string, number> = { "by 15 minutes": hour / 4, "by a day": pick([day, -day]) };
        const offset = offsets[operation] ?? 0;
        // Each change also sets the round as title, which tells changed occurrences from the
        // others.
        const own = {
          start: before.start + offset,
          end: before.end + offset + (operation === "lengthen" ? hour / 2 : 0),
          title: String(round),
        };
        const endsRecurrence = operation === "no repetition";
        const values = editValues(opened, own, operation === "other zone" ? pick(zones) : undefined);
        if (endsRecurrence) values.recurrenceFrequency = "NULL";
        const change = { opened, isRuleTouched: endsRecurrence };
        // The scopes depend on the edited values, so this has to follow the change of the
        // frequency.
        const scope = opened.series && pick(scopesFor(values, change));
        log.push(`${operation} ${scope}: ${entryText(entry)} -> ${toText(own)} ${values.timezone}`);
        const { status } = await user.patch(url, toBody(values, { ...change, scope }));
        expect({ log, status }).toEqual({ log, status: 200 });

        // an occurrence with its own time zone does not change that of the others
        const zone = values.timezone === opened.item.timezone ? selected.series.zone : values.timezone;
        changeInModel(model, selected, { own, scope, zone, endsRecurrence });
      }
      model = model.filter(({ occurrences }) => occurrences.length > 0);
    }
  },
);

// The series repeats on Mondays from 2026-10-05. The occurrence of 2026-10-19 is open while the
// colleague changes those from 2026-10-12 on. In the last case only a single event on 2026-10-12
// is left to find.
test.each([
  ["moved it and others to another hour", { start: "2026-10-12 12:00", end: "2026-10-12 13:00" }, ["10-19 12:00", "10-19 13:00"]],
  [
    "moved it and others to another day",
    { start: "2026-10-13 09:00", end: "2026-10-13 10:00", recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=TU"] },
    ["10-20 09:00", "10-20 10:00"],
  ],
  ["replaced it and others by a single event", { recurrence: null }, ["10-12 09:00", "10-12 10:00"]],
])("an open occurrence is found after a colleague has %s", async (_, change, expectedTimes) => {
  const user = testing.person(["events.module.write"]);
  const typeId = testing.store.insert(eventType, { name: "Meeting" });
  const times = { start: "2026-10-05 09:00", end: "2026-10-05 10:00", timezone: "utc" };
  const form = { title: "Team", ...times, typeId, members: [testing.person().id], recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"] };
  const { result } = (await user.post("/events", form)).body;
  const third = { start: "2026-10-19 09:00", end: "2026-10-19 10:00" };
  const opened = findOpened(await loadEvent(user, result), third)!;
  const second = { start: "2026-10-12 09:00", end: "2026-10-12 10:00", childrenStartDate: "2026-10-12 09:00" };
  // The order of the spreads matters: `change` replaces the times of the second occurrence, which
  // replace those of the form.
  await user.patch(`/events/${result}`, { ...form, ...second, ...change, updateRecurrence: "thisAndFollowing" });

  const current = findOccurrence(await loadEvent(user, result), third, opened)!;
  expect([current.item.start, current.item.end].map((time) => time.slice(5))).toEqual(expectedTimes);
  const values = { ...emptyValues, ...toValues(current), title: "Late" };
  // Saving the found occurrence must reach the right event, so exactly one entry may have the new
  // title afterwards.
  const body = toBody(values, { opened: current, isRuleTouched: false, scope: "thisEvent" });
  expect((await user.patch(`/events/${current.item.id}`, body)).status).toBe(200);
  const entries = await loadEntries(user);
  expect(entries.filter(({ title }) => title === "Late").map(({ start }) => start)).toEqual([current.item.start]);
});

test("a link of another client opens a moved occurrence by its current time", () => {
  const current = { start: "2026-10-13 11:00", end: "2026-10-13 12:00" };
  const moved = { id: "moved", ...current, childrenStartDate: "2026-10-12 09:00", childrenEndDate: "2026-10-12 10:00" };
  const rule = { start: "2026-10-05 09:00", end: "2026-10-05 10:00", timezone: "utc", recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO"] };
  const series = { id: "series", ...rule, children: [moved] } as unknown as EventEntry;
  // `planned` still has the time from the rule, although the search used the current one.
  expect(findOccurrence(series, current)).toMatchObject({ item: { id: "moved" }, planned: { start: "2026-10-12 09:00" } });
});
