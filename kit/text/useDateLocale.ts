import { useCoreTranslations } from "#core/i18n/CoreWords.tsx";

/** The language in which dates are written, with its region: British English puts the day first. */
export const useDateLocale = () => useCoreTranslations().locale;
