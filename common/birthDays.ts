import { addDays } from "./calendarDays.ts";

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
