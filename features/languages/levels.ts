import { useTranslation } from "react-i18next";
import { languageRanges } from "#common/records/language.ts";
import { useLanguagesList } from "./languages.ts";

/** Returns the levels, which all languages share. */
export function useLanguageLevels() {
  const { t } = useTranslation("languages");
  return languageRanges.map(({ id, range: code, color }) => ({
    id,
    name: code === "native" ? t("languages:components.singleSelectField.native") : code,
    color,
  }));
}

/** Returns a function that names a language, and the level if there is one: "English, B2". */
export function useLanguageNames() {
  const { get } = useLanguagesList();
  const levels = useLanguageLevels();
  return (languageId: string, levelId?: string) =>
    [get([languageId])[0]?.name ?? languageId, levels.find(({ id }) => id === levelId)?.name].filter(Boolean).join(", ");
}
