import type { Id } from "#common/api.ts";
import { leaveRequest, type LeaveRequest, type LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import type { Store } from "../../../engine/data/store.ts";
import { book } from "../booking.ts";
import { assignApprovers } from "./approvers.ts";

/** Who does it, and on which of the company's days. */
type Cause = { by: Id; day: string };

/** Asks those who decide on a new request, and takes its days from the balance. */
export function submitRequest(store: Store, id: Id, cause: Cause): void {
  const { accrualId, daysCount, policyId, userId } = store.get(leaveRequest, id)!;
  assignApprovers(store, id, policyId, store.get(user, userId)!);
  book(store, { accrualId: accrualId!, action: "request", change: -daysCount, requestId: id, ...cause });
}

const returns = { rejected: "rejected", canceled: "withdrawal" } as const;

/** Stores where a request as a whole stands. Of one that comes to nothing the days go back. */
export function setRequestStatus(store: Store, request: LeaveRequest, status: LeaveRequestStatus, cause: Cause): void {
  store.update(leaveRequest, request.id, { status });
  const action = status !== request.status && returns[status as keyof typeof returns];
  if (action && request.accrualId)
    book(store, { accrualId: request.accrualId, action, change: request.daysCount, requestId: request.id, ...cause });
}
