import type { Id } from "./api.ts";
import type { Permission } from "./permissions/index.ts";

/** A line of a notification. */
export type NotificationLine =
  /** Text from the notification's data. */
  | string
  /** Translation by its key below `translationKey`, or several, which are joined by commas. */
  | { text: string | readonly string[]; values?: object }
  | { moment: string }
  | { days: readonly [from: string, to: string] };

type NotificationOptions<Data> = {
  /** Icon, if it differs from the one of the feature's menu entry. */
  icon?: "person" | "site";
  /**
   * Translation key. "vacancies:notices.published" contains `title`, and `wish` and `about` for its switch. `vacancies:notices.title` is
   * the title of a feature's group of switches.
   */
  translationKey: string;
  /**
   * Returns the URL opened by a click, if the reader can open it; `reader` is the reader's id. URLs that begin with "http" are public pages
   * and open in a new tab.
   */
  linkTo?: (data: Data, can: (key: Permission) => boolean, reader: Id | null) => string | undefined;
  /** Returns the lines below the title. */
  lines?: (data: Data) => readonly (NotificationLine | null | undefined)[];
  /**
   * Returns the key below `translationKey` with the texts of the message on the screen: a `title` and a `message`, which can use the data.
   */
  messageTextsKey?: (data: Data) => string;
  /** Whether people receive it only after switching it on. Other notifications are sent until switched off. */
  isOffByDefault?: boolean;
  /** Whether only some servers send it. Its switch only appears if the server sends the user's setting. */
  isOptional?: boolean;
  /** Event name, if it differs from the stored type. */
  event?: string;
};

/** A notification that people can receive in the tray and as a message on the screen. */
export type NotificationDeclaration<Data extends object = object> = NotificationOptions<Data> & {
  /** Type by which the notification is stored and switched. */
  type: string;
};

/** Returns the key "on", below which most notifications have the texts of the message that appears when they arrive. */
export const onScreenTexts = () => "on";

export const eventOf = ({ type, event = type }: Pick<NotificationDeclaration, "type" | "event">) => event;

/** `declareNotification<{ id: Id; name: string }>("loans:item.notification.approved", { translationKey: "loans:notices.approved", … })` */
export const declareNotification = <Data extends object>(
  type: string,
  options: NotificationOptions<Data>,
): NotificationDeclaration<Data> => ({
  type,
  ...options,
});

type NotificationSwitch = { type: string; state: boolean };

/** Checks whether a person receives this type, by their stored switches. */
export const isEnabled = (
  { type, isOffByDefault = false }: Pick<NotificationDeclaration, "type" | "isOffByDefault">,
  switches: readonly NotificationSwitch[] = [],
) => switches.find((one) => one.type === type)?.state ?? !isOffByDefault;
