import { chatSettings } from "../../engine/chat.ts";

/** Whether and where the company's chat hears of new requests. */
export const leaveChatKeys = {
  isWanted: "leaves.requests.discord.notifications.leaveRequest",
  webhook: "leaves.requests.discord.webhook.url",
};

export const leaveSettings = chatSettings(leaveChatKeys);
