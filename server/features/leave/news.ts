import type { Id } from "#common/api.ts";
import type { Cause } from "../../engine/call.ts";

/** Tells the open pages of those who keep the policies. */
export const broadcastPolicy = ({ service, tenant, page }: Cause, id: Id): void =>
  service.events.send(tenant, "leave:policy.update", { data: { id } }, (person) => person.can("leaves.policies.read"), page);
