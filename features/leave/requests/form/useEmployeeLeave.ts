import { useCallback, useEffect, useState } from "react";
import type { Id } from "#common/api.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecords } from "#core/records/useRecords.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useEmployeeLeaveOperations, type Work } from "../requests.ts";

export type Balance = RecordWith<"leavePolicyAssign", "policy.type">;
export type EmployeeLeave = { balances: Balance[]; work?: Work | undefined; status: RequestStatus; load: () => Promise<void> };
type Loaded = { userId: Id; balances?: Id[]; work?: Work };

const joins = joinsOf("leavePolicyAssign", ["policy.type"]);
const noIds: Id[] = [];

/** Loads an employee's balances and working hours. Balances are updated when colleagues change them. */
export function useEmployeeLeave(userId: Id): EmployeeLeave {
  const { load } = useEmployeeLeaveOperations();
  const [loaded, setLoaded] = useState<Loaded>();
  const reload = useCallback(
    async (isCurrent: () => boolean = () => true) => {
      const found = userId ? await load(userId) : undefined;
      // ignores the response for an employee who is no longer selected
      if (isCurrent()) setLoaded({ userId, ...found });
    },
    [userId, load],
  );
  useEffect(() => {
    let isLatest = true;
    void reload(() => isLatest);
    return () => void (isLatest = false);
  }, [reload]);
  const current = loaded?.userId === userId ? loaded : undefined;
  const balances = useRecords<Balance>("leavePolicyAssign", current?.balances ?? noIds, joins);
  return { balances: balances.filter(({ endedAt }) => !endedAt), work: current?.work, status: statusOf(current), load: reload };
}

function statusOf(loaded: Loaded | undefined): RequestStatus {
  if (!loaded) return "loading";
  const isEmployeeSelected = !!loaded.userId;
  return isEmployeeSelected && !loaded.work ? "error" : "success";
}
