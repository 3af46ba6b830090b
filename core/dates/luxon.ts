import i18next from "i18next";
import { DateTime, Settings } from "luxon";

// The date library is large, so it comes with the first page that shows dates and is set up here, once.
// Days and times without a zone are read in UTC; whoever shows them moves them to the user's zone.
Settings.defaultZone = "utc";

const speak = (language: string) => {
  Settings.defaultLocale = language;
};
if (i18next.language) speak(i18next.language);
i18next.on("languageChanged", speak);

export { DateTime };
