/*
 * Builds the form field that pairs each language with a level.
 */
import { abilitiesField } from "#kit/person/abilities/abilitiesField.tsx";
import { useLanguageLevels } from "./levels.ts";
import { languagesPickers } from "./pickers.ts";

export const LanguagesRangesField = abilitiesField({
  feature: "languages",
  one: "Language",
  many: "Languages",
  property: "languageId",
  pickers: languagesPickers,
  useLevels() {
    // The hook runs here because the returned function may be called once per language.
    const levels = useLanguageLevels();
    // the level can be selected after the language
    return (languageId) => (languageId ? levels : []);
  },
});
