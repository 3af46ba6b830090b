import { messengerPane } from "#features/settings/panes.ts";

const texts = "events:components.eventsSettings.form";

/** Edits whether the company's messenger is notified about new events. */
export const EventsSettingsNotifications = messengerPane({
  keys: { address: "events.discord.webhook.url", isEnabled: "events.discord.notifications.newEvent" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsNewEvent`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
