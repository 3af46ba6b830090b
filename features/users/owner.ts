import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { employeeJoins, type Employee } from "#core/records/employee.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { get, patch } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { showUserMessage } from "./store.ts";

type OwnershipTransfer = {
  /** The current owner. */
  id: Id;
  /** The new owner. */
  ownerId: Id;
  /** New role of the current owner. */
  roleId: Id;
};

const { useRequests, useRequest } = declareRequests(
  "users.owner",
  {
    load: (_: void, signal) => get(["users", "owner"], { signal }),
    update: ({ id, ...values }: OwnershipTransfer) => patch(["users", "owner", id], values),
  },
  {
    successMessages: { update: ({ result }, _, { records }) => records.user?.[result]?.name ?? "" },
    showMessage: showUserMessage,
  },
);

/**
 * Returns the company's owner, with functions that load the owner or transfer the ownership. `get` returns any employee in the Redux store,
 * such as the selected new owner.
 */
export function useUsersOwner({ autoload = false } = {}) {
  const { load, update } = useRequests();
  const loadRequest = useRequest("load");
  const updateRequest = useRequest("update");
  const id = loadRequest.result?.result ?? null;
  const item = useRecord<Employee>("user", id, employeeJoins) ?? null;
  const getEmployee = useRecordLookup<Employee>("user", employeeJoins);

  useMountEffect(() => void (autoload && load()));
  const operations = useMemo(
    () => ({ load, update: async (values: Omit<OwnershipTransfer, "id">) => (id ? update({ id, ...values }) : undefined) }),
    [load, update, id],
  );
  // a failed transfer does not change the status, since the previous owner is still valid
  return {
    id,
    status: updateRequest.status === "loading" ? updateRequest.status : loadRequest.status,
    item,
    get: getEmployee,
    ...operations,
  };
}
