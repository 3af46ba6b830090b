import type { DayMonth } from "./DayMonthForm.tsx";

/** On which day of a period something comes round, as forms hold it: a weekday, a day of the month, or one of the year. */
export type PeriodDay = string | DayMonth | null;

export const isDaySet = (day: PeriodDay) => (day && typeof day === "object" ? !!day.day && !!day.month : !!day);

/** The same as records hold it, a day of the year as "MM-dd". */
export const writePeriodDay = (day: PeriodDay) =>
  day && typeof day === "object" ? `${day.month.padStart(2, "0")}-${day.day.padStart(2, "0")}` : day ? String(day) : null;
