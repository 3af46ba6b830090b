const texts = "candidates:components.candidatesSettings.form.fieldLabel";

/** Keywords by which the settings' search finds each field. */
export const keywords = {
  formatName: ["label", "lastFirstMiddle", "firstMiddleLast"].map((name) => `core:components.form.nameFormat.${name}`),
  discord: [`${texts}.discordNotificationsClosingStep`, `${texts}.discordWebhookUrl`],
};
