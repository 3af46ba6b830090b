import { lazyNamed } from "#core/lazy.ts";
import type { PersonPage } from "#core/people.ts";

const UsersNotifications = lazyNamed(() => import("./UsersNotificationsPage.tsx"), "UsersNotificationsPage");

/** Where HR decides of what an employee is told. */
export const peoplesPages: PersonPage[] = [
  { path: "notifications", element: <UsersNotifications />, of: { users: { permissions: ["users.module.write"] } } },
];
