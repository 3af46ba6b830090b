import { chatPane } from "#features/settings/panes.ts";

const texts = "processes:components.processesSettings.form";

/** Where the company's chat is told of assigned processes. */
export const ProcessesNotificationsSettings = chatPane({
  keys: { address: "processes.discord.webhook.url", isTold: "processes.discord.notifications.assigned" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isTold: `${texts}.fieldLabel.discordNotificationsAssigned`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
