import { languagesPickers } from "./pickers.ts";

export { LanguagesRangesField, LanguagesViewBox, useSpokenNames } from "./abilities.tsx";
export { useLanguagesList } from "./languages.ts";
export const { SingleSelectField: LanguagesSingleSelectField, MultiSelectField: LanguagesMultiSelectField } = languagesPickers;
