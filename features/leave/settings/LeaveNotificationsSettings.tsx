/*
 * Configures the shared messenger pane with the setting keys for a webhook address and an on/off
 * switch, and with the translation keys for their labels and for an invalid address.
 */
import { messengerPane } from "#features/settings/panes.ts";

const texts = "leave:components.leaveSettings.form";

/** Edits whether leave requests are posted in the company's messenger. */
export const LeaveNotificationsSettings = messengerPane({
  keys: { address: "leaves.requests.discord.webhook.url", isEnabled: "leaves.requests.discord.notifications.leaveRequest" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsLeaveRequest`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
