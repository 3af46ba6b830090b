import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { levels } from "./store.ts";

export const { useList: useLevelsList } = levels.hooks;
export const { SingleSelectField: LevelsSingleSelectField, MultiSelectField: LevelsMultiSelectField } = dictionaryPickers(levels);
