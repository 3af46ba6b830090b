import type { Id } from "#common/api.ts";
import { getLeaveFirstAccrualDate } from "#common/leaveAccrualDates.ts";
import { leaveBalance, type LeaveAccrual } from "#common/records/leaveBalance.ts";
import { leavePolicy, type LeavePolicy } from "#common/records/leavePolicy.ts";
import { user, type User } from "#common/records/user.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Cause } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { addJob, type Job } from "../../engine/jobs.ts";
import { accrueUntil, nextRenewalDate } from "./accruals.ts";
import { changeBalance, timestampsFor, addBalanceHistory } from "./changeBalance.ts";

type BookingCause = {
  /** The user who assigned or removed the policy. */
  by?: Id | null;
  /** Today in the company's time zone. */
  day: string;
};

export type Assignment = BookingCause & {
  /** Id of the new balance, where it must be known in advance. */
  id?: Id | undefined;
  userId: Id;
  policyId: Id;
  /** Date of the next accrual. If it is today or earlier, days accrue immediately. */
  nextAccrualDate?: string | null;
  /** Days of the first accrual, if they differ from the policy. */
  customFirstAccrual?: number | null;
  /** The balance that the new one replaces. */
  replaces?: LeaveAccrual | undefined;
  /** Number of days carried over from the replaced balance. The next accrual is then not the first. */
  daysCount?: number | undefined;
};

/** Creates a balance under a policy. */
export function createBalance(
  store: Store,
  { id: newId, userId, policyId, by, day, replaces, daysCount, nextAccrualDate: requestedDate, customFirstAccrual }: Assignment,
): Id {
  const policy = store.get(leavePolicy, policyId)!;
  const { hireDate } = store.first<{ hireDate: string | null }>("SELECT hireDate FROM user WHERE id = ?", userId)!;
  const continuesBalance = replaces !== undefined && daysCount !== undefined;
  const nextAccrualDate = requestedDate && requestedDate > day ? requestedDate : day;
  const values = {
    id: newId,
    userId,
    policyId,
    daysCount: 0,
    startDate: day,
    firstAccrualDate: nextAccrualDate,
    nextAccrualDate,
    customFirstAccrual: continuesBalance ? null : (customFirstAccrual ?? policy.firstAccrualAmount),
    lastTransferDate: null,
    ...timestampsFor(store, day),
  };
  const id = store.insert(leaveBalance, values);
  if (replaces) {
    endBalance(store, replaces, { by: by ?? null, day });
    if (continuesBalance) store.update(leaveBalance, replaces.id, { successorId: id });
    changeBalance(store, { accrualId: id, action: "change_policy", change: daysCount ?? 0, by, day });
  }
  startBalance(store, id, policy, { hireDate, day });
  return id;
}

/** Adds the first days if they are due, and plans the first renewal. */
function startBalance(store: Store, id: Id, policy: LeavePolicy, { hireDate, day }: { hireDate: string | null; day: string }): void {
  accrueUntil(store, store.get(leaveBalance, id)!, day, policy);
  store.update(leaveBalance, id, { nextTransferDate: nextRenewalDate(policy, store.get(leaveBalance, id)!, hireDate, day) });
}

/** Moves the first accruals of an employee whose hire date has changed, except those on a date that a user has entered. */
export function moveFirstAccruals(store: Store, { id, hireDate: previousHireDate }: Pick<User, "id" | "hireDate">): void {
  const { hireDate } = store.get(user, id)!;
  if (hireDate === previousHireDate) return;
  const day = dayOf(store, store.now());
  for (const balance of balancesOf(store, id)) {
    const policy = store.get(leavePolicy, balance.policyId)!;
    const hasBegun = balance.customFirstAccrual === null;
    const previousDate = getLeaveFirstAccrualDate(policy, { hireDate: previousHireDate }, balance.startDate).date;
    if (hasBegun || balance.nextAccrualDate !== previousDate) continue;
    const nextAccrualDate = getLeaveFirstAccrualDate(policy, { hireDate }, day).date;
    store.update(leaveBalance, balance.id, { firstAccrualDate: nextAccrualDate, nextAccrualDate });
    startBalance(store, balance.id, policy, { hireDate, day });
  }
}

/** Sets a balance to zero and ends it. It is kept for the history. */
export function endBalance(store: Store, balance: LeaveAccrual, { by, day }: BookingCause, times = timestampsFor(store, day)): void {
  const daysCount = addBalanceHistory(store, balance, times, { action: "delete", change: -balance.daysCount, by });
  store.update(leaveBalance, balance.id, { daysCount, endedAt: times.createdAt, nextAccrualDate: null, nextTransferDate: null });
}

/** Number of balances whose history is written at once. */
const batchSize = 200;
const batchJob = "leave.endBalances";
type EndedBalances = { ids: Id[]; cause: BookingCause; times: ReturnType<typeof timestampsFor> };

function endBatch(store: Store, { ids, cause, times }: EndedBalances): void {
  for (const balance of store.find(leaveBalance, "id IN (SELECT value FROM json_each(?)) ORDER BY _row", JSON.stringify(ids)))
    endBalance(store, balance, cause, times);
}

export const endBalanceJobs: Record<string, Job> = {
  [batchJob]: { run: ({ tenant, payload }) => endBatch(tenant.store, payload as EndedBalances) },
};

/** Ends all balances under a policy that has been deleted. The history of the first ones is written immediately, and all others in jobs. */
export function endBalancesOf({ service, tenant: { store } }: Cause, policyId: Id, cause: BookingCause): void {
  const times = timestampsFor(store, cause.day);
  const ended = store.all<{ id: Id }>(
    "UPDATE leavePolicyAssign SET endedAt = ?, nextAccrualDate = NULL, nextTransferDate = NULL WHERE policyId = ? AND endedAt IS NULL RETURNING id",
    times.createdAt,
    policyId,
  );
  for (let from = 0; from < ended.length; from += batchSize) {
    const batch: EndedBalances = { ids: ended.slice(from, from + batchSize).map(({ id }) => id), cause, times };
    if (from === 0) endBatch(store, batch);
    else addJob(store, batchJob, store.now(), batch);
  }
  if (ended.length > batchSize) store.afterCommit(() => void service.jobs.runDue());
}

export const balancesOf = (store: Store, userId: Id) => store.find(leaveBalance, "userId = ? AND endedAt IS NULL", userId);

/** Returns the leave type of a policy, even if it has been deleted. */
export const typeOf = (store: Store, policyId: unknown) =>
  store.first<{ typeId: Id }>("SELECT typeId FROM leavePolicy WHERE id = ?", String(policyId))?.typeId;

/** Checks whether a policy exists and can be assigned. */
export const isAssignable = (store: Store, policyId: unknown) =>
  store.first("SELECT 1 FROM leavePolicy WHERE id = ? AND deletedAt IS NULL", String(policyId)) !== undefined;
