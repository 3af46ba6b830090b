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

/** Returns shared translations and the locale for dates. Much faster than `useTranslation`, which matters in the rows of lists. */
export const useCoreTranslations = () => use(CoreTranslations);
