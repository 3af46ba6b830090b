/*
 * Declares the section that the holiday pages, pickers and feature descriptor share; its relations
 * name the days that the form edits.
 */
import { holiday } from "#common/records/holiday.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

/** A calendar with its holidays. */
export type HolidayEntry = RecordWith<"holiday">;

export const holidays = declareSection({
  key: "holidays",
  record: holiday,
  module: "hr",
  relations: ["days"],
  savedAs: "holidays.common.list",
});
