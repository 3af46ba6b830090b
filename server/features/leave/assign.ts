import type { Id } from "#common/api.ts";
import { leavePolicyAssign, type LeaveAccrual } from "#common/records/leaveAccrual.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import type { Store } from "../../engine/data/store.ts";
import { accrueUntil, firstRenewalDate } from "./accruals.ts";
import { book, madeOn, noteChange } from "./booking.ts";

type Cause = {
  /** Whoever did it. */
  by?: Id | null;
  /** The company's day on which it happens. */
  day: string;
};

export type Assignment = Cause & {
  /** Of the new balance, where it must be known again. */
  id?: Id | undefined;
  userId: Id;
  policyId: Id;
  /** When days accrue next; on that very day or before it at once. */
  nextAccrualDate?: string | null;
  /** What accrues first, unless it is what the policy says. */
  customFirstAccrual?: number | null;
  /** The balance whose place the new one takes. */
  replaces?: LeaveAccrual | undefined;
  /** So many days are taken over from it. Then what accrues next is no first accrual. */
  daysCount?: number | undefined;
};

/** Gives somebody a balance under a policy. */
export function assign(store: Store, { id: newId, userId, policyId, by, day, replaces, daysCount, ...given }: Assignment): Id {
  const policy = store.get(leavePolicy, policyId)!;
  const { hireDate } = store.first<{ hireDate: string | null }>("SELECT hireDate FROM user WHERE id = ?", userId)!;
  const isGoingOn = replaces !== undefined && daysCount !== undefined;
  const nextAccrualDate = given.nextAccrualDate && given.nextAccrualDate > day ? given.nextAccrualDate : day;
  const values = {
    id: newId,
    userId,
    policyId,
    daysCount: 0,
    startDate: day,
    firstAccrualDate: nextAccrualDate,
    nextAccrualDate,
    customFirstAccrual: isGoingOn ? null : (given.customFirstAccrual ?? policy.firstAccrualAmount),
    lastTransferDate: null,
    ...madeOn(store, day),
  };
  const id = store.insert(leavePolicyAssign, values);
  if (replaces) {
    endBalance(store, replaces, { by: by ?? null, day });
    if (isGoingOn) store.update(leavePolicyAssign, replaces.id, { successorId: id });
    book(store, { accrualId: id, action: "change_policy", change: daysCount ?? 0, by, day });
  }
  accrueUntil(store, store.get(leavePolicyAssign, id)!, day, policy);
  store.update(leavePolicyAssign, id, { nextTransferDate: firstRenewalDate(policy, store.get(leavePolicyAssign, id)!, hireDate, day) });
  return id;
}

/** Its days are gone, and it stays for the history. */
export function endBalance(store: Store, balance: LeaveAccrual, { by, day }: Cause, times = madeOn(store, day)): void {
  const daysCount = noteChange(store, balance, times, { action: "delete", change: -balance.daysCount, by });
  store.update(leavePolicyAssign, balance.id, { daysCount, endedAt: times.createdAt, nextAccrualDate: null, nextTransferDate: null });
}

/** Ends all balances under a policy that is no more. */
export function endBalancesOf(store: Store, policyId: Id, cause: Cause): void {
  const times = madeOn(store, cause.day);
  for (const balance of store.find(leavePolicyAssign, "policyId = ? AND endedAt IS NULL", policyId))
    endBalance(store, balance, cause, times);
}

export const balancesOf = (store: Store, userId: Id) => store.find(leavePolicyAssign, "userId = ? AND endedAt IS NULL", userId);

/** What a policy, maybe a deleted one, gives days for. */
export const typeOf = (store: Store, policyId: unknown) =>
  store.first<{ typeId: Id }>("SELECT typeId FROM leavePolicy WHERE id = ?", String(policyId))?.typeId;

/** Whether there is such a policy to be given to people. */
export const isAssigned = (store: Store, policyId: unknown) =>
  store.first("SELECT 1 FROM leavePolicy WHERE id = ? AND deletedAt IS NULL", String(policyId)) !== undefined;
