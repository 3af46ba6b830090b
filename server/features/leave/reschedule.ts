import { isDeepStrictEqual } from "node:util";
import { addDays, addMonths } from "#common/calendarDays.ts";
import { accrualPeriodOf, transferPeriodOf } from "#common/leavePolicies.ts";
import { nextPeriodDay, type Period } from "#common/periods.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { leavePolicy, type LeavePolicy } from "#common/records/leavePolicy.ts";
import type { User } from "#common/records/user.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";
import { nextRenewalDate } from "./accruals.ts";

const distance = (one: string, other: string) => Math.abs(Date.parse(one) - Date.parse(other));

/**
 * Returns the next accrual after a policy has got another day: the date closest to the planned one, so that nobody gets days twice or waits
 * much longer. If that date has passed, the planned one remains.
 */
function movedDate(period: Period, planned: string, anchor: string, today: string): string {
  const earlier = (count: number) =>
    period.metric === "weekly" ? addDays(planned, -7 * count) : addMonths(planned, period.metric === "yearly" ? -12 * count : -count);
  const closest = [2, 1, 0]
    .map((count) => nextPeriodDay({ ...period, range: 1 }, earlier(count), anchor))
    .reduce((one, other) => (distance(other, planned) < distance(one, planned) ? other : one));
  return closest > today ? closest : planned;
}

/**
 * Moves the next accruals and renewals of all balances after a policy has got other dates. Other changes of the policy take effect on the
 * next date.
 */
export function reschedule(store: Store, previous: LeavePolicy): void {
  const policy = store.get(leavePolicy, previous.id)!;
  const [period, previousPeriod] = [accrualPeriodOf(policy), accrualPeriodOf(previous)];
  const hasOtherAccrualDay =
    period.metric === previousPeriod.metric &&
    (period.detail !== previousPeriod.detail || period.fromHireDate !== previousPeriod.fromHireDate);
  const hasOtherRenewals = !isDeepStrictEqual(transferPeriodOf(policy), transferPeriodOf(previous));
  if (!hasOtherAccrualDay && !hasOtherRenewals) return;

  const now = store.now();
  const today = dayOf(store, now);
  const people = store.all<Pick<User, "id" | "hireDate">>(
    "SELECT id, hireDate FROM user WHERE id IN (SELECT userId FROM leavePolicyAssign WHERE policyId = ?)",
    policy.id,
  );
  const hired = new Map(people.map((person) => [person.id, person.hireDate]));
  // Thousands of employees can have the policy, but only few different dates, so there is one statement for each pair of dates.
  const groups = Map.groupBy(store.find(leaveBalance, "policyId = ? AND endedAt IS NULL", policy.id), (balance) => {
    const hireDate = hired.get(balance.userId)!;
    const { customFirstAccrual, nextAccrualDate: plannedDate, startDate } = balance;
    // the date of the first accrual does not depend on the day on which the policy accrues
    const movesAccrual = hasOtherAccrualDay && plannedDate !== null && customFirstAccrual === null;
    const nextAccrualDate = movesAccrual ? movedDate(period, plannedDate, hireDate ?? startDate, today) : plannedDate;
    const nextTransferDate = hasOtherRenewals
      ? nextRenewalDate(policy, { ...balance, nextAccrualDate }, hireDate, today)
      : balance.nextTransferDate;
    return JSON.stringify([nextAccrualDate, nextTransferDate]);
  });
  for (const [dates, balances] of groups) {
    const [nextAccrualDate, nextTransferDate] = JSON.parse(dates) as [string | null, string | null];
    store.run(
      "UPDATE leavePolicyAssign SET nextAccrualDate = ?, nextTransferDate = ?, updatedAt = ? WHERE id IN (SELECT value FROM json_each(?))",
      nextAccrualDate,
      nextTransferDate,
      now.toISOString(),
      JSON.stringify(balances.map(({ id }) => id)),
    );
  }
}
