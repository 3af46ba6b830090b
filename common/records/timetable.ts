import { declareRecord, number, text, type RecordOf } from "../record.ts";

/** In display order, which is also that of `weekdayOf`. */
export const weekDays = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"] as const;

const hours = number({ required: true, default: 0, min: 0, max: 24, step: 0.5 });

/** Working hours of a week. */
export const timetable = declareRecord("timetable", {
  name: text({ required: true, max: 190, folded: true }),
  note: text({ max: 5000 }),
  monday: hours,
  tuesday: hours,
  wednesday: hours,
  thursday: hours,
  friday: hours,
  saturday: hours,
  sunday: hours,
});

export type Timetable = RecordOf<typeof timetable>;

/** Default timetable for employees without one. */
export const defaultTimetable = {
  id: "default",
  name: "Default",
  monday: 8,
  tuesday: 8,
  wednesday: 8,
  thursday: 8,
  friday: 8,
  saturday: 0,
  sunday: 0,
  createdAt: new Date(),
  updatedAt: null,
};
