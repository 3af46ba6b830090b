import type { LanguageCode } from "#common/api.ts";
import { en, type Texts } from "./en.ts";
import { ru } from "./ru.ts";
import { ua } from "./ua.ts";

const texts: Record<LanguageCode, Texts> = { en, ua, ru };

/** Name of a shared text, or a feature's own text in all languages. */
export type Message = keyof Texts | Record<LanguageCode, string>;

/** Locales for names, dates and the alphabetical order. */
export const locales: Record<LanguageCode, string> = { en: "en-GB", ua: "uk-UA", ru: "ru-RU" };

export function translate(language: LanguageCode, message: Message, values: Record<string, unknown> = {}): string {
  const text = typeof message === "string" ? texts[language][message] : message[language];
  return text.replace(/\{(\w+)\}/g, (_, name: string) => String(values[name] ?? ""));
}
