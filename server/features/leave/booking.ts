import type { Id } from "#common/api.ts";
import {
  leaveAccrualsHistory,
  leavePolicyAssign,
  type LeaveAccrual,
  type LeaveAccrualHistoryAction,
} from "#common/records/leaveAccrual.ts";
import { dayOf, startOf } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";

type Change = {
  /** Of the entry in the history, where it must be known again. */
  id?: Id | undefined;
  action: LeaveAccrualHistoryAction;
  /** So many days are added; taken ones are below 0. */
  change: number;
  requestId?: Id | null | undefined;
  note?: string | null | undefined;
  /** Whoever did it; nobody where it comes by itself. */
  by?: Id | null | undefined;
  /** From when a change by hand counts. */
  changeDate?: string | undefined;
};

export type Booking = Change & {
  accrualId: Id;
  /** The company's day on which it happens. */
  day: string;
};

/** A balance is the sum of many changes, and thirds of days must not pile up to something that nobody booked. */
export const roundDays = (days: number) => Math.round(days * 1e6) / 1e6 + 0;

/** When something of a day was made: what is made up for later shows the day on which it was due. */
export function madeOn(store: Store, day: string) {
  const createdAt = day === dayOf(store, store.now()) ? store.now().toISOString() : startOf(store, day)!;
  return { createdAt, updatedAt: createdAt };
}

/** The balance that has taken over the days of another by now, maybe in several steps. */
export const balanceNow = (store: Store, accrual: LeaveAccrual): LeaveAccrual =>
  accrual.successorId ? balanceNow(store, store.get(leavePolicyAssign, accrual.successorId)!) : accrual;

/** Writes down what changes a balance, and tells what is left then. Whoever calls stores that in the same transaction. */
export function noteChange(
  store: Store,
  accrual: LeaveAccrual,
  times: ReturnType<typeof madeOn>,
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
 * Changes a balance and writes it down, in the caller's transaction. Returned days go to the balance that took over
 * those of the one from which they came. Tells the balance that was changed.
 */
export function book(store: Store, { accrualId, day, ...change }: Booking): Id {
  const accrual = balanceNow(store, store.get(leavePolicyAssign, accrualId)!);
  store.update(leavePolicyAssign, accrual.id, { daysCount: noteChange(store, accrual, madeOn(store, day), change) });
  return accrual.id;
}
