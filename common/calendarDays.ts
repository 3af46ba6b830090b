// Calculating with calendar days, "yyyy-MM-dd", which know of no zone and no summer time.

const day = 86_400_000;
const write = (time: number) => new Date(time).toISOString().slice(0, 10);

export const addDays = (from: string, count: number) => write(Date.parse(from) + count * day);

/** From 0, Monday, to 6. */
export const weekdayOf = (from: string) => (new Date(from).getUTCDay() + 6) % 7;

/** A day of a month, which may be counted on beyond the year's end; where the month lacks the day, its last one. */
export function dayOfMonth(year: number, month: number, date: number): string {
  const last = new Date(Date.UTC(year, month, 0)).getUTCDate();
  return write(Date.UTC(year, month - 1, Math.min(Math.max(date, 1), last)));
}

export function addMonths(from: string, count: number): string {
  const [year, month, date] = partsOf(from);
  return dayOfMonth(year, month + count, date);
}

/** Year, month and day of the month. */
export const partsOf = (from: string) => from.split("-").map(Number) as [number, number, number];
