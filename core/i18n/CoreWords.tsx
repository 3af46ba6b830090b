import i18next from "i18next";
import { createContext, use, useMemo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { translate } from "./translator.ts";

const CoreTranslations = createContext({
  t: translate,
  get locale() {
    return i18next.language;
  },
});

export function CoreTranslationsProvider({ children }: { children: ReactNode }) {
  const { t, i18n } = useTranslation("core");
  const locale = i18n.language;
  return <CoreTranslations value={useMemo(() => ({ t, locale }), [t, locale])}>{children}</CoreTranslations>;
}

/**
 * The words that all pages share, and the language in which dates are written, with its region. For what lists hold in each
 * row: to follow the translator costs many times as much.
 */
export const useCoreTranslations = () => use(CoreTranslations);
