const own = "candidates:components.candidatesSettings.form.fieldLabel";

/** By which words the search of the settings finds each field. */
export const keywords = {
  formatName: ["label", "lastFirstMiddle", "firstMiddleLast"].map((name) => `core:components.form.nameFormat.${name}`),
  discord: [`${own}.discordNotificationsClosingStep`, `${own}.discordWebhookUrl`],
};
