import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";

/** Returns a function that returns the URL of an employee's page, or undefined if the user may not open it. */
export function useUrlOfPerson() {
  const can = useCan();
  const canOpen = can("users.module.read") && can("users.information.general.other.read");
  return useCallback(
    (person?: { id: Id; readonly?: boolean } | null) => (canOpen && person && !person.readonly ? `/users/${person.id}` : undefined),
    [canOpen],
  );
}
