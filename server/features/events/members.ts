/*
 * Lists the people of one event for the caller: the event is looked up with the caller's
 * visibility first, then its usersEvent rows are listed with their users.
 */
import { event, usersEvent } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { getVisible, listFor, listResponse } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { byEmployeeName } from "../people/public.ts";

/** Returns the creator and the invited people of an event, paginated. */
export function membersResponse(call: Call, kind: Resource<typeof event>) {
  const { id } = getVisible(call, kind, call.params.id!);
  // Spreading copies the registered kind, so both settings apply to this response alone.
  const members: Resource<typeof usersEvent> = {
    ...(call.store.kinds.get(usersEvent.kind) as Kind<typeof usersEvent>),
    included: ["user"],
    publicOnly: ["user"],
  };
  // Takes the id from the visible event instead of the raw parameter.
  const conditions = [{ sql: "eventId = ?", values: [id] }];
  return listResponse(
    call,
    members,
    listFor(call, members, { conditions, orderBy: ["role", byEmployeeName("usersEvent")], descending: false }),
  );
}
