/*
 * Builds the settings pane for chat notifications by giving `messengerPane` two setting keys, the
 * webhook address and the switch, along with the text keys for their labels and for an invalid
 * address.
 */
import { messengerPane } from "#features/settings/panes.ts";

const texts = "processes:components.processesSettings.form";

/** Edits whether the company's chat is notified about assigned processes. */
export const ProcessesNotificationsSettings = messengerPane({
  keys: { address: "processes.discord.webhook.url", isEnabled: "processes.discord.notifications.assigned" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsAssigned`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
