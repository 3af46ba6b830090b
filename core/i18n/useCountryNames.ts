import { useCoreTranslations } from "./CoreWords.tsx";

/** Returns a function that translates country codes. Other values are returned unchanged. */
export function useCountryNames() {
  const { t } = useCoreTranslations();
  return { get: (code?: string | null) => (code ? t(`core:constants.country.${code}`, code) : "") };
}
