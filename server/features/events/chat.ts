/*
 * Announces a new event in chat, in the language of the call. The exported settings and the sender
 * share one pair of keys, so both refer to the same configuration.
 */
import type { Id } from "#common/api.ts";
import { event } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import { chatSettings, notifyChat } from "../../engine/chat.ts";
import { translate } from "../../engine/messages/index.ts";

const chatKeys = { enabled: "events.discord.notifications.newEvent", webhook: "events.discord.webhook.url" };

export const eventSettings = chatSettings(chatKeys, "events.module.write");

/**
 * The placeholder in each language has to match the property `title` that `notifyChatOf` passes to
 * `translate`.
 */
const newEventText = { en: "New event: {title}", ua: "Нова подія: {title}", ru: "Новое событие: {title}" };

/** Sends a chat message about a new event, if enabled. */
export const notifyChatOf = (call: Call, id: Id): void =>
  notifyChat(call, chatKeys, () => translate(call.language, newEventText, { title: call.store.get(event, id)!.title }));
