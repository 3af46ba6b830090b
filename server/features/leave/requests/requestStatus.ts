import type { Id } from "#common/api.ts";
import { leaveBalanceHistory, leaveBalance } from "#common/records/leaveBalance.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { leaveRequest, type LeaveRequest, type LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import type { Store } from "../../../engine/data/store.ts";
import { changeBalance, withSuccessors } from "../changeBalance.ts";
import { renewedBalance } from "../renewal.ts";
import { assignApprovers } from "./approvers.ts";

/** The user who acts, and today in the company's time zone. */
type BookingCause = { by: Id; day: string };

/** Assigns the approvers of a new request and deducts its days from the balance. */
export function submitRequest(store: Store, id: Id, cause: BookingCause): void {
  const { accrualId, daysCount, policyId, userId } = store.get(leaveRequest, id)!;
  assignApprovers(store, id, policyId, store.get(user, userId)!);
  changeBalance(store, { accrualId: accrualId!, action: "request", change: -daysCount, requestId: id, ...cause });
}

const returnActions = { rejected: "rejected", canceled: "withdrawal" } as const;

/** Returns the days of a request that the renewals since then would have left. Expired days must not come back with a late decision. */
function unexpiredDays(store: Store, { id, accrualId, daysCount }: LeaveRequest): number {
  const balances = withSuccessors(store, store.get(leaveBalance, accrualId!)!);
  const renewals = store.find(
    leaveBalanceHistory,
    `description = 'transfer' AND accrualId IN (SELECT value FROM json_each(?1))
       AND _row > (SELECT _row FROM leaveAccrualsHistory WHERE accrualId = ?2 AND description = 'request' AND request ->> 'id' = ?3)
     ORDER BY _row`,
    JSON.stringify(balances.map((balance) => balance.id)),
    accrualId!,
    id,
  );
  return renewals.reduce((days, { policyId, prevBalance }) => {
    const policy = store.get(leavePolicy, policyId)!;
    return renewedBalance(policy, prevBalance + days) - renewedBalance(policy, prevBalance);
  }, daysCount);
}

/** Stores the overall status of a request. Days of a rejected or cancelled one are returned. */
export function setRequestStatus(store: Store, request: LeaveRequest, status: LeaveRequestStatus, cause: BookingCause): void {
  store.update(leaveRequest, request.id, { status });
  const action = status !== request.status && returnActions[status as keyof typeof returnActions];
  if (action && request.accrualId)
    changeBalance(store, { accrualId: request.accrualId, action, change: unexpiredDays(store, request), requestId: request.id, ...cause });
}
