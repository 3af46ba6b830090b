import { useTranslation } from "react-i18next";
import { spokenLanguages } from "#common/records/language.ts";
import { languageOptions, textLanguage } from "#core/i18n/languages.ts";
import { firstUpper } from "#core/lib/text.ts";

export type Language = { id: string; name: string };

const lists = new Map<string, Language[]>();

/** The languages that people speak, by their codes and as they are called in one of the client's languages ("uk"). */
export function listLanguages(locale = "en"): Language[] {
  const known = lists.get(locale);
  if (known) return known;
  if (!languageOptions.some(({ iso }) => textLanguage(iso) === locale)) return [];
  const names = new Intl.DisplayNames(locale, { type: "language" });
  const list = spokenLanguages.map((id) => ({ id, name: firstUpper(names.of(id) ?? id) }));
  lists.set(locale, list);
  return list;
}

/** The languages as the user calls them. */
export function useLanguagesList() {
  const list = listLanguages(textLanguage(useTranslation("core").i18n.language));
  return { list, get: (ids: string[]) => list.filter(({ id }) => ids.includes(id)) };
}
