import { NameFormat } from "#common/personName.ts";
import { choice, flag, text } from "#common/record.ts";
import { role } from "#common/records/role.ts";
import { chatSettings } from "../../engine/chat.ts";
import type { Setting } from "../../engine/feature.ts";
import { settingOf } from "../../engine/settings.ts";
import { isRoleOf, canGive } from "./permissions.ts";

const common: Pick<Setting, "write"> = { write: ["settings.modules.write", "users.module.read"] };

/** Whether and where the company's chat greets newcomers. */
export const chatKeys = { isWanted: "users.discord.notification.newUser", webhook: "users.discord.webhook.url" };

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
      // those who invite people could not give one with all rights
      return canGive(person, value, store) && !isRoleOf("all", store, value) ? undefined : "choice";
    },
  },
  "users.tagsEnabled": { ...common, field: flag() },
  ...chatSettings(chatKeys, "users.module.read"),
};
