/*
 * Builds the notification settings by handing `messengerPane` two setting keys and the translation
 * keys that go with them.
 */
import { messengerPane } from "#features/settings/panes.ts";

/**
 * Common start of the three translation keys below.
 */
const texts = "surveys:components.surveysSettings.form";

/** Configures notifications about new results in the company's messenger. */
export const SurveysNotificationsSettings = messengerPane({
  keys: { address: "surveys.discord.webhook.url", isEnabled: "surveys.discord.notifications.finishedSurvey" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsFinishedSurvey`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
