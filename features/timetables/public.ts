import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { timetables } from "./store.ts";

/** Selects one timetable, although the form field is called "timetables" by default. */
export const { SingleSelectField: TimetablesSingleSelectField } = sectionPickers(timetables, { one: "timetables" });
