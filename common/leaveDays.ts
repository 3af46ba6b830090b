import type { HolidayDay } from "./records/holiday.ts";
import { defaultTimetable, weekDays } from "./records/timetable.ts";

export type WorkingHours = Record<(typeof weekDays)[number], number>;

export type LeaveSpan = {
  /** The first and the last calendar day. */
  from: string;
  to: string;
  /** The employee's; without one the usual week counts. */
  timetable?: WorkingHours | null | undefined;
  /** Those of the employee's office. */
  holidays?: readonly Pick<HolidayDay, "day" | "workingDay">[] | undefined;
  /** What is asked for of a single day: below 1 a part of it, otherwise hours. */
  share?: number | null | undefined;
};

const day = 24 * 60 * 60 * 1000;

/** How many days off it takes to be away. Days on which nobody works cost nothing. */
export function countLeaveDays({ from, to, timetable, holidays = [], share }: LeaveSpan): number {
  const hours = timetable ?? defaultTimetable;
  const free = new Set(holidays.filter(({ workingDay }) => !workingDay).map((holiday) => holiday.day.slice(5)));
  let count = 0;
  // in UTC every day has 24 hours
  for (let at = Date.parse(from); at <= Date.parse(to); at += day) {
    const date = new Date(at);
    const worked = hours[weekDays[(date.getUTCDay() + 6) % 7]!];
    if (worked === 0 || free.has(date.toISOString().slice(5, 10))) continue;
    if (share) return share < 1 ? share : share / worked;
    count += 1;
  }
  return count;
}
