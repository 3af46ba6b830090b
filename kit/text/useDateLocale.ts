import { useCoreTranslations } from "#core/i18n/CoreTranslations.tsx";

/** Returns the locale for dates, including the region. */
export const useDateLocale = () => useCoreTranslations().locale;
