import { chatPane } from "#features/settings/panes.ts";

const texts = "vacancies:components.careerSettings";

/** Configures notifications about the career page in the company's chat. */
export const VacanciesCareerNotificationsSettings = chatPane({
  keys: { address: "vacancies.career.discord.webhook.url", isEnabled: "vacancies.career.discord.notifications.assigned" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsAssigned`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
