import { NameFormat } from "#common/personName.ts";
import { choice, flag, text } from "#common/record.ts";
import type { Setting } from "../../engine/feature.ts";

/** Where and whether the company's chat is told that somebody's hiring ends. */
export const chatKeys = {
  isWanted: "candidates.discord.notifications.closingStep",
  webhook: "candidates.discord.webhook.url",
} as const;

const toChat: Pick<Setting, "write"> = { write: ["settings.notifications.write"] };

export const candidateSettings: Record<string, Setting> = {
  "candidates.formatName": { write: ["settings.modules.write"], field: choice(Object.values(NameFormat)) },
  [chatKeys.isWanted]: { ...toChat, field: flag() },
  [chatKeys.webhook]: { ...toChat, field: text({ max: 2000, format: "url" }) },
};
