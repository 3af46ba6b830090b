import type { Id } from "#common/api.ts";
import { usersEvent } from "#common/records/event.ts";
import { formatLocalTime } from "#common/localTime.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";

/** Number of past events loaded with a person. The calendar shows older ones. */
const maxPast = 100;

/** Returns people's upcoming events and their latest past ones. */
export const collectLinkedEvents: NonNullable<Kind["computedRelations"]>[string] = (response, context, people) => {
  const { store, now } = context;
  const found = store.all<{ id: Id; userId: Id }>(
    `SELECT id, userId FROM (
       SELECT invitation.id, userId, invitation._row AS ordering, isPast, row_number() OVER (PARTITION BY userId, isPast ORDER BY lastEnd DESC) AS age
       FROM (SELECT usersEvent.*, lastEnd, lastEnd IS NOT NULL AND lastEnd < ? AS isPast
         FROM usersEvent JOIN event ON event.id = eventId WHERE userId IN (SELECT value FROM json_each(?))) AS invitation
     ) WHERE NOT isPast OR age <= ${maxPast} ORDER BY ordering`,
    formatLocalTime(now.getTime()),
    JSON.stringify(people),
  );
  const kind = store.kinds.get(usersEvent.kind)!;
  response.add(
    kind,
    load(
      context,
      kind,
      found.map(({ id }) => id),
    ),
  );
  const eventsByUser = new Map<Id, Id[]>(people.map((id) => [id, []]));
  for (const { id, userId } of found) eventsByUser.get(userId)!.push(id);
  return eventsByUser;
};
