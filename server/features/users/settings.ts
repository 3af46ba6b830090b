import { NameFormat } from "#common/personName.ts";
import { choice, flag, text } from "#common/record.ts";
import { role } from "#common/records/role.ts";
import type { Setting } from "../../engine/feature.ts";
import { settingOf } from "../../engine/settings.ts";
import { mayGive } from "./rights.ts";

const common: Pick<Setting, "write"> = { write: ["settings.modules.write", "users.module.read"] };
const notifications: Pick<Setting, "write"> = { write: ["settings.notifications.write", "users.module.read"] };

export const userSettings: Record<string, Setting> = {
  "users.formatName": { ...common, field: choice(Object.values(NameFormat)) },
  /** What newcomers may do for whom nobody chose a role. */
  "users.defaultRoleId": {
    ...common,
    field: text(),
    // whoever does not see it sends it back as it was
    check(value, { store, person }) {
      if (value === settingOf(store, "users.defaultRoleId")) return undefined;
      if (!store.get(role, value)) return "unknown";
      return mayGive(person, value, store) ? undefined : "choice";
    },
  },
  "users.tagsEnabled": { ...common, field: flag() },
  "users.discord.webhook.url": { ...notifications, field: text({ max: 2000, format: "url" }) },
  "users.discord.notification.newUser": { ...notifications, field: flag() },
};
