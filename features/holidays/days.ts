import type { HolidayDay } from "#common/records/holiday.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { formatDay, toDay } from "#kit/form/day.ts";

/** Form values of a holiday: its date in the shown year, and the stored date. */
export type DayRow = { id?: string; day: DateValue; stored?: string; name: string; workingDay: boolean };

/** Returns the same date in another year. February 29 becomes the 28th if necessary. */
function inYear(day: string, year: string): string {
  const isLeap = new Date(`${year}-02-29T00:00:00Z`).getUTCDate() === 29;
  const monthAndDay = day.slice(5, 10);
  return `${year}-${monthAndDay === "02-29" && !isLeap ? "02-28" : monthAndDay}`;
}

export const toRows = (days: HolidayDay[], year: number): DayRow[] =>
  days
    .toSorted((a, b) => (a.day < b.day ? -1 : Number(a.day > b.day)))
    .map(({ id, day, name, workingDay }) => ({ id, day: inYear(day, String(year)), stored: day, name, workingDay }));

/** Converts the rows to a request. Unchanged dates are sent as they were stored, including February 29. */
export const toSentDays = (rows: DayRow[], withIds: boolean) =>
  rows.map(({ id, day, stored, name, workingDay }) => {
    const shown = toDay(day)!;
    const isUntouched = stored && inYear(stored, shown.slice(0, 4)) === shown;
    return { ...(withIds && id && { id }), name, workingDay, day: formatDay(isUntouched ? stored : shown, "dd.MM") };
  });
