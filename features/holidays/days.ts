import type { HolidayDay } from "#common/records/holiday.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { formatDay, toDay } from "#kit/form/day.ts";

/** Form values of a holiday. Only day and month of its date count. */
export type DayRow = { id?: string; day: DateValue; name: string; workingDay: boolean };

const isLeap = (year: number) => new Date(Date.UTC(year, 1, 29)).getUTCDate() === 29;

/** Returns the first leap year from a year on, to which 29 February belongs. */
export const leapYearFrom = (year: number): number => (isLeap(year) ? year : leapYearFrom(year + 1));

function inYear(day: string, year: number): string {
  const monthAndDay = day.slice(5, 10);
  return `${monthAndDay === "02-29" ? leapYearFrom(year) : year}-${monthAndDay}`;
}

export const toRows = (days: HolidayDay[], year: number): DayRow[] =>
  days
    .toSorted((a, b) => (a.day < b.day ? -1 : Number(a.day > b.day)))
    .map(({ id, day, name, workingDay }) => ({ id, day: inYear(day, year), name, workingDay }));

export const toSentDays = (rows: DayRow[], withIds: boolean) =>
  rows.map(({ id, day, name, workingDay }) => ({ ...(withIds && id && { id }), name, workingDay, day: formatDay(toDay(day), "dd.MM") }));
