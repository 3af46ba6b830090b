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
  const isOfFeature = ({ title }: MenuEntry) => title.startsWith(`${featureOf(notification)}:`);
  const entries = Object.values(registry.menu ?? {}).flat();
  const Icon = (notification.icon && icons[notification.icon]) ?? entries.find(isOfFeature)?.icon ?? AlertRegular;
  return <Icon fontSize={20} className="flex-none text-muted" />;
}

/** Translates a line of text. Returns undefined for lines with dates, which the caller formats. */
export function translateLine(line: NotificationLine | null | undefined, { translationKey }: NotificationDeclaration, t: typeof translate) {
  if (!line || typeof line === "string") return line;
  if (!("text" in line)) return undefined;
  const texts = [line.text].flat();
  return texts.map((text) => t(`${translationKey}.${text}`, { ...line.values })).join(", ");
}
