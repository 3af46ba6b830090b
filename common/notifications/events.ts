import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

export type EventNotification = {
  eventId: Id;
  name: string;
  eventName: string;
  /** Where it was planned. */
  timezone: string;
  /** As "yyyy-MM-dd HH:mm" in UTC, as are the times of events. */
  from: string;
  to: string;
};

const moment = (time: string) => ({ moment: `${time.replace(" ", "T")}Z` });

/** Somebody is invited to an event. */
export const eventPlanned = declareNotification<EventNotification>("events:item.notification.new", {
  words: "events:notices.new",
  leadsTo: ({ eventId }) => `/calendar/${eventId}`,
  tells: ({ eventName, timezone, from, to }) => [eventName, timezone, moment(from), moment(to)],
  message: () => "on",
});
