import type { User } from "#common/records/user.ts";
import type { Cause } from "../../engine/call.ts";

/** Lets all features settle what waits for somebody who leaves. */
export function settleLeaving(cause: Cause, person: User): void {
  for (const { personLeaves } of cause.service.features) personLeaves?.(cause, person);
}
