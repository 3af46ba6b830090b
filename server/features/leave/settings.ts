import { chatSettings } from "../../engine/chat.ts";

/** Settings for announcing new requests in the company's chat. */
export const leaveChatKeys = {
  enabled: "leaves.requests.discord.notifications.leaveRequest",
  webhook: "leaves.requests.discord.webhook.url",
};

export const leaveSettings = chatSettings(leaveChatKeys);
