import { useCoreTranslations } from "./CoreTranslations.tsx";

/** Returns a function that translates country codes. Other values are returned unchanged. */
export function useCountryNames() {
  const { t } = useCoreTranslations();
  return { get: (code?: string | null) => (code ? t(`core:constants.country.${code}`, code) : "") };
}
