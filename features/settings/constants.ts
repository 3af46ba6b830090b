export const settingsPermissions = {
  MainWrite: "settings.main.write",
  NotificationsWrite: "settings.notifications.write",
  ModulesWrite: "settings.modules.write",
} as const;

/** By which words the search finds the fields of the main settings. */
export const settingsMainKeywords = {
  name: "settings:components.form.fieldLabel.name",
  timeZone: "core:components.timeZoneSelectField.label",
  currency: "core:components.currenciesSelectField.label",
  country: "settings:components.form.fieldLabel.country",
};
