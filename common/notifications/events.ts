import type { Id } from "../api.ts";
import { declareNotification, onScreenTexts } from "../notification.ts";

export type EventNotification = {
  eventId: Id;
  /** The event's title, in both properties. */
  name: string;
  eventName: string;
  /** Time zone in which the event was planned. It is not shown, because readers see the times in their own. */
  timezone: string;
  /** Start in UTC, "yyyy-MM-dd HH:mm". */
  from: string;
  to: string;
};

const moment = (time?: string) => time && { moment: `${time.replace(" ", "T")}Z` };

/** Sent to people who are invited to an event. */
export const eventPlanned = declareNotification<EventNotification>("events:item.notification.new", {
  translationKey: "events:notices.new",
  linkTo: ({ eventId }) => `/calendar/${eventId}`,
  // events of some servers contain neither the times nor `eventName`
  lines: ({ name, eventName = name, from, to }: Partial<EventNotification>) => [eventName, moment(from), moment(to)],
  messageTextsKey: onScreenTexts,
});
