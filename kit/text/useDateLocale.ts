import i18next from "i18next";
import { useSyncExternalStore } from "react";

function subscribe(onChange: () => void) {
  i18next.on("languageChanged", onChange);
  return () => i18next.off("languageChanged", onChange);
}

/** The language in which dates are written, with its region: British English puts the day first. */
export const useDateLocale = () => useSyncExternalStore(subscribe, () => i18next.language);
