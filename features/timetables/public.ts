import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { timetables } from "./store.ts";

export const { SingleSelectField: TimetablesSingleSelectField } = sectionPickers(timetables, { one: "timetables" });
