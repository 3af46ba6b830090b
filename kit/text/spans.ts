export type TimeUnit = "years" | "months" | "weeks" | "days" | "hours" | "minutes" | "seconds";

const months: Partial<Record<TimeUnit, number>> = { years: 12, months: 1 };
const lengths = { weeks: 604_800_000, days: 86_400_000, hours: 3_600_000, minutes: 60_000, seconds: 1000 } as Record<TimeUnit, number>;

/** The same day some months later; the 31st becomes the last day of a shorter month. */
function addMonths(time: number, count: number) {
  const date = new Date(time);
  const day = date.getUTCDate();
  date.setUTCMonth(date.getUTCMonth() + count);
  if (date.getUTCDate() !== day) date.setUTCDate(0);
  return date.getTime();
}

function fullMonths(from: number, to: number) {
  const [start, end] = [new Date(from), new Date(to)];
  const count = (end.getUTCFullYear() - start.getUTCFullYear()) * 12 + end.getUTCMonth() - start.getUTCMonth();
  return addMonths(from, count) > to ? count - 1 : count;
}

/** Splits the time between two clock times into whole units, the largest first: "2 years, 3 months". */
export function splitSpan(from: number, to: number, units: TimeUnit[]): [unit: TimeUnit, count: number][] {
  let reached = from;
  return (Object.keys({ ...months, ...lengths }) as TimeUnit[])
    .filter((unit) => units.includes(unit))
    .map((unit) => {
      const step = months[unit];
      const count = Math.floor(step ? fullMonths(reached, to) / step : (to - reached) / lengths[unit]);
      reached = step ? addMonths(reached, count * step) : reached + count * lengths[unit];
      return [unit, count];
    });
}
