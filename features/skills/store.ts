import { skill, type Skill, type SkillRange } from "#common/records/skill.ts";
import type { Joined } from "#core/records/join.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export type SkillWithRanges = Joined<Skill, { ranges: SkillRange[] }>;

export const skills = declareDictionary<SkillWithRanges>({
  key: "skills",
  one: "Skill",
  many: "Skills",
  record: skill,
  relations: { list: ["ranges"], item: ["ranges"] },
  joins: { ranges: "skillRange" },
});
