/*
 * Describes example leave types and leave policies as plain data, with no logic of its own. Each
 * policy names its type by a key of `demoTypes`, lists its rules as short tuples and spreads the
 * shared period constants among its own settings. In such an object a later property overrides an
 * earlier one, so a setting that should differ from a spread constant must stand below it.
 * `satisfies` checks each entry and still keeps the exact keys, so a misspelt type or rule name
 * stops compilation.
 */
import type { ResponsibleKind } from "#common/kinds.ts";
import type { LeavePolicy, LeavePolicyRuleKey, LeavePolicyType, LeaveRuleMetric } from "#common/records/leavePolicy.ts";

/**
 * The keys are what a policy's `type` must match. `satisfies` keeps them as five literal names,
 * where an annotation as a record would widen them to any string. Renaming a key therefore means
 * changing the policies that use it.
 */
export const demoTypes = {
  Vacation: { icon: "flight" },
  "Sick leave": { icon: "localHospital", note: "From the fourth day on we need a **note from your doctor**." },
  "Personal days": { icon: "selfImprovement" },
  "Unpaid leave": { icon: "accountBalanceWallet" },
  "Time to learn": { icon: "circle", note: "For conferences, exams and courses." },
} satisfies Record<string, Partial<LeavePolicyType>>;

/**
 * Numbers are written as strings, as in ["maxDaysPerRequest", "14"]. A rule that is simply on or
 * off has only its name, and one with several choices has a list as its value.
 */
type Rule = [name: LeavePolicyRuleKey, value?: string | string[], metric?: LeaveRuleMetric];
/**
 * The compiler checks the spelling of a kind, but accepts any text after "@".
 */
type Approver = ResponsibleKind | `@${string}`;
/**
 * The record's own `rules` are left out because the tuples here have a different shape. All other
 * settings are optional.
 */
export type DemoPolicy = Partial<Omit<LeavePolicy, "rules">> & {
  type: keyof typeof demoTypes;
  rules: Rule[];
  /** People by the first part of their e-mail addresses, such as "@hr". */
  approvers: Approver[];
};

/**
 * Without `as const`, "yearly" would widen to string and the policies that spread this would no
 * longer satisfy `DemoPolicy`.
 */
const yearly = { accrualPeriodMetric: "yearly", accrualPeriodDetail: "01-01" } as const;
const onNewYear = { transferPeriodMetric: "yearly", transferPeriodRange: 1, transferPeriodDetail: "01-01" } as const;
/**
 * Has no `transferPeriodDetail`, since the day comes from the date of hire instead of the
 * calendar.
 */
const onHiring = { transferPeriodMetric: "yearly", transferPeriodRange: 1, transferFromHireDate: true } as const;
/**
 * Several policies hold this same array, so changing it in one place would change it for the
 * others.
 */
const halfDays: Rule = ["allowPartialRequest", ["0.5"], "dayPart"];

/**
 * With `renewedBalance`, full-time vacation keeps 14 days as 10 and 6 as 6. Part-time vacation
 * turns 6.5 days into 3.25, which is 6.5 steps of 0.5, rounded up to 7 steps or 3.5 days. For
 * research, 20 days give 16, which the limit cuts to 15.
 */
export const demoPolicies = {
  "Vacation, full time": {
    type: "Vacation",
    description: "Two days a month. Up to **ten days** go along into the next year.",
    accrualPeriodMetric: "monthly",
    accrualPeriodDetail: "1",
    daysAmount: 2,
    firstAccrualAmount: 12,
    maxDaysValue: 40,
    ...onNewYear,
    transferAction: "set_count",
    transferActionLimit: 10,
    rules: [["maxDaysPerRequest", "14"], ["minPeriodBeforeRequest", "3", "day"], ["prohibitRequestsDuringTestPeriod"], halfDays],
    approvers: ["departmentHead", "@hr"],
  },
  "Vacation, part time": {
    type: "Vacation",
    accrualPeriodMetric: "yearly",
    fromHireDate: true,
    daysAmount: 12,
    firstAccrualAmount: 12,
    maxDaysValue: 20,
    ...onHiring,
    transferAction: "set_percent",
    transferActionValue: 50,
    transferRounding: "up",
    transferRoundStep: 0.5,
    rules: [
      ["minDaysPerRequest", "1"],
      ["maxPeriodBeforeRequest", "6", "month"],
    ],
    approvers: ["supervisor"],
  },
  "Vacation, research": {
    type: "Vacation",
    description: "Half a day every Monday.",
    accrualPeriodMetric: "weekly",
    accrualPeriodDetail: "0",
    daysAmount: 0.5,
    firstAccrualAmount: 5,
    maxDaysValue: 30,
    ...onNewYear,
    transferAction: "set_percent",
    transferActionValue: 80,
    transferActionLimit: 15,
    transferRounding: "standard",
    transferRoundStep: 0.25,
    rules: [["maxRequestDaysPerPeriod", "10", "month"], halfDays],
    approvers: ["supervisor", "groupHead"],
  },
  "Sick leave": {
    type: "Sick leave",
    ...yearly,
    daysAmount: 20,
    firstAccrualAmount: 20,
    maxDaysValue: 20,
    ...onNewYear,
    transferAction: "set_zero",
    rules: [["allowPartialRequest", ["0.25", "0.5", "0.75"], "dayPart"], ["allowRequestsExceedingBalance"]],
    approvers: ["@hr"],
  },
  "Personal days": {
    type: "Personal days",
    accrualPeriodMetric: "monthly",
    accrualPeriodRange: 3,
    fromHireDate: true,
    firstAccrualCondition: "with_delay",
    delayPeriodMetric: "monthly",
    delayRange: 1,
    daysAmount: 1,
    firstAccrualAmount: 1,
    maxDaysValue: 5,
    rules: [
      ["allowPartialRequest", "1", "hoursNumber"],
      ["minPeriodBetweenRequests", "1", "week"],
      ["prohibitRequestsDuringPostHirePeriod", "2", "month"],
    ],
    approvers: ["supervisor"],
  },
  "Unpaid leave": {
    type: "Unpaid leave",
    ...yearly,
    firstAccrualCondition: "at_assignment",
    daysAmount: 30,
    firstAccrualAmount: 30,
    maxDaysValue: 30,
    ...onNewYear,
    transferAction: "set_count",
    transferActionValue: 30,
    rules: [["noteRequired"], ["minPeriodBeforeRequest", "2", "week"]],
    approvers: ["departmentHead", "supervisor", "@admin", "@hr"],
  },
  "Time to learn": {
    type: "Time to learn",
    ...yearly,
    firstAccrualCondition: "on_first_date",
    daysAmount: 5,
    firstAccrualAmount: 5,
    maxDaysValue: 10,
    rules: [["noteRequired"], ["maxDaysPerRequest", "5"]],
    approvers: ["departmentHead"],
  },
  "Time to learn, people who teach": {
    type: "Time to learn",
    accrualPeriodMetric: "daily",
    accrualPeriodRange: 30,
    daysAmount: 1,
    firstAccrualAmount: 2,
    maxDaysValue: 12,
    rules: [halfDays],
    approvers: ["groupHead", "@hr"],
  },
} satisfies Record<string, DemoPolicy>;
