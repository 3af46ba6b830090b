import type { LanguageOption, TextLanguage } from "../feature.ts";

/** Supported languages, in fallback order. */
export const languageOptions: LanguageOption[] = [
  { code: "EN", iso: "en-GB", name: "English", flag: "GB", controlLocale: "enUS", date: "en" },
  { code: "UA", iso: "uk-UA", name: "Українська", flag: "UA", controlLocale: "ukUA", date: "uk", alt: ["UK"] },
  { code: "RU", iso: "ru-RU", name: "Русский", flag: "RU", controlLocale: "ruRU", date: "ru" },
];

export const defaultLanguage = "en-GB";

/** Returns the file name of a locale's texts: "uk" for "uk-UA". */
export const textLanguage = (tag: string) => tag.slice(0, 2) as TextLanguage;

export const isOffered = (list: string[], option: LanguageOption) => list.includes(option.code.toLowerCase());

/** Returns the active language, given the user's choice and the languages that the service offers. */
export function effectiveLanguage(current: LanguageOption | null, list: string[]) {
  const fallback = list.length
    ? languageOptions.find((option) => isOffered(list, option))
    : languageOptions.find(({ iso }) => iso === defaultLanguage);
  return { fallback, option: current && isOffered(list, current) ? current : fallback };
}
