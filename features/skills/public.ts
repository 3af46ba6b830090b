import { skillsPickers } from "./pickers.ts";
import { skills } from "./store.ts";

export { SkillsRangesField, SkillsViewBox } from "./abilities.tsx";
export const { SingleSelectField: SkillsSingleSelectField, MultiSelectField: SkillsMultiSelectField } = skillsPickers;
/** Skills by their ids, wherever they are named. */
export const { useChosen: useChosenSkills } = skills.hooks;
