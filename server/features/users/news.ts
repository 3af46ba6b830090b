/*
 * Sends people a notice that somebody's record changed, and greets a new employee in the company's
 * chat. The notice carries the id and name but not what changed, and the condition given to
 * `noticeOf` judges each person by the rights to the whole record.
 */
import type { Id } from "#common/api.ts";
import { personChanged } from "#common/notices/users.ts";
import { user } from "#common/records/user.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { tellChat } from "../../engine/chat.ts";
import { say } from "../../engine/messages/index.ts";
import { noticeOf } from "../../engine/notices.ts";
import { nameOfUser } from "../people/public.ts";
import { mayReadUser } from "./rights.ts";
import { chatKeys } from "./settings.ts";

const changeOfPerson = noticeOf(personChanged, ({ changed_user_id: id }, { person, store }) => {
  const changed = store.get(user, id);
  // A record that no longer exists gives false, so nobody passes for it. People pass for their own
  // record whatever their rights, since `mayReadUser` compares the ids first.
  return changed !== undefined && mayReadUser(person, changed, store);
});

export const tellOfChange = (cause: Cause, id: Id): void =>
  changeOfPerson.sendToAll(cause, { changed_user_id: id, name: nameOfUser(cause.tenant.store, id) });

const welcome = { en: "{name} has joined the company", ua: "До компанії приєднується {name}", ru: "К компании присоединяется {name}" };

/** Greets a new employee in the company's chat, if it wants that and has named one. */
export const announceNewcomer = (call: OpenCall, id: Id): void =>
  tellChat(call, chatKeys, () => say(call.language, welcome, { name: nameOfUser(call.store, id) }));
