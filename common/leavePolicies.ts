import type { Period } from "./periods.ts";
import type { LeavePolicy, LeavePolicyRuleKey, LeavePolicyRuleSetting, LeaveRuleMetric } from "./records/leavePolicy.ts";

export const accrualPeriodOf = (policy: LeavePolicy): Period => ({
  metric: policy.accrualPeriodMetric,
  range: policy.accrualPeriodRange,
  detail: policy.accrualPeriodDetail,
  fromHireDate: policy.fromHireDate,
});

/** When balances are renewed; many never are. */
export const transferPeriodOf = (policy: LeavePolicy): Period | undefined =>
  policy.transferPeriodMetric && policy.transferAction
    ? {
        metric: policy.transferPeriodMetric,
        range: policy.transferPeriodRange,
        detail: policy.transferPeriodDetail,
        fromHireDate: policy.transferFromHireDate,
      }
    : undefined;

/** Only months and years have a day that can be that of the hiring. */
export const countsFromHireDate = (metric: unknown) => metric === "monthly" || metric === "yearly";

const periods = ["day", "week", "month"] as const satisfies LeaveRuleMetric[];
const metrics: Partial<Record<LeavePolicyRuleKey, readonly LeaveRuleMetric[]>> = {
  maxRequestDaysPerPeriod: periods,
  minPeriodBeforeRequest: periods,
  maxPeriodBeforeRequest: periods,
  allowPartialRequest: ["dayPart", "hoursNumber"],
  minPeriodBetweenRequests: periods,
  prohibitRequestsDuringPostHirePeriod: periods,
};
/** In what a rule is counted, where it says so. */
export const ruleMetrics = (name: LeavePolicyRuleKey | "" | null) => (name ? metrics[name] : undefined);

/** The rules that a policy can be given; older policies may hold others. */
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

const plain: readonly unknown[] = ["noteRequired", "allowRequestsExceedingBalance", "prohibitRequestsDuringTestPeriod"];
/** Some rules only hold or do not. */
export const hasRuleValue = (name: LeavePolicyRuleKey | "" | null) => !!name && !plain.includes(name);

/** The parts of a day for which people may ask. */
export const leaveDayParts = ["0.25", "0.5", "0.75"];

/** A rule as a form holds it, or a request brings it: half done, or with a single value. */
export type LeavePolicyRuleValues = {
  name?: LeavePolicyRuleKey | "" | null;
  metric?: LeaveRuleMetric | "" | null;
  value?: string | number | readonly (string | number)[] | null;
};

export const ruleValues = ({ value }: LeavePolicyRuleValues): string[] =>
  [value ?? []].flat().flatMap((one) => (String(one).trim() ? [String(one).trim()] : []));

type RuleError = { property: "name" | "metric" | "value"; message: "name" | "metric" | "value" | "options" | "step" | LeavePolicyRuleKey };

/** What is wrong with each of a policy's rules. Those that are whole have nothing. */
export function findRuleErrors(rules: readonly LeavePolicyRuleValues[]): (RuleError | undefined)[] {
  const daysOf = (name: LeavePolicyRuleKey) => {
    const rule = rules.find((one) => one.name === name);
    return rule && Number(ruleValues(rule)[0]);
  };
  const [most, least] = [daysOf("maxDaysPerRequest"), daysOf("minDaysPerRequest")];
  const contradict = most !== undefined && least !== undefined && least >= most;
  return rules.map((rule) => {
    const { name, metric } = rule;
    if (!name) return { property: "name", message: "name" };
    const known = ruleMetrics(name);
    const values = ruleValues(rule);
    const isWhole = values.length > 0 && values.every((value) => Number(value) > 0);
    if (hasRuleValue(name) && !isWhole && (!known || metric)) {
      const message = metric === "dayPart" ? "options" : metric === "hoursNumber" ? "step" : "value";
      return { property: "value", message };
    }
    if (known && !known.some((one) => one === metric)) return { property: "metric", message: "metric" };
    const isDayCount = name === "maxDaysPerRequest" || name === "minDaysPerRequest";
    return isDayCount && contradict ? { property: "value", message: name } : undefined;
  });
}

/** The rules as they are stored: with what each of them has, and no more. */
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
