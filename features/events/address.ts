import type { Occurrence } from "#common/recurrence.ts";

/** Returns the address of an event's dialog. */
export const eventAddress = (id: string) => `/calendar/${id}`;

/**
 * Returns the address of one occurrence, identified by its times in UTC. A changed one also has its id, since another occurrence may start
 * at the same time.
 */
export const occurrenceAddress = ({ eventId, childId, utc }: Pick<Occurrence, "eventId" | "childId" | "utc">) =>
  `${eventAddress(eventId)}?${new URLSearchParams({ ...utc, ...(childId && { child: childId }) })}`;
