import { NameFormat } from "#common/personName.ts";
import { choice, flag, text } from "#common/record.ts";
import { role } from "#common/records/role.ts";
import { chatSettings } from "../../engine/chat.ts";
import type { Setting } from "../../engine/feature.ts";
import { settingOf } from "../../engine/settings.ts";
import { isRoleOf, canAssignRole } from "./permissions.ts";

const common: Pick<Setting, "write"> = { write: ["settings.modules.write", "users.module.read"] };

/** Settings for welcoming new employees in the company's chat. */
export const chatKeys = { enabled: "users.discord.notification.newUser", webhook: "users.discord.webhook.url" };

export const userSettings: Record<string, Setting> = {
  "users.formatName": { ...common, field: choice(Object.values(NameFormat)) },
  /** The role of new employees for whom none was chosen. */
  "users.defaultRoleId": {
    ...common,
    field: text(),
    // a user who cannot see the role sends it back unchanged
    check(value, { store, person }) {
      if (value === settingOf(store, "users.defaultRoleId")) return undefined;
      if (!store.get(role, value)) return "unknown";
      // not a role with all permissions, which most users who invite people may not assign
      return canAssignRole(person, value, store) && !isRoleOf("all", store, value) ? undefined : "choice";
    },
  },
  "users.tagsEnabled": { ...common, field: flag() },
  ...chatSettings(chatKeys, "users.module.read"),
};
