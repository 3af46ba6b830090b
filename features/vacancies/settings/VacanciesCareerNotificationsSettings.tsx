import { messengerPane } from "#features/settings/panes.ts";

const texts = "vacancies:components.careerSettings";

/** Configures messages about the career page in a channel of the company's messenger. */
export const VacanciesCareerNotificationsSettings = messengerPane({
  keys: { address: "vacancies.career.discord.webhook.url", isEnabled: "vacancies.career.discord.notifications.assigned" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsAssigned`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
