// Arithmetic on calendar days ("yyyy-MM-dd"), independent of time zones and daylight saving time.

const day = 86_400_000;
const formatDay = (time: number) => new Date(time).toISOString().slice(0, 10);

export const later = (one: string, other: string) => (one > other ? one : other);
export const earlier = (one: string, other: string) => (one < other ? one : other);
export const addDays = (from: string, count: number) => formatDay(Date.parse(from) + count * day);

/** Returns 0 for Monday to 6 for Sunday. */
export const weekdayOf = (from: string) => (new Date(from).getUTCDay() + 6) % 7;

/** Returns a day of a month. The month may exceed 12; a day that the month lacks becomes its last day. */
export function dayOfMonth(year: number, month: number, date: number): string {
  const last = new Date(Date.UTC(year, month, 0)).getUTCDate();
  return formatDay(Date.UTC(year, month - 1, Math.min(Math.max(date, 1), last)));
}

export function addMonths(from: string, count: number): string {
  const [year, month, date] = partsOf(from);
  return dayOfMonth(year, month + count, date);
}

/** Returns year, month and day of the month. */
export const partsOf = (from: string) => from.split("-").map(Number) as [number, number, number];

const isLeap = (year: number) => new Date(Date.UTC(year, 1, 29)).getUTCDate() === 29;

/** Returns the first year from this one on that has a 29 February. */
export const leapYearFrom = (year: number): number => (isLeap(year) ? year : leapYearFrom(year + 1));
