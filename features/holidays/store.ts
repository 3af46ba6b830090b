import { holiday, type Holiday, type HolidayDay } from "#common/records/holiday.ts";
import type { Joined } from "#core/records/join.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

/** A calendar as screens show it, with its days in place of their ids. */
export type HolidayEntry = Joined<Holiday, { days: HolidayDay[] }>;

export const holidays = declareDictionary<HolidayEntry>({
  key: "holidays",
  one: "Holiday",
  many: "Holidays",
  record: holiday,
  module: "hr",
  relations: { list: ["days"], item: ["days"] },
  joins: { days: "holidayDay" },
});
