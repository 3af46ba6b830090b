/*
 * Serves users their own notifications, tracks which are read and manages the per-type settings.
 * `notificationResource` supplies the general routes and adds its own for counting, marking and
 * settings; on reading, `derive` completes a row with values that are not stored. Marking goes
 * through `markAsRead`, which updates the table directly, tells the user's pages and returns the
 * new unread count. `collectSettings` attaches settings to users in responses, combining stored
 * rows with the defaults of the declarations.
 */
import type { Id } from "#common/api.ts";
import { isEnabled, type NotificationDeclaration } from "#common/notification.ts";
import { notificationDeclarations } from "#common/notifications/index.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import { extend } from "#common/record.ts";
import { textOf } from "#common/values.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import type { Store } from "../engine/data/store.ts";
import type { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import { notificationJobs } from "../engine/notifications.ts";
import { outboxJobs } from "../engine/outbox.ts";
import { getVisible } from "../engine/records.ts";
import { forbidden, invalidFields, notFound } from "../engine/httpError.ts";
import { resource } from "../engine/resource.ts";
import { idFrom } from "../engine/writing.ts";
import { canChangeUser } from "./users/public.ts";

/** Switches a notification type on or off for a user. */
function changeSetting({ store, person, body }: Call) {
  // Without a `userId` the request concerns the sender. Changing somebody else's settings needs a
  // different permission and must also pass `canChangeUser` below.
  const userId = textOf(body.userId ?? person.id);
  const { type, state } = body;
  const permission = userId === person.id ? "profile.settings.notifications.write" : "users.module.write";
  if (!person.can(permission)) throw forbidden();
  const receiver = store.get(user, userId);
  if (!receiver) throw notFound();
  if (!canChangeUser(person, receiver, store)) throw forbidden();
  // Only declared types are accepted, so no settings are stored for unknown ones.
  if (!notificationDeclarations.some((notification) => notification.type === type)) throw invalidFields({ type: "choice" });
  if (typeof state !== "boolean") throw invalidFields({ state: "flag" });

  // Updating an existing row keeps a single setting per user and type; `collectSettings` uses just
  // the first match.
  const existingId = store.find(notificationSetting, "userId = ? AND type = ?", userId, String(type))[0]?.id;
  if (existingId) store.update(notificationSetting, existingId, { state });
  const id = existingId ?? store.insert(notificationSetting, { userId, type: String(type), state });
  return { data: { notificationSetting: { [id]: store.get(notificationSetting, id) } }, result: id };
}

const notificationsByType = new Map(
  (notificationDeclarations as NotificationDeclaration[]).map((notification) => [notification.type, notification]),
);

/** Checks whether a notification links to a deleted record. */
function isLinkDeleted({ type, data }: Stored<typeof notification>, { store, person }: Context): boolean {
  // An undeclared type, or one without `linkTo`, gives no path. The pattern then finds no id and
  // the notification counts as intact.
  const path = notificationsByType.get(type)?.linkTo?.(JSON.parse(data) as object, (key) => person.can(key), person.id);
  // links to a single record end with its id, such as "/vacancies/{id}"
  const [, id] = /^\/.*\/([\da-f-]{36})$/.exec(path ?? "") ?? [];
  // A path such as "/vacancies" has no id at its end and is never reported as deleted. The id is
  // looked up in the store without naming a record type.
  return id !== undefined && !store.has(id);
}

/** Replaces the company's address in links to forms and tests, which may have changed since. */
const updateLinks = (data: string, clientUrl: string) => data.replace(/https?:\/\/[^/"]+(?=\/qna-(?:form|question)\/)/g, () => clientUrl);

/**
 * Writing is denied to everybody, so read marks are set by the custom routes, which bypass this
 * permission with their own SQL. Handlers may refer to `notificationResource` because they run
 * only after it has been assigned.
 */
const notificationResource = resource<typeof notification>({
  path: "/notifications",
  record: notification,
  permissions: { read: (person, { userId }) => userId === person.id, write: () => false },
  derive(record, context) {
    // Some clients find the texts by the type in the data.
    const data = JSON.stringify({ type: record.type, ...(JSON.parse(record.data) as object) });
    return { isGone: isLinkDeleted(record, context), data: context.clientUrl ? updateLinks(data, context.clientUrl) : data };
  },
  // Expresses the same rule as the `read` permission in SQL; change both together.
  visible: ({ person }) => ({ sql: "userId = ?", values: [person.id] }),
  // every page loads the number of unread notifications, which the index alone can count
  indexes: [["userId", "createdAt", "readAt"]],
  orderBy: ["created_at"],
  event: false,
  routes: [
    userRoute("GET", "/notifications/count", ({ store, person }) => ({ total: countUnread(store, person.id) })),
    userRoute("GET", "/notifications/mark-all", (call) => markAsRead(call)),
    userRoute("PATCH", "/notifications/settings", changeSetting),
    userRoute("PATCH", "/notifications/:id", (call) => {
      // Rejects the notifications of others. `markAsRead` alone would change no row and still
      // answer with a count, as if the request had succeeded.
      getVisible(call, notificationResource.kind, call.params.id!);
      return markAsRead(call, call.params.id!);
    }),
  ],
});

/**
 * `count(*)` returns a row even when nothing matches, hence the assertion.
 */
const countUnread = (store: Store, userId: Id) =>
  store.first<{ count: number }>("SELECT count(*) AS count FROM notification WHERE userId = ? AND readAt IS NULL", userId)!.count;

/** Marks one of the user's notifications as read, or all without an id. The user's other pages then update the count. */
function markAsRead({ service, tenant, store, person, now, page }: Call, id?: Id) {
  // The condition on `readAt` preserves the time of the first reading and makes the number of
  // changed rows tell whether anything was unread. The order of `values` follows the placeholders,
  // with the optional id last.
  const markAll = "UPDATE notification SET readAt = ? WHERE userId = ? AND readAt IS NULL";
  const values = [now.toISOString(), person.id];
  const changedCount = id ? store.run(`${markAll} AND id = ?`, ...values, id) : store.run(markAll, ...values);
  // Sent only after a real change and only to pages of the same person. The requesting page gets
  // the new total from the response instead.
  if (changedCount > 0) service.events.send(tenant, "notifications:item.notification.read", {}, ({ id }) => id === person.id, page);
  return { total: countUnread(store, person.id) };
}

/** Adds the settings of all types, including the defaults, because pages show a type without a setting as switched off. */
function collectSettings({ data }: ResponseBuilder, { store }: Context, users: Id[]): Map<Id, Id[]> {
  // Passing the ids as one JSON array needs a single placeholder for any number of users.
  const stored = store.find(notificationSetting, "userId IN (SELECT value FROM json_each(?))", JSON.stringify(users));
  // Adds to settings already in the response instead of replacing them.
  const settings = (data.notificationSetting ??= {}) as Record<Id, object>;
  return new Map(
    users.map((userId) => [
      userId,
      notificationDeclarations.map((declaration) => {
        const { type } = declaration;
        const existing = stored.find((setting) => setting.userId === userId && setting.type === type);
        // A default has no row, so its id is derived from user and type. It is not stored here.
        const id = existing?.id ?? idFrom(JSON.stringify([userId, type]));
        // `??` lets a stored `false` win over a default that is on.
        settings[id] = { id, type, state: existing?.state ?? isEnabled(declaration), userId };
        return id;
      }),
    ]),
  );
}

/** Notifications and their settings. */
export const notifications: Feature = {
  ...notificationResource,
  extensions: [{ extension: extend(user, {}), computedRelations: { notificationsSettings: collectSettings } }],
  kinds: [...notificationResource.kinds, { record: notificationSetting, indexes: [["type", "userId"]] }],
  jobs: { ...notificationJobs, ...outboxJobs },
};
