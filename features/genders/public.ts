import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { genders } from "./store.ts";

export { GenderMark, genderMarks } from "./GenderMark.tsx";
export const { useList: useGendersList } = genders.hooks;
export const { SingleSelectField: GendersSingleSelectField, MultiSelectField: GendersMultiSelectField } = dictionaryPickers(genders);
