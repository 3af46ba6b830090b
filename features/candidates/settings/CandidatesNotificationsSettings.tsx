import { chatPane } from "#features/settings/panes.ts";
import { keywords } from "./keywords.ts";

const texts = "candidates:components.candidatesSettings.form";

/** Where the company's chat is told that somebody's hiring ends. */
export const CandidatesNotificationsSettings = chatPane({
  keys: { address: "candidates.discord.webhook.url", isTold: "candidates.discord.notifications.closingStep" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isTold: `${texts}.fieldLabel.discordNotificationsClosingStep`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
  keywords: keywords.discord,
});
