import type { Id } from "./api.ts";
import type { Permission } from "./permissions/index.ts";

/** A line of what a notice tells: a name that it carries, words of its own, a moment, or days from one to another. */
export type NotificationLine =
  | string
  | { text: string | readonly string[]; values?: object }
  | { moment: string }
  | { days: readonly [from: string, to: string] };

type Declared<Data> = {
  /** What it is about, where its icon is not that of the feature's entry in the menu. */
  icon?: "person" | "site";
  /**
   * Where its words stand: "vacancies:notices.published" has `title`, `wish` and `about` there, the last two for its switch.
   * `vacancies:notices.title` names all of a feature's notices together.
   */
  words: string;
  /**
   * The address that a press on it opens, for whoever may go there; `reader` is their id. One that begins with "http" is a page
   * of the company for those who need not sign in, and opens beside the client.
   */
  leadsTo?: (data: Data, can: (key: Permission) => boolean, reader: Id | null) => string | undefined;
  /** What stands below its title. */
  tells?: (data: Data) => readonly (NotificationLine | null | undefined)[];
  /** Where the message on the screen has words of its own, their name: "on" has `title` and `message` there, which may use the data. */
  message?: (data: Data) => string;
  /** Only those are told who have switched it on. Any other comes until somebody switches it off. */
  isOff?: boolean;
  /** The name of its event, where it is stored and switched by another one. */
  event?: string;
};

/** Something that people are told of when it happens: in the tray, by a message on the screen, if they like. */
export type NotificationDeclaration<Data extends object = object> = Declared<Data> & {
  /** The name of its event, by which it is stored and switched. */
  type: string;
};

export const eventOf = ({ type, event = type }: Pick<NotificationDeclaration, "type" | "event">) => event;

/** `declareNotice<{ id: Id; name: string }>("loans:item.notification.approved", { words: "loans:notices.approved", … })` */
export const declareNotification = <Data extends object>(type: string, declared: Declared<Data>): NotificationDeclaration<Data> => ({
  type,
  ...declared,
});

type Choice = { type: string; state: boolean };

/** Whether somebody wants to be told, by the switches that they have touched. */
export const isWanted = ({ type, isOff = false }: Pick<NotificationDeclaration, "type" | "isOff">, choices: readonly Choice[] = []) =>
  choices.find((choice) => choice.type === type)?.state ?? !isOff;
