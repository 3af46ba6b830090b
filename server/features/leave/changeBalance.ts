import type { Id } from "#common/api.ts";
import { leaveBalanceHistory, leaveBalance, type LeaveAccrual, type LeaveAccrualHistoryAction } from "#common/records/leaveBalance.ts";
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
  /** Id of the balance. */
  accrualId: Id;
  /** Today in the company's time zone. */
  day: string;
};

/** Rounds a number of days, which removes floating-point errors. Adding 0 turns -0 into 0. */
export const roundDays = (days: number) => Math.round(days * 1e6) / 1e6 + 0;

/** Returns the timestamps for entries of a day. Accruals that are added late show the day on which they were due. */
export function timestampsFor(store: Store, day: string) {
  const createdAt = day === dayOf(store, store.now()) ? store.now().toISOString() : startOfDay(store, day)!;
  return { createdAt, updatedAt: createdAt };
}

/** Returns a balance and those that have taken over its days, one after the other. */
export const withSuccessors = (store: Store, balance: LeaveAccrual): LeaveAccrual[] =>
  balance.successorId ? [balance, ...withSuccessors(store, store.get(leaveBalance, balance.successorId)!)] : [balance];

/** Returns the current balance that has taken over another one's days. */
export const currentBalanceOf = (store: Store, balance: LeaveAccrual): LeaveAccrual => withSuccessors(store, balance).at(-1)!;

/** Adds a history entry with the change and the resulting balance. Runs in the caller's transaction. */
export function addBalanceHistory(
  store: Store,
  balance: LeaveAccrual,
  times: ReturnType<typeof timestampsFor>,
  { id, action, change, requestId, note, by, changeDate }: Change,
): number {
  const daysCount = roundDays(balance.daysCount + change);
  store.insert(leaveBalanceHistory, {
    id,
    userId: balance.userId,
    accrualId: balance.id,
    policyId: balance.policyId,
    changedById: by ?? null,
    description: action,
    note: note ?? null,
    prevBalance: balance.daysCount,
    change: roundDays(change),
    balance: daysCount,
    changeDate: changeDate ?? null,
    request: requestId ? { id: requestId } : null,
    ...times,
  });
  return daysCount;
}

/**
 * Changes a balance and adds a history entry, in the caller's transaction. Returned days go to the balance that replaced the one they were
 * taken from. Returns the changed balance.
 */
export function changeBalance(store: Store, { accrualId, day, ...change }: Booking): Id {
  const balance = currentBalanceOf(store, store.get(leaveBalance, accrualId)!);
  store.update(leaveBalance, balance.id, { daysCount: addBalanceHistory(store, balance, timestampsFor(store, day), change) });
  return balance.id;
}
