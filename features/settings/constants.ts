import type { Permission } from "#common/permissions/index.ts";

/** Each opens some tab, so one is enough for the page. */
export const settingsPermissions: Permission[] = ["settings.notifications.write", "settings.modules.write", "settings.main.write"];

/** By which words the search finds the fields of the main settings. */
export const settingsMainKeywords = {
  name: "settings:components.form.fieldLabel.name",
  timeZone: "core:components.timeZoneSelectField.label",
  currency: "core:components.currenciesSelectField.label",
  country: "settings:components.form.fieldLabel.country",
};
