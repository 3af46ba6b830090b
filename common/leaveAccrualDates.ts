import type { Id } from "./api.ts";
import { addDays, addMonths, dayOfMonth, partsOf, weekdayOf } from "./calendarDays.ts";
import { accrualPeriodOf, type AccrualSchedule as Schedule } from "./leavePolicies.ts";
import { laterInYear } from "./periods.ts";
import type { LeavePolicy } from "./records/leavePolicy.ts";

// Default dates for accruals when a policy is assigned. The service calculates all later dates by its own rules.

type FirstAccrualPolicy = Schedule & Pick<LeavePolicy, "firstAccrualCondition" | "delayPeriodMetric" | "delayRange">;
type HiredEmployee = { hireDate?: string | null };

/** A default date. Its `text` is "now" if days accrue immediately. */
export type AccrualDateProposal = { text: string; date: string };

const proposal = (date: string, today: string): AccrualDateProposal => (date > today ? { text: date, date } : { text: "now", date: today });

/** Returns the month and day of a yearly schedule: those of "12-31", or of the day of hiring. */
const monthAndDayOf = ({ fromHireDate, accrualPeriodDetail }: Schedule, hireDay: string) =>
  fromHireDate || !accrualPeriodDetail ? partsOf(hireDay).slice(1) : accrualPeriodDetail.split("-").map(Number);
/** Returns the day of a monthly schedule: the policy's, or that of hiring. */
const monthDayOf = ({ fromHireDate, accrualPeriodDetail }: Schedule, hireDay: string) =>
  fromHireDate || !accrualPeriodDetail ? partsOf(hireDay)[2] : Number(accrualPeriodDetail);

/** Returns the default date of the next accrual after `start`. Monthly and yearly policies skip a date in the same month or year. */
export function nextProposedDate(policy: Schedule, start: string, hireDay: string): string {
  const count = policy.accrualPeriodRange || 1;
  switch (policy.accrualPeriodMetric) {
    case "daily":
      return addDays(start, count);
    case "weekly": {
      const daysToWeekday = (Number(policy.accrualPeriodDetail) - weekdayOf(start) + 7) % 7 || 7;
      // days accrue at the end of a full period, which starts on the policy's next weekday
      return addDays(start, daysToWeekday + 7 * count);
    }
    case "monthly": {
      const [year, month] = partsOf(start);
      return dayOfMonth(year, month + count, monthDayOf(policy, hireDay));
    }
    case "yearly": {
      const [month, date] = monthAndDayOf(policy, hireDay) as [number, number];
      return addMonths(dayOfMonth(partsOf(start)[0], month, date), 12 * count);
    }
  }
}

function afterDelay({ delayPeriodMetric, delayRange }: FirstAccrualPolicy, from: string): string {
  const count = delayRange ?? 0;
  if (delayPeriodMetric === "daily") return addDays(from, count);
  if (delayPeriodMetric === "weekly") return addDays(from, 7 * count);
  return addMonths(from, delayPeriodMetric === "yearly" ? 12 * count : count);
}

/** Returns the first accrual date for a newly assigned policy. */
export function getLeaveFirstAccrualDate(
  policy: FirstAccrualPolicy | undefined,
  employee: HiredEmployee | undefined,
  today: string,
): AccrualDateProposal {
  if (!policy || !employee) return proposal(today, today);
  const hireDay = employee.hireDate || today;
  const days = {
    at_assignment: () => today,
    at_hire_date: () => hireDay,
    on_first_date: () => laterInYear(accrualPeriodOf(policy), hireDay, hireDay) ?? nextProposedDate(policy, hireDay, hireDay),
    with_delay: () => afterDelay(policy, hireDay),
  };
  return proposal(days[policy.firstAccrualCondition](), today);
}

/** The balance that an employee keeps under a new policy. */
type KeptBalance = { policyId: Id; nextAccrualDate: string | null; policy?: Schedule | null | undefined };

const hasSameSchedule = (one: Schedule, other: Schedule) =>
  (["accrualPeriodMetric", "accrualPeriodRange", "accrualPeriodDetail", "fromHireDate"] as const).every(
    (name) => one[name] === other[name],
  );

/** Returns the next accrual date for an employee who changes policies and keeps their balance. */
export function getLeaveNextAccrualDate(
  balance: KeptBalance | undefined,
  policy: Schedule | undefined,
  history: readonly { policyId: Id; day: string }[],
  employee: HiredEmployee | undefined,
  today: string,
): AccrualDateProposal {
  if (!balance || !policy || !employee) return proposal(today, today);
  const hireDay = employee.hireDate || today;
  const { nextAccrualDate } = balance;
  const continuesSchedule = balance.policy && hasSameSchedule(balance.policy, policy);
  // the date of a first accrual may not belong to the schedule
  if (continuesSchedule && nextAccrualDate && isAccrualDay(policy, nextAccrualDate, hireDay)) return proposal(nextAccrualDate, today);
  // the history begins with the newest change
  const lastChange = history.find(({ policyId }) => policyId === balance.policyId);
  const next = lastChange && nextProposedDate(policy, lastChange.day, hireDay);
  if (next && next > today) return proposal(next, today);
  // without a change, or if the date after it has passed, the schedule starts today
  return proposal(policy.accrualPeriodMetric === "daily" ? today : nextProposedDate(policy, today, hireDay), today);
}

/** Checks whether the schedule accrues days on a date. */
export function isAccrualDay(policy: Schedule | undefined, day: string, hireDay: string): boolean {
  if (!policy) return false;
  const [year, month] = partsOf(day);
  switch (policy.accrualPeriodMetric) {
    case "daily":
      return true;
    case "weekly":
      return weekdayOf(day) === Number(policy.accrualPeriodDetail);
    case "monthly":
      return day === dayOfMonth(year, month, monthDayOf(policy, hireDay));
    case "yearly": {
      const [accrualMonth, accrualDate] = monthAndDayOf(policy, hireDay) as [number, number];
      return day === dayOfMonth(year, accrualMonth, accrualDate);
    }
  }
}
