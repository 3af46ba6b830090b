import { chatSettings } from "../../engine/chat.ts";

/** Whether and where the company's chat hears of processes that were assigned. */
export const chatKeys = { isWanted: "processes.discord.notifications.assigned", webhook: "processes.discord.webhook.url" };
export const processSettings = chatSettings(chatKeys);
