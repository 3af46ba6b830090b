import type { Occurrence } from "#common/recurrence.ts";

/** Where the dialog of an event lies. */
export const eventAddress = (id: string) => `/calendar/${id}`;

/**
 * The same for one occurrence, found again by its times in UTC. A changed one is named besides: another of the series may
 * begin at the same minute.
 */
export const occurrenceAddress = ({ eventId, childId, utc }: Pick<Occurrence, "eventId" | "childId" | "utc">) =>
  `${eventAddress(eventId)}?${new URLSearchParams({ ...utc, ...(childId && { child: childId }) })}`;
