import { level } from "#common/records/level.ts";
import { declareSection } from "#kit/section/section.ts";

// `event: false`, because the service sends no event when a level changes.
export const levels = declareSection({ key: "levels", record: level, module: "hr", isSortedManually: true, event: false });
