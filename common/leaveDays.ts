import { weekdayOf } from "./calendarDays.ts";
import type { HolidayDay } from "./records/holiday.ts";
import { defaultTimetable, weekDays } from "./records/timetable.ts";

/** Some servers omit the hours of a weekday, which is a working day then. */
export type WorkingHours = { [weekday in (typeof weekDays)[number]]?: number | null };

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

const dayLength = 24 * 60 * 60 * 1000;

/**
 * Returns a function with the working hours of each day, which are 0 on days off, and undefined if they are unknown. Holidays recur every
 * year, so only their month and day count.
 */
export function workingHoursOf({ timetable, holidays = [] }: Pick<LeaveSpan, "timetable" | "holidays">) {
  const hours = timetable ?? defaultTimetable;
  const daysOff = new Set(holidays.filter(({ workingDay }) => !workingDay).map((holiday) => holiday.day.slice(5, 10)));
  return (day: string, weekday = weekdayOf(day)): number | undefined =>
    daysOff.has(day.slice(5, 10)) ? 0 : (hours[weekDays[weekday]!] ?? undefined);
}

/** Returns the days that an absence costs. Days off cost nothing. */
export function countLeaveDays({ from, to, share, ...schedule }: LeaveSpan): number {
  const hoursOn = workingHoursOf(schedule);
  let count = 0;
  // In UTC, every day has 24 hours.
  for (let time = Date.parse(from); time <= Date.parse(to); time += dayLength) {
    const date = new Date(time);
    const workingHours = hoursOn(date.toISOString(), (date.getUTCDay() + 6) % 7);
    if (workingHours === 0) continue;
    if (share) return share < 1 ? share : share / (workingHours ?? defaultTimetable.monday);
    count += 1;
  }
  return count;
}
