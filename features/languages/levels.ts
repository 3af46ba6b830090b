import { useTranslation } from "react-i18next";
import { languageRanges } from "#common/records/language.ts";
import { useLanguagesList } from "./languages.ts";

/** All languages have the same levels. */
export function useLevels() {
  const { t } = useTranslation("languages");
  return languageRanges.map(({ id, range, color }) => ({
    id,
    name: range === "native" ? t("languages:components.singleSelectField.native") : range,
    color,
  }));
}

/** Names a language that somebody speaks by its code, and how well by the level's id. */
export function useLanguageNames() {
  const { get } = useLanguagesList();
  const levels = useLevels();
  return (code: string, level?: string) =>
    [get([code])[0]?.name ?? code, levels.find(({ id }) => id === level)?.name].filter(Boolean).join(", ");
}
