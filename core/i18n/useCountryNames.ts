import { useCoreTranslations } from "./CoreWords.tsx";

/** Names countries by their codes, in the user's language. What is no code stays as it was written. */
export function useCountryNames() {
  const { t } = useCoreTranslations();
  return { get: (code?: string | null) => (code ? t(`core:constants.country.${code}`, code) : "") };
}
