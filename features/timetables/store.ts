/*
 * Declares the timetables section, which the list, form and pickers share.
 */
import { timetable } from "#common/records/timetable.ts";
import { declareSection } from "#kit/section/section.ts";

export const timetables = declareSection({ key: "timetables", record: timetable, module: "hr" });
