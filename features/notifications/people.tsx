/*
 * Adds a command that leads to another employee's notification settings.
 */
import { AlertRegular } from "@fluentui/react-icons";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";

export const commands: PersonCommandExtension[] = [
  {
    of: { users: true },
    menuGroup: "account",
    text: "notifications:tray.toolItem.notifications.tooltip",
    icon: <AlertRegular />,
    // Hidden for the viewer's own entry and for read-only people; the permission is the one the
    // page requires.
    isVisible: ({ id, readonly }, viewer) => id !== viewer.id && !readonly && viewer.can("users.module.write"),
    to: ({ id }) => `/users/${id}/notifications`,
  },
];
