import { messengerPane } from "#features/settings/panes.ts";

const texts = "posts:components.postsSettings.form";

/** Edits whether the company's chat is notified about new posts. */
export const PostsNotificationsSettings = messengerPane({
  keys: { address: "posts.discord.webhook.url", isEnabled: "posts.discord.notifications.createPost" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsCreatePost`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
});
