import { chatPane } from "#features/settings/panes.ts";

const texts = "quizzes:components.quizzesSettings.form";

/** Where the company's chat is told of finished tests. */
export const QuizzesNotificationsSettings = chatPane({
  keys: { address: "quizzes.discord.webhook.url", isTold: "quizzes.discord.notifications.finishedQuiz" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isTold: `${texts}.fieldLabel.discordNotificationsFinishedQuiz`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
