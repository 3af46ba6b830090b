import { useState } from "react";
import { hasStatus, type RequestStatus } from "#core/requests/errors.ts";

export type ListPhase = "waiting" | "rows" | "empty" | "failed";

/** Returns what a list displays. Existing rows stay visible while reloading. @internal */
export function phaseOf(count: number, isFirstLoad: boolean, status?: RequestStatus): ListPhase {
  if (isFirstLoad) return "waiting";
  if (count) return "rows";
  if (hasStatus(status, ["loading", "unset"])) return "waiting";
  return status === "error" ? "failed" : "empty";
}

/** Returns the phase of a list, which is "waiting" until the first response, even if records are already cached. */
export function useListPhase(count: number, status?: RequestStatus) {
  const [isFirstLoad, setFirstLoad] = useState(status === "unset");
  if (isFirstLoad && !hasStatus(status, ["loading", "unset"])) setFirstLoad(false);
  return phaseOf(count, isFirstLoad, status);
}
