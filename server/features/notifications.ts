import { notices } from "#common/notices/index.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { forbidden, invalid, notFound } from "../engine/refusal.ts";

/** Switches a type of notice on or off, for oneself or for somebody else. */
function change({ store, person, body }: Call) {
  const userId = String(body.userId ?? person.id);
  const { type, state } = body;
  if (!person.may(userId === person.id ? "profile.settings.notifications.write" : "users.module.write")) throw forbidden();
  if (!store.get(user, userId)) throw notFound();
  if (!notices.some((notice) => notice.type === type)) throw invalid({ type: "choice" });
  if (typeof state !== "boolean") throw invalid({ state: "flag" });

  const known = store.find(notificationSetting, "userId = ? AND type = ?", userId, String(type))[0]?.id;
  if (known) store.update(notificationSetting, known, { state });
  const id = known ?? store.insert(notificationSetting, { userId, type: String(type), state });
  return { data: { notificationSetting: { [id]: store.get(notificationSetting, id) } }, result: id };
}

/** What people are told of, and what they want to be told. */
export const notifications: Feature = {
  kinds: [{ record: notification }, { record: notificationSetting, indexes: [["type"]] }],
  routes: [signedIn("PATCH", "/notifications/settings", change)],
};
