import { AlertRegular } from "@fluentui/react-icons";
import type { PersonCommandPart } from "#kit/person/usePersonCommands.tsx";

export const commands: PersonCommandPart[] = [
  {
    of: { users: true },
    under: "account",
    text: "notifications:tray.toolItem.notifications.tooltip",
    icon: <AlertRegular />,
    shows: ({ id, readonly }, viewer) => id !== viewer.id && !readonly && viewer.can("users.module.write"),
    to: ({ id }) => `/users/${id}/notifications`,
  },
];
