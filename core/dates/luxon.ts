import i18next from "i18next";
import { DateTime, Settings } from "luxon";

// Configures the date library, which loads with the first page that displays dates.
// Dates without a time zone are parsed as UTC. Components convert them to the user's time zone.
Settings.defaultZone = "utc";

const setLocale = (language: string) => {
  Settings.defaultLocale = language;
};
if (i18next.language) setLocale(i18next.language);
i18next.on("languageChanged", setLocale);

export { DateTime };
