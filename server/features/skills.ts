import { skill, skillRange } from "#common/records/skill.ts";
import { dictionary } from "../engine/dictionary.ts";
import { invalidFields } from "../engine/httpError.ts";

export const skills = dictionary("skills", skill, {
  rows: [{ record: skillRange }],
  check(_call, { rows }, stored) {
    // a change of other properties does not include the levels
    const hasLevels = rows.ranges ? rows.ranges.length > 0 : stored !== undefined;
    if (!hasLevels) throw invalidFields({ ranges: "required" });
  },
});
