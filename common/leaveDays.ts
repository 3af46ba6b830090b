import type { HolidayDay } from "./records/holiday.ts";
import { defaultTimetable, weekDays } from "./records/timetable.ts";

export type WorkingHours = Record<(typeof weekDays)[number], number>;

export type LeaveSpan = {
  /** First calendar day. */
  from: string;
  to: string;
  /** The employee's timetable; the default timetable if missing. */
  timetable?: WorkingHours | null | undefined;
  /** Holidays of the employee's office. */
  holidays?: readonly Pick<HolidayDay, "day" | "workingDay">[] | undefined;
  /** Requested part of a single day: a fraction below 1, otherwise hours. */
  share?: number | null | undefined;
};

const day = 24 * 60 * 60 * 1000;

/** Returns the days that an absence costs. Days off cost nothing. */
export function countLeaveDays({ from, to, timetable, holidays = [], share }: LeaveSpan): number {
  const hours = timetable ?? defaultTimetable;
  // Without the year, because holidays recur every year.
  const daysOff = new Set(holidays.filter(({ workingDay }) => !workingDay).map((holiday) => holiday.day.slice(5)));
  let count = 0;
  // In UTC, every day has 24 hours.
  for (let time = Date.parse(from); time <= Date.parse(to); time += day) {
    const date = new Date(time);
    const workingHours = hours[weekDays[(date.getUTCDay() + 6) % 7]!];
    if (workingHours === 0 || daysOff.has(date.toISOString().slice(5, 10))) continue;
    if (share) return share < 1 ? share : share / workingHours;
    count += 1;
  }
  return count;
}
