import type { Occurrence } from "#common/recurrence.ts";

/** Returns the URL of an event's dialog. */
export const eventUrl = (id: string) => `/calendar/${id}`;

/**
 * Returns the URL of one occurrence, identified by its times in UTC. The URL of a changed occurrence also contains its id, since another
 * one may start at the same time.
 */
export const occurrenceUrl = ({ eventId, childId, utc }: Pick<Occurrence, "eventId" | "childId" | "utc">) =>
  `${eventUrl(eventId)}?${new URLSearchParams({ ...utc, ...(childId && { child: childId }) })}`;
