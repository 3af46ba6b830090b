import { skillsPickers } from "./pickers.ts";

export { SkillsRangesField, SkillsViewBox } from "./abilities.tsx";
export const { SingleSelectField: SkillsSingleSelectField, MultiSelectField: SkillsMultiSelectField } = skillsPickers;
