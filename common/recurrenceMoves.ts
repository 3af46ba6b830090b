// Maps the occurrences of a series to those after a change of its plan.
import { generatedTimes, timesFromStart, type EventPlan, type Times } from "./recurrence.ts";
import { addDays, weekdayOf } from "./calendarDays.ts";
import { readRule, withEnd } from "./recurrenceRule.ts";
import { convertLocalTime } from "./localTime.ts";

/** Returns the occurrence with this start. */
export const occurrenceAt = (series: EventPlan, start: string): Times | undefined =>
  generatedTimes(series, { start, end: start }).find((times) => times.start === start);

/** Returns the part of a rule that does not depend on the days and the end of the series, such as "RRULE:FREQ=WEEKLY;BYDAY". */
const patternOf = ({ recurrence }: EventPlan) =>
  withEnd((recurrence?.[0] ?? "").replace(/^DTSTART.*\n/, ""), "").replace(/(?<=BYDAY|BYSETPOS|BYMONTHDAY|BYMONTH)=[^;]+/g, "");

const dayIn = (start: string, zone: string) => convertLocalTime(start, "utc", zone).slice(0, 10);
const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / 86_400_000;

/** Returns the weekdays of a weekly series, shifted by `later` days; 0 is Monday. */
function weekdaysOf({ start, timezone, recurrence }: EventPlan, later = 0): string {
  const ruleWeekdays = [readRule(recurrence![0]!)?.byweekday ?? []].flat().map((day) => (day as { weekday: number }).weekday);
  const days = ruleWeekdays.length > 0 ? ruleWeekdays : [weekdayOf(dayIn(start, timezone))];
  // Adding 7 makes the remainder of a negative number positive.
  return days
    .map((day) => (((day + later) % 7) + 7) % 7)
    .sort()
    .join();
}

/** Returns a function that maps the days of a weekly series after one or all of its weekdays moved. */
function weeklyMove(from: EventPlan, to: EventPlan): (day: string) => string | undefined {
  const [oldDay, newDay] = [dayIn(from.start, from.timezone), dayIn(to.start, to.timezone)];
  const shift = daysBetween(oldDay, newDay);
  const haveAllMoved = shift % 7 === 0 || weekdaysOf(from, shift) === weekdaysOf(to);
  if (haveAllMoved) return (day) => addDays(day, shift);
  // Only the weekday of the start has moved. If the series already had the new weekday, the occurrences on the old one have no successors.
  const hadNewWeekday = weekdaysOf(from).includes(String(weekdayOf(newDay)));
  const wholeWeeks = shift - (shift % 7);
  return (day) => {
    if (weekdayOf(day) !== weekdayOf(oldDay)) return addDays(day, wholeWeeks);
    return hadNewWeekday ? undefined : addDays(day, shift);
  };
}

/** Maps each occurrence to the one with the same number in the new series. */
function mapByNumber(from: EventPlan, to: EventPlan, starts: string[]): Map<string, Times> {
  const before = generatedTimes(from, { start: from.start, end: starts.toSorted().at(-1)! });
  const after = timesFromStart(to, before.length);
  const pairs = before.flatMap(({ start }, index) => (after[index] ? [[start, after[index]] as const] : []));
  return new Map(pairs.filter(([start]) => starts.includes(start)));
}

/** Maps each occurrence to the one on its new day. `newDayOf` returns the new day for a start, if there is one. */
function mapByDay(to: EventPlan, starts: string[], newDayOf: (start: string) => string | undefined): Map<string, Times> {
  const days = starts.flatMap((start) => {
    const day = newDayOf(start);
    return day ? [[start, day] as const] : [];
  });
  const sorted = days.map(([, day]) => day).sort();
  if (sorted.length === 0) return new Map();
  const range = {
    start: convertLocalTime(`${sorted[0]} 00:00`, to.timezone, "utc"),
    end: convertLocalTime(`${sorted.at(-1)} 23:59`, to.timezone, "utc"),
  };
  const newTimes = new Map(generatedTimes(to, range).map((times) => [dayIn(times.start, to.timezone), times]));
  return new Map(days.flatMap(([start, day]) => (newTimes.has(day) ? [[start, newTimes.get(day)!] as const] : [])));
}

/** Returns the new times of occurrences after a change of a series. `to` begins with the first changed occurrence. */
export function mapOccurrences(from: EventPlan, to: EventPlan, starts: string[]): Map<string, Times> {
  if (!to.recurrence || starts.length === 0) return new Map();
  const hasSamePattern = patternOf(from) === patternOf(to);
  // After a change of the frequency, only occurrences on days that both rules contain have successors.
  if (!hasSamePattern) return mapByDay(to, starts, (start) => dayIn(start, to.timezone));
  if (!patternOf(to).includes("FREQ=WEEKLY")) return mapByNumber(from, to, starts);
  const move = weeklyMove(from, to);
  return mapByDay(to, starts, (start) => move(dayIn(start, from.timezone)));
}
