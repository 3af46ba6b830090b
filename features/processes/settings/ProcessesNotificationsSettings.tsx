import { chatPane } from "#features/settings/panes.ts";

const texts = "processes:components.processesSettings.form";

/** Edits whether the company's chat is notified about assigned processes. */
export const ProcessesNotificationsSettings = chatPane({
  keys: { address: "processes.discord.webhook.url", isTold: "processes.discord.notifications.assigned" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isTold: `${texts}.fieldLabel.discordNotificationsAssigned`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
