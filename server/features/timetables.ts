/*
 * Defines the timetables dictionary and limits its public rows to id, name and hours per weekday.
 */
import { timetable, weekDays } from "#common/records/timetable.ts";
import { pick } from "../engine/data/kind.ts";
import { dictionary } from "../engine/dictionary.ts";

export const timetables = dictionary("timetables", timetable, {
  // calendars show everybody's working hours
  toPublic: (row) => pick(row, ["id", "name", ...weekDays]),
});
