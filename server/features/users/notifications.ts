/*
 * Tells subscribers which sections of an employee's record changed, and welcomes a new employee in
 * the company's chat. The content is worked out per recipient: properties hidden from that person
 * are dropped, the rest become section names, and whoever has none left gets nothing. The
 * condition in `changeNotifier` comes on top of that and concerns the record as a whole.
 */
import type { Id } from "#common/api.ts";
import { sectionOfProperty, personChanged } from "#common/notifications/users.ts";
import { notificationSetting } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { notifyChat } from "../../engine/chat.ts";
import { translate } from "../../engine/messages/index.ts";
import { hiddenProperties } from "../../engine/data/kind.ts";
import { createNotifier } from "../../engine/notifications.ts";
import { findPeople } from "../../engine/sessions.ts";
import { nameOfUser } from "../people/public.ts";
import { canReadUser } from "./permissions.ts";
import { chatKeys } from "./settings.ts";

const changeNotifier = createNotifier(personChanged, ({ changed_user_id: id }, { person, store }) => {
  const changed = store.get(user, id);
  return changed !== undefined && canReadUser(person, changed, store);
});

/** Notifies subscribers which parts of an employee's record were changed, as far as they may read them. */
export function notifyOfChange(cause: Cause, id: Id, properties: string[]): void {
  const { store } = cause.tenant;
  // The record must exist when this is called, because `hiddenProperties` judges by its stored
  // values.
  const record = store.get(user, id)!;
  const subscribers = store.find(notificationSetting, "type = ? AND state", personChanged.type).map(({ userId }) => userId);
  const name = nameOfUser(store, id);
  const notifications = findPeople(store, JSON.stringify(subscribers)).flatMap((person) => {
    const hidden = hiddenProperties(store.kinds.get(user.kind)!, record, person, store);
    // Two changed properties of one section name it once, thanks to the set. Hidden properties and
    // those without a section add nothing.
    const sections = new Set(properties.flatMap((property) => (hidden.has(property) ? [] : (sectionOfProperty(property) ?? []))));
    return sections.size > 0 ? [[person.id, { changed_user_id: id, name, parts: [...sections] }] as const] : [];
  });
  // Entries are keyed by person id, so each recipient gets their own list of sections.
  changeNotifier.sendEach(cause, new Map(notifications));
}

const welcome = { en: "{name} has joined the company", ua: "До компанії приєднується {name}", ru: "К компании присоединяется {name}" };

/** Welcomes a new employee in the company's chat if the settings say so. */
export const welcomeNewcomer = (call: OpenCall, id: Id): void =>
  notifyChat(call, chatKeys, () => translate(call.language, welcome, { name: nameOfUser(call.store, id) }));
