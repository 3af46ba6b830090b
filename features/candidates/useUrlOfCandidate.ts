import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";

/** Properties of candidates, of whom the service returns only the name if the user cannot read them, for example those of another office. */
type ListedCandidate = { id: Id; createdAt?: string };

/** Returns a function that returns the URL of a candidate's page, or undefined if the user may not open it. */
export function useUrlOfCandidate() {
  const canOpen = useCan()("candidates.information.main.read");
  return useCallback(
    (candidate?: ListedCandidate | null) => (canOpen && candidate?.createdAt ? `/candidates/${candidate.id}` : undefined),
    [canOpen],
  );
}
