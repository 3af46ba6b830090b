import type { Id } from "#common/api.ts";
import { personChanged } from "#common/notices/users.ts";
import { personName } from "#common/personName.ts";
import { user } from "#common/records/user.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { say } from "../../engine/messages/index.ts";
import { noticeOf } from "../../engine/notices.ts";
import { settingOf } from "../../engine/settings.ts";
import { mayReadUser } from "./rights.ts";

const changeOfPerson = noticeOf(personChanged, ({ changed_user_id: id }, { person, store }) => {
  const changed = store.get(user, id);
  return changed !== undefined && mayReadUser(person, changed, store);
});

const nameOf = (store: Store, id: Id) =>
  personName(store.get(user, id)!, settingOf(store, "users.formatName")).split(" ").filter(Boolean).join(" ");

export const tellOfChange = (cause: Cause, id: Id): void =>
  changeOfPerson.send(cause, { changed_user_id: id, name: nameOf(cause.tenant.store, id) });

const welcome = { en: "{name} has joined the company", ua: "До компанії приєднується {name}", ru: "К компании присоединяется {name}" };

/** Greets a new employee in the company's chat, if it wants that and has named one. */
export function announceNewcomer({ service, tenant, store, language }: OpenCall, id: Id): void {
  const isWanted = settingOf(store, "users.discord.notification.newUser") === "true" && settingOf(store, "users.discord.webhook.url");
  if (isWanted)
    service.outbox.send(tenant, { kind: "notice", channel: "discord", text: say(language, welcome, { name: nameOf(store, id) }) });
}
