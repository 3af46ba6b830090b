import type { Id } from "#common/api.ts";
import type { Cause } from "../../engine/call.ts";

/** Notifies the open pages of users who manage policies. */
export const broadcastPolicy = ({ service, tenant, page }: Cause, id: Id): void =>
  service.events.send(tenant, "leave:policy.update", { data: { id } }, (person) => person.can("leaves.policies.read"), page);
