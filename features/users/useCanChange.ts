import { useCallback } from "react";
import type { Employee } from "#core/records/employee.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useProfile } from "#features/profile/public.ts";

/** Returns a function that checks whether the user may change an employee. Users without a permission for other offices may only read there. */
export function useCanChange() {
  const { id: ownId, can } = useAuth();
  const ownOffice = useProfile().data?.locationId;
  const canChangeOthers = can("users.location.other.write");
  return useCallback(
    ({ id, readonly, locationId }: Pick<Employee, "id" | "readonly" | "locationId">) =>
      !readonly && (canChangeOthers || id === ownId || !locationId || locationId === ownOffice),
    [canChangeOthers, ownId, ownOffice],
  );
}
