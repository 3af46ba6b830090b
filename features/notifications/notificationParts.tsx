import { AlertRegular, GlobeRegular, PersonRegular } from "@fluentui/react-icons";
import type { NotificationDeclaration, NotificationLine } from "#common/notification.ts";
import { notificationDeclarations } from "#common/notifications/index.ts";
import type { MenuEntry } from "#core/feature.ts";
import type { translate } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";

export const allNotifications = notificationDeclarations as NotificationDeclaration[];

/** Returns the namespace of a notification's texts, which is the name of its feature. */
export const featureOf = ({ translationKey }: NotificationDeclaration) => translationKey.split(":")[0]!;

const icons = { person: PersonRegular, site: GlobeRegular };

/** Returns the notification's icon, or that of the feature's menu entry. */
export function notificationIcon(notification: NotificationDeclaration) {
  const isOwn = ({ title }: MenuEntry) => title.startsWith(`${featureOf(notification)}:`);
  const entries = Object.values(registry.menu ?? {}).flat();
  const Icon = (notification.icon && icons[notification.icon]) ?? entries.find(isOwn)?.icon ?? AlertRegular;
  return <Icon fontSize={20} className="flex-none text-muted" />;
}

/** Translates a line of text; lines with dates are formatted elsewhere. */
export function translateLine(line: NotificationLine | null | undefined, { translationKey }: NotificationDeclaration, t: typeof translate) {
  if (!line || typeof line === "string") return line;
  return "text" in line
    ? [line.text]
        .flat()
        .map((text) => t(`${translationKey}.${text}`, { ...line.values }))
        .join(", ")
    : undefined;
}
