import type { Id } from "#common/api.ts";
import type { NotificationDeclaration } from "#common/notification.ts";
import { notificationDeclarations } from "#common/notifications/index.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import type { Store } from "../engine/data/store.ts";
import type { Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import { notificationJobs } from "../engine/notifications.ts";
import { outboxJobs } from "../engine/outbox.ts";
import { existing } from "../engine/records.ts";
import { forbidden, invalid, notFound } from "../engine/refusal.ts";
import { resource } from "../engine/resource.ts";
import { canChangeUser } from "./users/public.ts";

/** Switches a notification type on or off for a user. */
function change({ store, person, body }: Call) {
  const userId = textOf(body.userId ?? person.id);
  const { type, state } = body;
  if (!person.can(userId === person.id ? "profile.settings.notifications.write" : "users.module.write")) throw forbidden();
  const receiver = store.get(user, userId);
  if (!receiver) throw notFound();
  if (!canChangeUser(person, receiver, store)) throw forbidden();
  if (!notificationDeclarations.some((notification) => notification.type === type)) throw invalid({ type: "choice" });
  if (typeof state !== "boolean") throw invalid({ state: "flag" });

  const known = store.find(notificationSetting, "userId = ? AND type = ?", userId, String(type))[0]?.id;
  if (known) store.update(notificationSetting, known, { state });
  const id = known ?? store.insert(notificationSetting, { userId, type: String(type), state });
  return { data: { notificationSetting: { [id]: store.get(notificationSetting, id) } }, result: id };
}

const notificationsByType = new Map(
  (notificationDeclarations as NotificationDeclaration[]).map((notification) => [notification.type, notification]),
);

/** Checks whether a notification links to a deleted record. */
function isGone({ type, data }: Stored<typeof notification>, { store, person }: Context): boolean {
  const address = notificationsByType.get(type)?.leadsTo?.(JSON.parse(data) as object, (key) => person.can(key), person.id);
  const [, id] = /^\/.*\/([\da-f-]{36})$/.exec(address ?? "") ?? [];
  return id !== undefined && !store.has(id);
}

const own = resource<typeof notification>({
  path: "/notifications",
  record: notification,
  permissions: { read: (person, { userId }) => userId === person.id, write: () => false },
  derive: (record, context) => ({ isGone: isGone(record, context) }),
  visible: ({ person }) => ({ sql: "userId = ?", values: [person.id] }),
  // every page loads the number of unread notifications, which the index alone can count
  indexes: [["userId", "createdAt", "readAt"]],
  orderBy: ["created_at"],
  event: false,
  routes: [
    signedIn("GET", "/notifications/count", ({ store, person }) => ({ total: unreadOf(store, person.id) })),
    signedIn("GET", "/notifications/mark-all", (call) => read(call, "true")),
    signedIn("PATCH", "/notifications/settings", change),
    signedIn("PATCH", "/notifications/:id", (call) => {
      existing(call, own.kind, call.params.id!);
      return read(call, "id = ?", call.params.id!);
    }),
  ],
});

const unreadOf = (store: Store, userId: Id) =>
  store.first<{ count: number }>("SELECT count(*) AS count FROM notification WHERE userId = ? AND readAt IS NULL", userId)!.count;

/** Marks the user's notifications as read. Their other pages update the count. */
function read({ service, tenant, store, person, now, page }: Call, which: string, ...values: string[]) {
  const mark = `UPDATE notification SET readAt = ? WHERE userId = ? AND readAt IS NULL AND ${which}`;
  const isNews = store.run(mark, now.toISOString(), person.id, ...values) > 0;
  if (isNews) service.events.send(tenant, "notifications:item.notification.read", {}, ({ id }) => id === person.id, page);
  return { total: unreadOf(store, person.id) };
}

/** Notifications and their settings. */
export const notifications: Feature = {
  ...own,
  kinds: [...own.kinds, { record: notificationSetting, indexes: [["type", "userId"]] }],
  jobs: { ...notificationJobs, ...outboxJobs },
};
