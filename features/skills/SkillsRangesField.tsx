/*
 * Builds the form field that pairs skills with levels, reading the levels from the loaded skill
 * records.
 */
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { abilitiesField } from "#kit/person/abilities/abilitiesField.tsx";
import { skillsPickers } from "./pickers.ts";
import { rangesOf } from "./rules.ts";
import { skills, type SkillWithRanges } from "./store.ts";

const { entity, joins } = skills.store;

export const SkillsRangesField = abilitiesField({
  feature: "skills",
  one: "Skill",
  many: "Skills",
  property: "skillId",
  pickers: skillsPickers,
  useLevels(id) {
    // re-renders the field when the skill loads, which `find` does not
    useRecord(entity, id, joins);
    const find = useRecordLookup<SkillWithRanges>(entity, joins);
    // An unknown or unloaded skill gives an empty list. The level's `range` is repeated as `name`:
    // a level with range "TOP" also gets the name "TOP".
    return (skillId) => rangesOf(find(skillId)).map((level) => ({ ...level, name: level.range }));
  },
});
