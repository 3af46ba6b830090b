import { skill, skillRange } from "#common/records/skill.ts";
import { dictionary } from "../engine/dictionary.ts";
import { invalidFields } from "../engine/httpError.ts";

export const skills = dictionary("skills", skill, {
  rows: [{ record: skillRange }],
  check(_call, { rows }, stored) {
    // a stored skill keeps its levels if the change does not include any
    const hasLevels = rows.ranges ? rows.ranges.length > 0 : stored !== undefined;
    if (!hasLevels) throw invalidFields({ ranges: "required" });
  },
});
