// How the times of a series are found again after somebody has planned it anew.
import { generatedTimes, timesFromStart, type Planned, type Times } from "./recurrence.ts";
import { addDays, weekdayOf } from "./calendarDays.ts";
import { readRule, withEnd } from "./recurrenceRule.ts";
import { convertLocalTime } from "./wallTime.ts";

/** The times that a rule gives with just this start. */
export const timesFrom = (series: Planned, start: string): Times | undefined =>
  generatedTimes(series, { start, end: start }).find((times) => times.start === start);

/** What stays of a rule when a series moves to other days: how often it comes round. */
const rhythmOf = ({ recurrence }: Planned) =>
  withEnd((recurrence?.[0] ?? "").replace(/^DTSTART.*\n/, ""), "").replace(/(?<=BYDAY|BYSETPOS|BYMONTHDAY|BYMONTH)=[^;]+/g, "");

const dayIn = (start: string, zone: string) => convertLocalTime(start, "utc", zone).slice(0, 10);
const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / 86_400_000;

/** The weekdays of a weekly series, from 0, Monday, so many days later. */
function weekdaysOf({ start, timezone, recurrence }: Planned, later = 0): string {
  const given = [readRule(recurrence![0]!)?.byweekday ?? []].flat().map((day) => (day as { weekday: number }).weekday);
  const days = given.length > 0 ? given : [weekdayOf(dayIn(start, timezone))];
  return days
    .map((day) => (((day + later) % 7) + 7) % 7)
    .sort()
    .join();
}

/** Tells to which day each day of a weekly series goes. One day of its weeks may have moved, or all of them. */
function weeklyMove(from: Planned, to: Planned): (day: string) => string | undefined {
  const [first, second] = [dayIn(from.start, from.timezone), dayIn(to.start, to.timezone)];
  const moved = daysBetween(first, second);
  if (moved % 7 === 0 || weekdaysOf(from, moved) === weekdaysOf(to)) return (day) => addDays(day, moved);
  const isTaken = weekdaysOf(from).includes(String(weekdayOf(second)));
  return (day) => {
    if (weekdayOf(day) !== weekdayOf(first)) return addDays(day, moved - (moved % 7));
    return isTaken ? undefined : addDays(day, moved);
  };
}

/**
 * Where the times of a series are after it was planned anew, from the start of `to` on. Where all that it is for have moved, the
 * third stays the third. By another rule only those are found whose day it has too.
 */
export function mapOccurrences(from: Planned, to: Planned, starts: string[]): Map<string, Times> {
  if (!to.recurrence || starts.length === 0) return new Map();
  const isAlike = rhythmOf(from) === rhythmOf(to);
  const isWeekly = isAlike && rhythmOf(to).includes("FREQ=WEEKLY");
  if (isAlike && !isWeekly) {
    const before = generatedTimes(from, { start: from.start, end: starts.toSorted().at(-1)! });
    const after = timesFromStart(to, before.length);
    const found = before.flatMap(({ start }, place) => (after[place] ? [[start, after[place]] as const] : []));
    return new Map(found.filter(([start]) => starts.includes(start)));
  }
  const move = isWeekly ? weeklyMove(from, to) : (day: string) => day;
  const zone = isWeekly ? from.timezone : to.timezone;
  const days = starts.flatMap((start) => {
    const day = move(dayIn(start, zone));
    return day ? [[start, day] as const] : [];
  });
  const sorted = days.map(([, day]) => day).sort();
  if (sorted.length === 0) return new Map();
  const range = {
    start: convertLocalTime(`${sorted[0]} 00:00`, to.timezone, "utc"),
    end: convertLocalTime(`${sorted.at(-1)} 23:59`, to.timezone, "utc"),
  };
  const given = new Map(generatedTimes(to, range).map((times) => [dayIn(times.start, to.timezone), times]));
  return new Map(days.flatMap(([start, day]) => (given.has(day) ? [[start, given.get(day)!] as const] : [])));
}
