import { level } from "#common/records/level.ts";
import { declareSection } from "#kit/section/section.ts";

export const levels = declareSection({ key: "levels", record: level, module: "hr", isSortable: true, event: false });
