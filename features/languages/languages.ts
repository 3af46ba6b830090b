import { useTranslation } from "react-i18next";
import { spokenLanguages } from "#common/records/language.ts";
import { languageOptions, textLanguage } from "#core/i18n/languages.ts";
import { firstUpper } from "#core/lib/text.ts";

export type Language = { id: string; name: string };

const lists = new Map<string, Language[]>();

/** Returns the languages that people can speak, with their codes and their names in a locale ("uk"). */
export function listLanguages(locale = "en"): Language[] {
  const cached = lists.get(locale);
  if (cached) return cached;
  if (!languageOptions.some(({ iso }) => textLanguage(iso) === locale)) return [];
  const names = new Intl.DisplayNames(locale, { type: "language" });
  const list = spokenLanguages.map((id) => ({ id, name: firstUpper(names.of(id) ?? id) }));
  lists.set(locale, list);
  return list;
}

/** Returns the languages with their names in the user's language. */
export function useLanguagesList() {
  const list = listLanguages(textLanguage(useTranslation("core").i18n.language));
  return { list, get: (ids: string[]) => list.filter(({ id }) => ids.includes(id)) };
}
