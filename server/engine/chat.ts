import { flag, text } from "#common/record.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { Cause } from "./call.ts";
import type { Setting } from "./feature.ts";
import { settingOf } from "./settings.ts";

/** Settings of a feature's chat messages: whether they are enabled, and their webhook. */
export type ChatKeys = { isWanted: string; webhook: string };

export function chatSettings({ isWanted, webhook }: ChatKeys, ...more: Permission[]): Record<string, Setting> {
  const write: Permission[] = ["settings.notifications.write", ...more];
  return { [isWanted]: { write, field: flag() }, [webhook]: { write, field: text({ max: 2000, format: "url" }) } };
}

/** Checks whether chat messages are enabled and configured. */
export const isChatEnabled = ({ tenant: { store } }: Cause, { isWanted, webhook }: ChatKeys) =>
  settingOf(store, isWanted) === "true" && settingOf(store, webhook) !== "";

export function notifyChat(cause: Cause, keys: ChatKeys, told: () => string): void {
  if (isChatEnabled(cause, keys)) cause.service.outbox.send(cause.tenant, { kind: "notice", channel: "discord", text: told() });
}
