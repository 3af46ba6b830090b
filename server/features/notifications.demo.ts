/*
 * Writes notifications of chosen ages straight into the demo store. `insertPastNotifications` is
 * the general writer: it takes one notification declaration, the handles of the receivers and
 * entries made with `hoursAgo`, and stores a row per receiver and entry. `fillNotifications`
 * builds such entries from the results of `fillUsers` and `fillVacancies` and hands them to that
 * writer. Ages count back from `demo.now`.
 */
import { isEnabled, type NotificationDeclaration } from "#common/notification.ts";
import { personChanged } from "#common/notifications/users.ts";
import { careerPageChanged, vacancyPublished } from "#common/notifications/vacancies.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { hour } from "../engine/clock.ts";
import { accounts, fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/** Demo accounts, named by the beginning of their email addresses. */
type Handle = "owner" | "admin" | "recruiter" | "employee" | "hr";
/**
 * The cast is not checked, so the keys of `accounts` and the members of `Handle` have to be kept
 * in step by hand.
 */
export const accountHandles = Object.keys(accounts).map((email) => email.split("@")[0] as Handle);

/** Returns an entry for `insertPastNotifications`. */
export const hoursAgo = <Data>(hours: number, data: Data): [hours: number, data: Data] => [hours, data];

/** Adds notifications to demo accounts, with their age in hours. Those older than a day have been read. */
export function insertPastNotifications<Data extends object>(
  demo: Demo,
  declaration: NotificationDeclaration<Data>,
  to: Handle[],
  entries: [hours: number, data: Data][],
) {
  const { store, now } = demo;
  const { type } = declaration;
  const people = demo.resultOf(fillUsers);
  // A handle without a person yields an empty list and is skipped without an error.
  for (const userId of to.flatMap((handle) => people.get(handle)?.id ?? [])) {
    // turns on notifications that are off by default, since the user has received some
    const hasSetting = store.find(notificationSetting, "userId = ? AND type = ?", userId, type).length > 0;
    if (!hasSetting && !isEnabled(declaration)) store.insert(notificationSetting, { userId, type, state: true });
    for (const [hours, data] of entries) {
      const createdAt = new Date(now.getTime() - hours * hour).toISOString();
      // Reading happens three hours after creation: an entry of 81 hours is read 78 hours ago,
      // while one of 5 hours stays unread. Exactly 24 hours still counts as unread.
      const readAt = hours > 24 ? new Date(now.getTime() - (hours - 3) * hour).toISOString() : null;
      store.insert(notification, { userId, type, data: JSON.stringify(data), createdAt, updatedAt: readAt ?? createdAt, readAt });
    }
  }
}

const recruiters: Handle[] = ["owner", "admin", "recruiter"];

/** Adds two weeks of notifications about people and vacancies. */
export function fillNotifications(demo: Demo): void {
  const vacancies = demo.resultOf(fillVacancies);
  const colleagues = [...demo.resultOf(fillUsers).values()].slice(5, 8).map(({ id }) => demo.store.get(user, id)!);
  // The three ages are 5, 81 and 157 hours, so only the first is unread.
  const changed = colleagues.map(({ id, firstName, lastName }, index) =>
    hoursAgo(5 + index * 76, { changed_user_id: id, name: `${firstName} ${lastName}` }),
  );
  insertPastNotifications(demo, personChanged, accountHandles, changed);
  // A vacancy missing from the demo data is left out, but the others keep their index and so their
  // age: 2, 103 or 204 hours. Index 1 reports a vacancy that is no longer published.
  const published = ["Backend engineer", "Product designer", "QA engineer"].flatMap((name, index) =>
    vacancies[name] ? [hoursAgo(2 + index * 101, { id: vacancies[name], name, isPublished: index !== 1 })] : [],
  );
  insertPastNotifications(demo, vacancyPublished, recruiters, published);
  insertPastNotifications(demo, careerPageChanged, recruiters, [hoursAgo(290, { settings: ["activated", "descriptionChanged"] })]);
}
