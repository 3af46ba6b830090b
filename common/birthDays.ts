import { addDays } from "./calendarDays.ts";

/** Before this many years nobody was born who works. */
const oldest = 125;

const yearsAgo = (today: string, years: number) => `${Number(today.slice(0, 4)) - years}${today.slice(4)}`;

/** The first and the last day on which somebody can have been born. */
export type BirthDays = { first: string; last: string };

export const employeeBirthDays = (today: string): BirthDays => ({ first: yearsAgo(today, oldest), last: addDays(today, -1) });
export const candidateBirthDays = (today: string): BirthDays => ({ first: yearsAgo(today, oldest), last: yearsAgo(today, 1) });

/** A birthday or an anniversary for those who may not know when it all began. */
export const withoutYear = (day: string) => `0000${day.slice(4)}`;
export const hasYear = (day: string) => !day.startsWith("0000");
