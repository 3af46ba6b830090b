import type { DayMonth } from "./DayMonthForm.tsx";

/** Day of a recurring period in forms: a weekday, a day of the month, or a day of the year. */
export type PeriodDay = string | DayMonth | null;

export const isDaySet = (day: PeriodDay) => (day && typeof day === "object" ? !!day.day && !!day.month : !!day);

/** Converts the day to its stored form, with a day of the year as "MM-dd". */
export function writePeriodDay(day: PeriodDay) {
  if (!day) return null;
  return typeof day === "object" ? `${day.month.padStart(2, "0")}-${day.day.padStart(2, "0")}` : day;
}
