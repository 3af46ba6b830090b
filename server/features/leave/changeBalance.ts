import type { Id } from "#common/api.ts";
import {
  leaveAccrualsHistory,
  leavePolicyAssign,
  type LeaveAccrual,
  type LeaveAccrualHistoryAction,
} from "#common/records/leaveAccrual.ts";
import { dayOf, startOfDay } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";

type Change = {
  /** Id of the history entry, where it must be known in advance. */
  id?: Id | undefined;
  action: LeaveAccrualHistoryAction;
  /** Number of days to add; negative for days taken. */
  change: number;
  requestId?: Id | null | undefined;
  note?: string | null | undefined;
  /** The user who made the change; null for automatic ones. */
  by?: Id | null | undefined;
  /** The date from which a manual change counts. */
  changeDate?: string | undefined;
};

export type Booking = Change & {
  accrualId: Id;
  /** Today in the company's time zone. */
  day: string;
};

/** Rounds a number of days, so that errors of fractions such as a third do not add up over many changes. Adding 0 turns -0 into 0. */
export const roundDays = (days: number) => Math.round(days * 1e6) / 1e6 + 0;

/** Returns the creation time for entries of a day: accruals made up for later show the day on which they were due. */
export function timestampsFor(store: Store, day: string) {
  const createdAt = day === dayOf(store, store.now()) ? store.now().toISOString() : startOfDay(store, day)!;
  return { createdAt, updatedAt: createdAt };
}

/** Returns the current balance that has taken over another one's days, possibly in several steps. */
export const currentBalanceOf = (store: Store, accrual: LeaveAccrual): LeaveAccrual =>
  accrual.successorId ? currentBalanceOf(store, store.get(leavePolicyAssign, accrual.successorId)!) : accrual;

/** Adds a history entry with the change and the resulting balance. Runs in the caller's transaction. */
export function addBalanceHistory(
  store: Store,
  accrual: LeaveAccrual,
  times: ReturnType<typeof timestampsFor>,
  { id, action, change, requestId, note, by, changeDate }: Change,
): number {
  const balance = roundDays(accrual.daysCount + change);
  store.insert(leaveAccrualsHistory, {
    id,
    userId: accrual.userId,
    accrualId: accrual.id,
    policyId: accrual.policyId,
    changedById: by ?? null,
    description: action,
    note: note ?? null,
    prevBalance: accrual.daysCount,
    change: roundDays(change),
    balance,
    changeDate: changeDate ?? null,
    request: requestId ? { id: requestId } : null,
    ...times,
  });
  return balance;
}

/**
 * Changes a balance and adds a history entry, in the caller's transaction. Returned days go to the balance that replaced the one they were
 * taken from. Returns the changed balance.
 */
export function changeBalance(store: Store, { accrualId, day, ...change }: Booking): Id {
  const accrual = currentBalanceOf(store, store.get(leavePolicyAssign, accrualId)!);
  store.update(leavePolicyAssign, accrual.id, { daysCount: addBalanceHistory(store, accrual, timestampsFor(store, day), change) });
  return accrual.id;
}
