import { skillsPickers } from "./pickers.ts";
import { skills } from "./store.ts";

export { SkillsRangesField, SkillsViewBox } from "./abilities.tsx";
export const { useList: useSkillsList } = skills.hooks;
export const { SingleSelectField: SkillsSingleSelectField, MultiSelectField: SkillsMultiSelectField } = skillsPickers;
