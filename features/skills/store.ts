import { skill } from "#common/records/skill.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

export type SkillWithRanges = RecordWith<"skill">;

export const skills = declareSection({ key: "skills", record: skill, relations: ["ranges"] });
