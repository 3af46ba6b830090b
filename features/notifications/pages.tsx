/*
 * Registers the settings page under the users section, lazily loaded and limited to viewers with
 * the permission to write users.
 */
import { lazyNamed } from "#core/lazy.ts";
import type { PersonPage } from "#core/people.ts";

const UsersNotifications = lazyNamed(() => import("./UsersNotificationsPage.tsx"), "UsersNotificationsPage");

/** The page with an employee's notification settings. */
export const peoplesPages: PersonPage[] = [
  { path: "notifications", element: <UsersNotifications />, sections: { users: { permissions: ["users.module.write"] } } },
];
