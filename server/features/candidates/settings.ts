/*
 * Declares the candidate settings: a name format limited to the values of `NameFormat` and
 * writable with `settings.modules.write`, and those that `chatSettings` builds from `chatKeys`.
 */
import { NameFormat } from "#common/personName.ts";
import { choice } from "#common/record.ts";
import { chatSettings } from "../../engine/chat.ts";
import type { Setting } from "../../engine/feature.ts";

/** Settings of chat messages about closed hirings. */
export const chatKeys = {
  enabled: "candidates.discord.notifications.closingStep",
  webhook: "candidates.discord.webhook.url",
};

export const candidateSettings: Record<string, Setting> = {
  "candidates.formatName": { write: ["settings.modules.write"], field: choice(Object.values(NameFormat)) },
  ...chatSettings(chatKeys),
};
