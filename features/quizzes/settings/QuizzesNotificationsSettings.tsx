/*
 * Configures a settings pane with two stored settings, the Discord webhook address and the switch
 * for its notifications, plus the labels and the message for an invalid address.
 */
import { messengerPane } from "#features/settings/panes.ts";

const texts = "quizzes:components.quizzesSettings.form";

/** Edits whether the company's chat is notified about finished tests. */
export const QuizzesNotificationsSettings = messengerPane({
  keys: { address: "quizzes.discord.webhook.url", isEnabled: "quizzes.discord.notifications.finishedQuiz" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsFinishedQuiz`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
