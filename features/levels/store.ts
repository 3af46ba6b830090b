import { level, type Level } from "#common/records/level.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const levels = declareDictionary<Level>({
  key: "levels",
  one: "Level",
  many: "Levels",
  record: level,
  module: "hr",
  isDragged: true,
  event: false,
});
