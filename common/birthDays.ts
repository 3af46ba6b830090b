import { addDays, dayOfMonth, partsOf } from "./calendarDays.ts";

/** In years. */
const maxAge = 125;

const yearsAgo = (today: string, years: number) => `${Number(today.slice(0, 4)) - years}${today.slice(4)}`;

/** Range of valid dates of birth. */
export type BirthDays = { first: string; last: string };

export const employeeBirthDays = (today: string): BirthDays => ({ first: yearsAgo(today, maxAge), last: addDays(today, -1) });
export const candidateBirthDays = (today: string): BirthDays => ({ first: yearsAgo(today, maxAge), last: yearsAgo(today, 1) });

/** Hides the year from viewers without permission to see it. */
export const withoutYear = (day: string) => `0000${day.slice(4)}`;
export const hasYear = (day: string) => !day.startsWith("0000");

/** Returns the anniversary of a date in a year. For February 29, this is February 28 in years without that day. */
export function anniversaryIn(year: number, date: string): string {
  const [, month, day] = partsOf(date.slice(0, 10));
  return dayOfMonth(year, month, day);
}

/** Returns the first anniversary of a date that is not before `today`. */
export function nextAnniversary(date: string, today: string): string {
  const [year] = partsOf(today);
  const anniversary = anniversaryIn(year, date);
  return anniversary < today ? anniversaryIn(year + 1, date) : anniversary;
}
