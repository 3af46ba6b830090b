import { skill } from "#common/records/skill.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

/** A skill with its levels. The type of a record always includes the rows that it owns. */
export type SkillWithRanges = RecordWith<"skill">;

export const skills = declareSection({
  key: "skills",
  record: skill,
  relations: ["ranges"],
  requestRelations: { select: ["ranges"] },
  savedAs: "skills.common.list",
});
