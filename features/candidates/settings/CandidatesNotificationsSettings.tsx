import { messengerPane } from "#features/settings/panes.ts";
import { keywords } from "./keywords.ts";

const texts = "candidates:components.candidatesSettings.form";

/** Edits whether a channel of the company's messenger is notified about finished hirings. */
export const CandidatesNotificationsSettings = messengerPane({
  keys: { address: "candidates.discord.webhook.url", isEnabled: "candidates.discord.notifications.closingStep" },
  texts: {
    address: `${texts}.fieldLabel.discordWebhookUrl`,
    isEnabled: `${texts}.fieldLabel.discordNotificationsClosingStep`,
    invalid: `${texts}.validation.discordWebhookUrl`,
  },
  keywords: keywords.discord,
});
