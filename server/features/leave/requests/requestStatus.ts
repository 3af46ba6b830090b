import type { Id } from "#common/api.ts";
import { leaveRequest, type LeaveRequest, type LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import type { Store } from "../../../engine/data/store.ts";
import { changeBalance } from "../changeBalance.ts";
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

/** Stores the overall status of a request. Days of a rejected or cancelled one are returned. */
export function setRequestStatus(store: Store, request: LeaveRequest, status: LeaveRequestStatus, cause: BookingCause): void {
  store.update(leaveRequest, request.id, { status });
  const action = status !== request.status && returnActions[status as keyof typeof returnActions];
  if (action && request.accrualId)
    changeBalance(store, { accrualId: request.accrualId, action, change: request.daysCount, requestId: request.id, ...cause });
}
