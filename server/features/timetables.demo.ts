/*
 * Inserts named demo timetables whose daily hours come from one weekday pattern.
 */
import { timetable } from "#common/records/timetable.ts";
import type { Demo } from "../demo/demo.ts";

const workdays = (hours: number) => ({ monday: hours, tuesday: hours, wednesday: hours, thursday: hours, friday: hours });

/**
 * Keys after the spread override it: "Four long days" gets 10 hours, but 0 on Friday.
 */
export const fillTimetables = (demo: Demo) =>
  demo.insertNamed(timetable, {
    "Full week": workdays(8),
    "Half days": workdays(4),
    "Four long days": { ...workdays(10), friday: 0 },
    "Summer hours": { ...workdays(8), friday: 5.5 },
    "Weekend shift": { friday: 4, saturday: 12, sunday: 12 },
  });
