/*
 * Declares a switch and a webhook address as settings of a feature, and passes a notice to the
 * outbox only if the switch is on and the address is filled in. Declaration and check must get the
 * same pair of keys.
 */
import { flag, text } from "#common/record.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { Cause } from "./call.ts";
import type { Setting } from "./feature.ts";
import { settingOf } from "./settings.ts";

/** Settings of a feature's chat messages: whether they are enabled, and their webhook. */
export type ChatSettingKeys = { enabled: string; webhook: string };

export function chatSettings({ enabled, webhook }: ChatSettingKeys, ...permissions: Permission[]): Record<string, Setting> {
  const write: Permission[] = ["settings.notifications.write", ...permissions];
  return { [enabled]: { write, field: flag() }, [webhook]: { write, field: text({ max: 2000, format: "url" }) } };
}

/** Checks whether chat messages are enabled and configured. */
export const isChatEnabled = ({ tenant: { store } }: Cause, { enabled, webhook }: ChatSettingKeys) =>
  settingOf(store, enabled) === "true" && settingOf(store, webhook) !== "";

export function notifyChat(cause: Cause, keys: ChatSettingKeys, getText: () => string): void {
  // `getText` is only called after the check, so disabled messages cost no work to compose.
  if (isChatEnabled(cause, keys)) cause.service.outbox.send(cause.tenant, { kind: "notice", channel: "discord", text: getText() });
}
