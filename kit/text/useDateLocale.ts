import { useTranslation } from "react-i18next";
import { languageOptions } from "#core/i18n/languages.ts";

/** The language in which dates are written. */
export function useDateLocale() {
  const { i18n } = useTranslation("core");
  return languageOptions.find(({ iso }) => iso === i18n.language)?.date ?? "en";
}
