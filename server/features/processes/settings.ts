import { chatSettings } from "../../engine/chat.ts";

/** Settings for announcing assigned processes in the company's chat. */
export const chatKeys = { enabled: "processes.discord.notifications.assigned", webhook: "processes.discord.webhook.url" };
export const processSettings = chatSettings(chatKeys);
