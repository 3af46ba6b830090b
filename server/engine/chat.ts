import { flag, text } from "#common/record.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { Cause } from "./call.ts";
import type { Setting } from "./feature.ts";
import { settingOf } from "./settings.ts";

/** The settings by which a feature tells the company's chat of something: whether, and where that is. */
export type ChatKeys = { isWanted: string; webhook: string };

export function chatSettings({ isWanted, webhook }: ChatKeys, ...more: Permission[]): Record<string, Setting> {
  const write: Permission[] = ["settings.notifications.write", ...more];
  return { [isWanted]: { write, field: flag() }, [webhook]: { write, field: text({ max: 2000, format: "url" }) } };
}

/** Whether the company wants to be told and has named a chat. */
export const isChatEnabled = ({ tenant: { store } }: Cause, { isWanted, webhook }: ChatKeys) =>
  settingOf(store, isWanted) === "true" && settingOf(store, webhook) !== "";

export function notifyChat(cause: Cause, keys: ChatKeys, told: () => string): void {
  if (isChatEnabled(cause, keys)) cause.service.outbox.send(cause.tenant, { kind: "notice", channel: "discord", text: told() });
}
