import type { Period } from "./periods.ts";
import type { LeavePolicy, LeavePolicyRuleKey, LeavePolicyRuleSetting, LeaveRuleMetric } from "./records/leavePolicy.ts";

/** The properties of a policy that determine when days accrue. */
export type AccrualSchedule = Pick<LeavePolicy, "accrualPeriodMetric" | "accrualPeriodRange" | "accrualPeriodDetail" | "fromHireDate">;

export const accrualPeriodOf = (policy: AccrualSchedule): Period => ({
  metric: policy.accrualPeriodMetric,
  range: policy.accrualPeriodRange,
  detail: policy.accrualPeriodDetail,
  fromHireDate: policy.fromHireDate,
});

/** Returns the period after which balances are renewed, if the policy renews them. */
export const transferPeriodOf = (policy: LeavePolicy): Period | undefined =>
  policy.transferPeriodMetric && policy.transferAction
    ? {
        metric: policy.transferPeriodMetric,
        range: policy.transferPeriodRange,
        detail: policy.transferPeriodDetail,
        fromHireDate: policy.transferFromHireDate,
      }
    : undefined;

/** Only monthly and yearly periods can start on the day of the hire date. */
export const canCountFromHireDate = (metric: unknown) => metric === "monthly" || metric === "yearly";

const periods = ["day", "week", "month"] as const satisfies LeaveRuleMetric[];
const metrics: Partial<Record<LeavePolicyRuleKey, readonly LeaveRuleMetric[]>> = {
  maxRequestDaysPerPeriod: periods,
  minPeriodBeforeRequest: periods,
  maxPeriodBeforeRequest: periods,
  allowPartialRequest: ["dayPart", "hoursNumber"],
  minPeriodBetweenRequests: periods,
  prohibitRequestsDuringPostHirePeriod: periods,
};
/** Returns the units that a rule accepts, if it has a unit. */
export const ruleMetrics = (name: LeavePolicyRuleKey | "" | null) => (name ? metrics[name] : undefined);

/** Rules offered for policies. Older policies can contain others. */
export const offeredRules: readonly LeavePolicyRuleKey[] = [
  "maxDaysPerRequest",
  "minDaysPerRequest",
  "minPeriodBeforeRequest",
  "maxPeriodBeforeRequest",
  "allowPartialRequest",
  "prohibitRequestsDuringTestPeriod",
  "prohibitRequestsDuringPostHirePeriod",
  "noteRequired",
  "allowRequestsExceedingBalance",
];

const rulesWithoutValue: readonly unknown[] = ["noteRequired", "allowRequestsExceedingBalance", "prohibitRequestsDuringTestPeriod"];
/** Checks whether a rule has a value, or is only on or off. */
export const hasRuleValue = (name: LeavePolicyRuleKey | "" | null) => !!name && !rulesWithoutValue.includes(name);

/** The rules for the number of days per request, which are validated against each other. */
export const isDayLimit = (name: LeavePolicyRuleKey) => name === "maxDaysPerRequest" || name === "minDaysPerRequest";

/** Selectable parts of a day. */
export const leaveDayParts = ["0.25", "0.5", "0.75"];

/** Values of a rule in a form or request, possibly incomplete. */
export type LeavePolicyRuleValues = {
  name?: LeavePolicyRuleKey | "" | null;
  metric?: LeaveRuleMetric | "" | null;
  value?: string | number | readonly (string | number)[] | null;
};

export const ruleValues = ({ value }: LeavePolicyRuleValues): string[] =>
  [value ?? []]
    .flat()
    .map((one) => String(one).trim())
    .filter(Boolean);

type RuleError = { property: "name" | "metric" | "value"; message: "name" | "metric" | "value" | "options" | "step" | LeavePolicyRuleKey };

/** Messages for invalid values, by unit. Rules with other units or without one have "value". */
const valueMessages: Partial<Record<string, "options" | "step">> = { dayPart: "options", hoursNumber: "step" };

/** Validates the rules of a policy. Returns undefined for each valid rule. */
export function findRuleErrors(rules: readonly LeavePolicyRuleValues[]): (RuleError | undefined)[] {
  /** Returns NaN, for which all comparisons are false, if the rule is missing or has no value yet. */
  const daysOf = (name: LeavePolicyRuleKey) => Number(ruleValues(rules.find((one) => one.name === name) ?? {})[0]);
  const isMinTooHigh = daysOf("minDaysPerRequest") >= daysOf("maxDaysPerRequest");
  return rules.map((rule) => {
    const { name, metric } = rule;
    if (!name) return { property: "name", message: "name" };
    const allowedMetrics = ruleMetrics(name);
    const values = ruleValues(rule);
    const hasValidValues = values.length > 0 && values.every((value) => Number(value) > 0);
    if (allowedMetrics && !metric) return { property: "metric", message: "metric" };
    if (hasRuleValue(name) && !hasValidValues) return { property: "value", message: valueMessages[metric ?? ""] ?? "value" };
    if (allowedMetrics && !allowedMetrics.some((one) => one === metric)) return { property: "metric", message: "metric" };
    return isDayLimit(name) && isMinTooHigh ? { property: "value", message: name } : undefined;
  });
}

/** Converts rules to their stored form, with only the properties that each rule has. */
export const toStoredRules = (
  rules: readonly LeavePolicyRuleValues[],
  idOf: (name: LeavePolicyRuleKey) => string,
): LeavePolicyRuleSetting[] =>
  rules.map((rule) => ({
    id: idOf(rule.name as LeavePolicyRuleKey),
    name: rule.name as LeavePolicyRuleKey,
    metric: (ruleMetrics(rule.name!) && rule.metric) || null,
    value: hasRuleValue(rule.name!) ? ruleValues(rule) : [],
  }));
