import { clockTime, type ParsedDate } from "./dates.ts";

export type TimeUnit = "years" | "months" | "weeks" | "days" | "hours" | "minutes" | "seconds";

const monthsIn: Partial<Record<TimeUnit, number>> = { years: 12, months: 1 };
const millisecondsIn = { weeks: 604_800_000, days: 86_400_000, hours: 3_600_000, minutes: 60_000, seconds: 1000 } as Record<
  TimeUnit,
  number
>;

/** Adds calendar months. The 31st becomes the last day of a shorter month. */
function addMonths(time: number, count: number) {
  const date = new Date(time);
  const day = date.getUTCDate();
  date.setUTCMonth(date.getUTCMonth() + count);
  const isInFollowingMonth = date.getUTCDate() !== day;
  const lastOfPreviousMonth = 0;
  if (isInFollowingMonth) date.setUTCDate(lastOfPreviousMonth);
  return date.getTime();
}

function fullMonths(from: number, to: number) {
  const [start, end] = [new Date(from), new Date(to)];
  const count = (end.getUTCFullYear() - start.getUTCFullYear()) * 12 + end.getUTCMonth() - start.getUTCMonth();
  return addMonths(from, count) > to ? count - 1 : count;
}

/**
 * Splits the time between two local times into whole units, largest first: "2 years, 3 months". All are 0 if the end is before the start, as
 * in the hour that is repeated when daylight saving ends.
 * @internal
 */
export function splitSpan(from: number, end: number, units: TimeUnit[]): [unit: TimeUnit, count: number][] {
  const to = Math.max(from, end);
  let countedMonths = 0;
  let countedUntil = from;
  return (Object.keys({ ...monthsIn, ...millisecondsIn }) as TimeUnit[])
    .filter((unit) => units.includes(unit))
    .map((unit) => {
      const months = monthsIn[unit];
      if (months) {
        const count = Math.floor((fullMonths(from, to) - countedMonths) / months);
        countedMonths += count * months;
        // Added to the start date at once, so that 29 February to 28 February is not a full year.
        countedUntil = addMonths(from, countedMonths);
        return [unit, count];
      }
      const count = Math.floor((to - countedUntil) / millisecondsIn[unit]);
      countedUntil += count * millisecondsIn[unit];
      return [unit, count];
    });
}

const clockUnits: TimeUnit[] = ["hours", "minutes", "seconds"];

/** Splits a period. Days and longer units follow the calendar of the zone, shorter ones the elapsed time. */
export const splitTime = (from: ParsedDate, to: ParsedDate, units: TimeUnit[], timezone?: string) =>
  units.every((unit) => clockUnits.includes(unit))
    ? splitSpan(from.time, to.time, units)
    : splitSpan(clockTime(from, timezone), clockTime(to, timezone), units);
