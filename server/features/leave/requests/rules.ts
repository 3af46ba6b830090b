import { addDays, weekdayOf } from "#common/calendarDays.ts";
import { addPeriod, amountOf } from "#common/leaveRequests.ts";
import { isOnProbation } from "#common/probation.ts";
import type { LeavePolicyRuleKey, LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import type { LeaveRequest } from "#common/records/leaveRequest.ts";
import type { User } from "#common/records/user.ts";
import { roundDays } from "../changeBalance.ts";

export type Span = Pick<LeaveRequest, "startDate" | "endDate" | "value">;

/** The data against which a request is checked. */
export type RequestedLeave = {
  request: Span;
  days: number;
  balance: number;
  rules: readonly LeavePolicyRuleSetting[];
  employee: Pick<User, "hireDate" | "testPeriod">;
  today: string;
  /** The employee's pending and approved requests under the same policy. */
  others: readonly Span[];
  /** Returns the number of leave days in a period. */
  count: (span: Span) => number;
};

/** Returns whether the request breaks the rule. */
type RuleCheck = (rule: LeavePolicyRuleSetting, requested: RequestedLeave) => boolean;

const ruleChecks: Partial<Record<LeavePolicyRuleKey, RuleCheck>> = {
  // requests for a part of a day (`value`) need not reach the minimum
  minDaysPerRequest: (rule, { request, days }) => !request.value && days < amountOf(rule),
  maxDaysPerRequest: (rule, { days }) => days > amountOf(rule),
  minPeriodBeforeRequest: (rule, { request, today }) => request.startDate < addPeriod(today, rule),
  maxPeriodBeforeRequest: (rule, { request, today }) => request.startDate > addPeriod(today, rule),
  maxRequestDaysPerPeriod: (rule, requested) =>
    periodsOf(requested.request, rule).some((period) => exceedsLimit(period, amountOf(rule), requested)),
  minPeriodBetweenRequests: (rule, { request, others }) =>
    others.some((other) => request.startDate < addPeriod(other.endDate, rule) && other.startDate < addPeriod(request.endDate, rule)),
  prohibitRequestsDuringTestPeriod: (_, { employee, today }) => isOnProbation(employee, today),
  prohibitRequestsDuringPostHirePeriod: (rule, { employee, today }) => !!employee.hireDate && today < addPeriod(employee.hireDate, rule),
};

/** Returns the rules that a request breaks. Unless a policy says otherwise, the balance must be sufficient. */
export function brokenRules(requested: RequestedLeave): LeavePolicyRuleSetting[] {
  const broken = requested.rules.filter((rule) => ruleChecks[rule.name]?.(rule, requested));
  const canExceed = requested.rules.some(({ name }) => name === "allowRequestsExceedingBalance");
  // In hundredths, as the form displays it. Parts such as two thirds of a day are rounded when they are booked, and the errors add up.
  const remaining = Math.round((requested.balance - requested.days) * 100);
  if (!canExceed && remaining < 0)
    broken.push({ id: "allowRequestsExceedingBalance", name: "allowRequestsExceedingBalance", metric: null, value: [] });
  return broken;
}

type Period = { first: string; last: string };

/** Returns the calendar days, weeks or months that a request overlaps. */
function periodsOf({ startDate, endDate }: Span, { metric }: LeavePolicyRuleSetting): Period[] {
  const periods: Period[] = [];
  for (let first = startOfPeriod(startDate, metric); first <= endDate;) {
    const next = addPeriod(first, { value: ["1"], metric });
    periods.push({ first, last: addDays(next, -1) });
    first = next;
  }
  return periods;
}

function startOfPeriod(day: string, metric: LeavePolicyRuleSetting["metric"]): string {
  if (metric === "month") return `${day.slice(0, 8)}01`;
  return metric === "week" ? addDays(day, -weekdayOf(day)) : day;
}

function exceedsLimit({ first, last }: Period, maxDays: number, { request, others, count }: RequestedLeave): boolean {
  const daysWithin = ({ startDate, endDate, value }: Span) =>
    startDate > last || endDate < first
      ? 0
      : count({ startDate: startDate < first ? first : startDate, endDate: endDate > last ? last : endDate, value });
  const own = daysWithin(request);
  return own > 0 && roundDays(others.reduce((sum, other) => sum + daysWithin(other), own)) > maxDays;
}
