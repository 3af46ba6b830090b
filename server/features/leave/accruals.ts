import { addDays, addMonths } from "#common/calendarDays.ts";
import { accrualPeriodOf, transferPeriodOf } from "#common/leavePolicies.ts";
import { isEveryYear, laterInYear, nextPeriodDay, type Period } from "#common/periods.ts";
import { leaveBalance, type LeaveAccrual, type LeaveAccrualHistoryAction } from "#common/records/leaveBalance.ts";
import { leavePolicy, type LeavePolicy } from "#common/records/leavePolicy.ts";
import type { User } from "#common/records/user.ts";
import { dayOf, startOfDay } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Job } from "../../engine/jobs.ts";
import { timestampsFor, addBalanceHistory } from "./changeBalance.ts";
import { renewedBalance } from "./renewal.ts";

// Policies renew balances regularly, for example on 1 January. Stored names call a renewal "transfer".

type Employment = Pick<User, "hireDate" | "status" | "dismissalDate">;

/** Maximum number of balances to update at once, since other requests wait meanwhile. */
const maxBalances = 200;

/** Checks whether an employee works here on a day. Former employees accrue no days, even if they return later. */
const isEmployedOn = ({ status, dismissalDate }: Employment, day: string) => (dismissalDate ? day <= dismissalDate : status !== "archived");

/** Returns the next date of a period after any day, which can be in the same year. */
const dateAfter = (period: Period, day: string, anchor: string) => laterInYear(period, day, anchor) ?? nextPeriodDay(period, day, anchor);

/**
 * Returns the next renewal date of a balance that has just begun, or whose policy renews it on other days than before. The first yearly
 * renewal waits for the next accrual if possible, so that nobody is left without days for months.
 */
export function nextRenewalDate(policy: LeavePolicy, balance: LeaveAccrual, hireDate: string | null, today: string): string | null {
  const period = transferPeriodOf(policy);
  if (!period) return null;
  const { startDate, lastTransferDate, nextAccrualDate } = balance;
  const after = (day: string) => dateAfter(period, day, hireDate ?? startDate);
  let next = after(isEveryYear(period) ? today : (lastTransferDate ?? startDate));
  while (next <= today) next = after(next);
  if (isEveryYear(period) && !lastTransferDate && nextAccrualDate) {
    while (after(next) <= nextAccrualDate) next = after(next);
  }
  return next;
}

/** Corrects the dates of yearly renewals that an earlier version of the service planned a year too late. */
function advanceRenewals(store: Store, day: string): void {
  const condition = "endedAt IS NULL AND lastTransferDate IS NULL AND nextTransferDate > ?";
  for (const balance of store.find(leaveBalance, condition, addMonths(day, 12))) {
    const policy = store.get(leavePolicy, balance.policyId)!;
    if (!isEveryYear(transferPeriodOf(policy))) continue;
    const { hireDate } = store.first<Employment>("SELECT hireDate FROM user WHERE id = ?", balance.userId)!;
    const next = nextRenewalDate(policy, balance, hireDate, day);
    if (next && next < balance.nextTransferDate!) store.update(leaveBalance, balance.id, { nextTransferDate: next });
  }
}

/** Ignores dates after the year 9999, which earlier versions could store. */
const withinCalendar = (day: string | null) => (day && /^\d{4}-/.test(day) ? day : null);

/** Books all accruals and renewals of a balance up to a day, each on its own date. On the same day, the renewal comes first. */
export function accrueUntil(
  store: Store,
  stored: LeaveAccrual,
  day: string,
  policy = store.get(leavePolicy, stored.policyId)!,
  /** Timestamps of the entries that are due on `day`, which all balances share. */
  times = timestampsFor(store, day),
): void {
  const person = store.first<Employment>("SELECT hireDate, status, dismissalDate FROM user WHERE id = ?", stored.userId)!;
  const balance = {
    ...stored,
    nextAccrualDate: withinCalendar(stored.nextAccrualDate),
    nextTransferDate: withinCalendar(stored.nextTransferDate),
  };
  const anchor = person.hireDate ?? balance.startDate;
  const book = (date: string, action: LeaveAccrualHistoryAction, change: number) => {
    balance.daysCount = addBalanceHistory(store, balance, date === day ? times : timestampsFor(store, date), { action, change });
  };
  const renew = (date: string) => {
    // Before the first accrual, there is nothing to renew. A renewal to a fixed number of days would grant them twice.
    const hasBegun = balance.customFirstAccrual === null;
    if (policy.transferAction && hasBegun && isEmployedOn(person, date)) {
      book(date, "transfer", renewedBalance(policy, balance.daysCount) - balance.daysCount);
      balance.lastTransferDate = date;
    }
    const period = transferPeriodOf(policy);
    balance.nextTransferDate = period ? nextPeriodDay(period, date, anchor) : null;
  };
  const accrue = (date: string) => {
    const isFirst = balance.customFirstAccrual !== null;
    if (isEmployedOn(person, date)) {
      const days = accruedDays(policy, balance);
      if (days > 0) book(date, isFirst ? "first" : "auto", days);
      balance.customFirstAccrual = null;
    }
    balance.nextAccrualDate = (isFirst ? dateAfter : nextPeriodDay)(accrualPeriodOf(policy), date, anchor);
  };

  const isDue = (date: string | null): date is string => date !== null && date <= day;
  while (isDue(balance.nextTransferDate) || isDue(balance.nextAccrualDate)) {
    const { nextTransferDate, nextAccrualDate } = balance;
    const isRenewalNext = nextTransferDate !== null && (nextAccrualDate === null || nextTransferDate <= nextAccrualDate);
    if (isRenewalNext) renew(nextTransferDate);
    else accrue(nextAccrualDate!);
  }
  const { daysCount, customFirstAccrual, nextAccrualDate, nextTransferDate, lastTransferDate } = balance;
  const dates = { nextAccrualDate, nextTransferDate, lastTransferDate, retryDate: null };
  store.update(leaveBalance, balance.id, { daysCount, customFirstAccrual, ...dates });
}

/**
 * Returns the number of days that an accrual adds, up to the policy's maximum balance. A first accrual that a user has entered is added in
 * full.
 */
function accruedDays({ daysAmount, maxDaysValue }: LeavePolicy, { daysCount, customFirstAccrual }: LeaveAccrual): number {
  if (customFirstAccrual !== null) return customFirstAccrual;
  return maxDaysValue === null ? daysAmount : Math.max(0, Math.min(daysAmount, maxDaysValue - daysCount));
}

const rethrow = (error: unknown): void => {
  throw error;
};

/**
 * Books the accruals and renewals of some balances up to a day, and returns whether there are more. Balances that fail are tried again the
 * next day.
 */
export function accrueSome(store: Store, day: string, report = rethrow): boolean {
  const isDue = "(nextAccrualDate <= ? OR nextTransferDate <= ?) AND (retryDate IS NULL OR retryDate <= ?)";
  const due = store.find(leaveBalance, `${isDue} LIMIT ?`, day, day, day, maxBalances);
  const policies = new Map<string, LeavePolicy>();
  const times = timestampsFor(store, day);
  for (const balance of due) {
    const policy = policies.get(balance.policyId) ?? store.get(leavePolicy, balance.policyId)!;
    policies.set(policy.id, policy);
    try {
      store.transaction(() => accrueUntil(store, balance, day, policy, times));
    } catch (error) {
      report(error);
      store.update(leaveBalance, balance.id, { retryDate: addDays(day, 1) });
    }
  }
  return due.length === maxBalances;
}

/** Runs when the company's day begins. Accruals of missed days are booked later, with their own dates. */
export const accrualJob: Job = {
  firstDueAt: (now) => now,
  run({ service, tenant: { store }, dueAt }) {
    const day = dayOf(store, dueAt);
    advanceRenewals(store, day);
    const hasMore = accrueSome(store, day, (error) => service.report(error));
    return hasMore ? dueAt : new Date(startOfDay(store, day, 1)!);
  },
};
