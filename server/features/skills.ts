import { skill, skillRange } from "#common/records/skill.ts";
import { dictionary } from "../engine/dictionary.ts";
import { invalid } from "../engine/refusal.ts";

export const skills = dictionary("skills", skill, {
  rows: [{ record: skillRange }],
  check(_call, { rows }, known) {
    // a change of other properties does not include the levels
    if (!(rows.ranges?.length ?? known)) throw invalid({ ranges: "required" });
  },
});
