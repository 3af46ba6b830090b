import { timetable, type Timetable } from "#common/records/timetable.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const timetables = declareDictionary<Timetable>({
  key: "timetables",
  one: "Timetable",
  many: "Timetables",
  record: timetable,
  module: "hr",
});
