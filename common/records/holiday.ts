import { day, declareRecord, flag, link, owned, text, type RecordOf } from "../record.ts";

/** Holiday calendar, shared by offices. */
export const holiday = declareRecord(
  "holiday",
  { name: text({ required: true, max: 190, folded: true }) },
  { days: owned("holidayDay", "holidayId", "day") },
);

export const holidayDay = declareRecord("holidayDay", {
  holidayId: link("holiday", { required: true }),
  /** Yearly day, stored in the leap year 2000. */
  day: day({ required: true }),
  name: text({ required: true, max: 190 }),
  /** Whether people work on this day, so that only its name is shown. */
  workingDay: flag(),
});

export type Holiday = RecordOf<typeof holiday>;
export type HolidayDay = RecordOf<typeof holidayDay>;
