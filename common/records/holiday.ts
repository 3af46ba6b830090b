import { day, declareRecord, flag, link, owned, text, type RecordOf } from "../record.ts";

/** A calendar of holidays, which offices share. */
export const holiday = declareRecord(
  "holiday",
  { name: text({ required: true, max: 190, folded: true }) },
  { days: owned("holidayDay", "holidayId", "day") },
);

export const holidayDay = declareRecord("holidayDay", {
  holidayId: link("holiday", { required: true }),
  /** Comes round every year. It is kept in the leap year 2000, which has a 29 February. */
  day: day({ required: true }),
  name: text({ required: true, max: 190 }),
  /** It has a name, and people work all the same. */
  workingDay: flag(),
});

export type Holiday = RecordOf<typeof holiday>;
export type HolidayDay = RecordOf<typeof holidayDay>;
