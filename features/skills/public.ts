import { skillsPickers } from "./pickers.ts";
import { skills } from "./store.ts";

/** Selects a person's skills, each with a level ("range"). */
export { SkillsRangesField } from "./SkillsRangesField.tsx";
export { SkillsViewBox } from "./SkillsViewBox.tsx";
export const { SingleSelectField: SkillsSingleSelectField, MultiSelectField: SkillsMultiSelectField } = skillsPickers;
/** Returns skills by their ids. */
export const { useSelected: useSelectedSkills } = skills.hooks;
