import type { Id } from "#common/api.ts";
import { usersEvent } from "#common/records/event.ts";
import { formatLocalTime } from "#common/localTime.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";

/** Maximum number of past and of upcoming events that are loaded with a person. The calendar shows all. */
const maxEvents = 100;

/** Returns people's next events and their latest past ones. */
export const collectLinkedEvents: NonNullable<Kind["computedRelations"]>[string] = (response, context, people) => {
  const { store, now } = context;
  const found = store.all<{ id: Id; userId: Id }>(
    `SELECT id, userId FROM (
       SELECT id, userId, _row, row_number() OVER (PARTITION BY userId, isPast ORDER BY iif(isPast, NULL, start), lastEnd DESC) AS distance
       FROM (SELECT usersEvent.*, start, lastEnd, lastEnd IS NOT NULL AND lastEnd < ? AS isPast
         FROM usersEvent JOIN event ON event.id = eventId WHERE userId IN (SELECT value FROM json_each(?)))
     ) WHERE distance <= ${maxEvents} ORDER BY _row`,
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
