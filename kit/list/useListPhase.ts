import { useState } from "react";
import { hasStatus, type RequestStatus } from "#core/requests/errors.ts";

export type ListPhase = "waiting" | "rows" | "empty" | "failed";

/** What a list has to show. Rows that are there stay while newer ones load. */
export function phaseOf(count: number, isFirstLoad: boolean, status?: RequestStatus): ListPhase {
  if (isFirstLoad) return "waiting";
  if (count) return "rows";
  if (hasStatus(status, ["loading", "unset"])) return "waiting";
  return status === "error" ? "failed" : "empty";
}

/** A list that starts before its first request waits for the answer, even when records arrive by another way. */
export function useListPhase(count: number, status?: RequestStatus) {
  const [isFirstLoad, setFirstLoad] = useState(status === "unset");
  if (isFirstLoad && !hasStatus(status, ["loading", "unset"])) setFirstLoad(false);
  return phaseOf(count, isFirstLoad, status);
}
