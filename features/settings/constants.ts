import type { Permission } from "#common/permissions/index.ts";

/** Permissions for the settings page. Each opens at least one tab, so one is enough. */
export const settingsPermissions: Permission[] = ["settings.notifications.write", "settings.modules.write", "settings.main.write"];

/** Translation keys of the texts by which the search finds the main settings. */
export const settingsMainKeywords = {
  name: "settings:components.form.fieldLabel.name",
  timeZone: "core:components.timeZoneSelectField.label",
  currency: "core:components.currenciesSelectField.label",
  country: "settings:components.form.fieldLabel.country",
};
