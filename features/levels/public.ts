/*
 * Exposes the level pickers under feature-specific names, avoiding clashes between generic ones.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { levels } from "./store.ts";

export const { SingleSelectField: LevelsSingleSelectField, MultiSelectField: LevelsMultiSelectField } = sectionPickers(levels);
