import { chatPane } from "#features/settings/panes.ts";

const texts = "leave:components.leaveSettings.form";

/** Where the company's chat is told that somebody asks for time off. */
export const LeaveNotificationsSettings = chatPane({
  keys: { address: "leaves.requests.discord.webhook.url", isTold: "leaves.requests.discord.notifications.leaveRequest" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isTold: `${texts}.fieldLabel.discordNotificationsLeaveRequest`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
