import { useTranslation } from "react-i18next";

/** The language in which dates are written, with its region: British English puts the day first. */
export const useDateLocale = () => useTranslation("core").i18n.language;
