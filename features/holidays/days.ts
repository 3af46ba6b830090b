/*
 * Converts holidays between stored records and form rows. Both directions keep month and day; the
 * year is replaced on the way in and dropped on the way out.
 */
import { leapYearFrom } from "#common/calendarDays.ts";
import type { HolidayDay } from "#common/records/holiday.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { formatDay, toDay } from "#kit/form/day.ts";

/** Form values of a holiday. The year of `day` has no meaning, since holidays recur every year. */
export type DayRow = { id?: string; day: DateValue; name: string; workingDay: boolean };

/**
 * For 2027, "2000-03-05" becomes "2027-03-05", but "2000-02-29" becomes "2028-02-29", as 2027 has
 * no such day.
 */
function inYear(day: string, year: number): string {
  const monthAndDay = day.slice(5, 10);
  return `${monthAndDay === "02-29" ? leapYearFrom(year) : year}-${monthAndDay}`;
}

/**
 * Sorts by the stored dates, before inYear changes their years.
 */
export const toRows = (days: HolidayDay[], year: number): DayRow[] =>
  days
    .toSorted((one, other) => one.day.localeCompare(other.day))
    .map(({ id, day, name, workingDay }) => ({ id, day: inYear(day, year), name, workingDay }));

export const toSentDays = (rows: DayRow[], { withIds }: { withIds: boolean }) =>
  rows.map(({ id, day, name, workingDay }) => ({ ...(withIds && id && { id }), name, workingDay, day: formatDay(toDay(day), "dd.MM") }));
