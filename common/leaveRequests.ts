import { addDays, addMonths } from "./calendarDays.ts";
import type { LeavePolicyRuleKey, LeavePolicyRuleSetting } from "./records/leavePolicy.ts";
import { workingHoursOf, type LeaveSpan } from "./leaveDays.ts";

/** Returns a rule of the policy, if it has one with this name. */
export const ruleOf = (rules: readonly LeavePolicyRuleSetting[] | undefined, name: LeavePolicyRuleKey) =>
  rules?.find((rule) => rule.name === name);

/** Returns the first number of a rule. */
export const amountOf = ({ value }: Pick<LeavePolicyRuleSetting, "value">): number => Number(value?.[0]) || 0;

type RuleAmount = Pick<LeavePolicyRuleSetting, "metric" | "value">;

/** Adds the rule's number of days, weeks or months to a day. */
export function addPeriod(day: string, rule: RuleAmount): string {
  // Limits the result to the year 9999, after which the day format changes.
  const count = Math.min(amountOf(rule), 10_000);
  return rule.metric === "month" ? addMonths(day, count) : addDays(day, count * (rule.metric === "week" ? 7 : 1));
}

const maxHourOptions = 48;

/** Returns the selectable parts of a single day: fractions such as 0.5, or hours up to the working hours. Days off have none. */
export function partialDayOptions(
  { metric, value }: RuleAmount,
  { from, ...schedule }: Pick<LeaveSpan, "from" | "timetable" | "holidays">,
): number[] {
  const hours = workingHoursOf(schedule)(from);
  if (!hours) return [];
  if (metric === "dayPart") return (value ?? []).map(Number).filter((part) => part > 0 && part < 1);
  const step = Number(value?.[0] ?? 1);
  const isStepValid = step > 0 && step <= hours;
  if (!isStepValid) return [];
  const steps = Array.from({ length: Math.min(Math.floor(hours / step), maxHourOptions) }, (_, index) => (index + 1) * step);
  // Less than one hour would be read as a fraction of the day.
  return [...new Set([...steps, hours])].filter((option) => option >= 1);
}
