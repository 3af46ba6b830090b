import { useTranslation } from "react-i18next";

/** Names countries by their codes, in the user's language. */
export function useCountryNames() {
  const { t } = useTranslation("core");
  return { get: (code?: string | null) => (code ? t(`core:constants.country.${code}`) : "") };
}
