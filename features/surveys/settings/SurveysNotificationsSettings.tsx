import { chatPane } from "#features/settings/panes.ts";

const texts = "surveys:components.surveysSettings.form";

/** Where the company's chat is told of what was answered. */
export const SurveysNotificationsSettings = chatPane({
  keys: { address: "surveys.discord.webhook.url", isTold: "surveys.discord.notifications.finishedSurvey" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isTold: `${texts}.fieldLabel.discordNotificationsFinishedSurvey`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
