import { messengerPane } from "#features/settings/panes.ts";

const texts = "users:components.userSettings.form";

/** Configures messages about new employees in a channel of the company's messenger. */
export const UsersNotificationsSettings = messengerPane({
  keys: { address: "users.discord.webhook.url", isEnabled: "users.discord.notification.newUser" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationNewUser`,
    invalid: `${texts}.validation.discordWebhookUrl.valid`,
  },
});
