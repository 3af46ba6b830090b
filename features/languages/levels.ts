import { useTranslation } from "react-i18next";
import { languageRanges } from "#common/records/language.ts";
import { useLanguagesList } from "./languages.ts";

/** Returns the levels, which all languages share. */
export function useLevels() {
  const { t } = useTranslation("languages");
  return languageRanges.map(({ id, range, color }) => ({
    id,
    name: range === "native" ? t("languages:components.singleSelectField.native") : range,
    color,
  }));
}

/** Returns a function that names a language by its code, followed by the level if there is one: "English, B2". */
export function useLanguageNames() {
  const { get } = useLanguagesList();
  const levels = useLevels();
  return (code: string, level?: string) =>
    [get([code])[0]?.name ?? code, levels.find(({ id }) => id === level)?.name].filter(Boolean).join(", ");
}
