/*
 * Gathers what other features import from languages.
 */
import { languagesPickers } from "./pickers.ts";

export { useLanguagesList } from "./languages.ts";
export { LanguagesRangesField } from "./LanguagesRangesField.tsx";
export { LanguagesViewBox } from "./LanguagesViewBox.tsx";
export { useLanguageNames } from "./levels.ts";
/**
 * The pickers have generic names, so they are renamed here for use outside.
 */
export const { SingleSelectField: LanguagesSingleSelectField, MultiSelectField: LanguagesMultiSelectField } = languagesPickers;
