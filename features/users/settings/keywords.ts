const texts = "users:components.userSettings.form.fieldLabel";

/** Translation keys of the texts by which the settings search finds each field. */
export const keywords = {
  formatName: ["label", "lastFirstMiddle", "firstMiddleLast"].map((name) => `core:components.form.nameFormat.${name}`),
  defaultRole: ["settings:components.form.fieldLabel.defaultRole"],
  tagsEnabled: [`${texts}.tagsEnabled`],
  discord: [`${texts}.discordNotificationNewUser`],
};
