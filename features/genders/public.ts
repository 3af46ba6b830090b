/*
 * Derives single and multiple gender pickers from the genders section and exports them with the
 * icons.
 */
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { genders } from "./store.ts";

export { GenderSymbol, genderSymbols } from "./GenderSymbol.tsx";
export const { SingleSelectField: GendersSingleSelectField, MultiSelectField: GendersMultiSelectField } = sectionPickers(genders);
