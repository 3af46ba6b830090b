import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { timetables } from "./store.ts";

export const { SingleSelectField: TimetablesSingleSelectField } = dictionaryPickers(timetables, { one: "timetables" });
