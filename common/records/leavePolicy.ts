import { responsibleKinds } from "../kinds.ts";
import { periodMetrics } from "../periods.ts";
import { choice, declareRecord, flag, json, link, many, moment, number, owned, text, type RecordOf } from "../record.ts";

/** Icons for leave types. */
export const leaveIconNames = [
  "circle",
  "localHospital",
  "timeToLeave",
  "accountBalanceWallet",
  "flight",
  "localAtm",
  "selfImprovement",
  "vaccines",
  "supervisor",
  "groupHead",
  "departmentHead",
  "particular",
  "rule",
] as const;
export type LeaveIconName = (typeof leaveIconNames)[number];

export const leaveFirstAccrualConditions = ["at_hire_date", "on_first_date", "with_delay", "at_assignment"] as const;
export type LeaveFirstAccrualCondition = (typeof leaveFirstAccrualConditions)[number];

export const leaveTransferActions = ["set_zero", "set_count", "set_percent"] as const;
export type LeaveTransferAction = (typeof leaveTransferActions)[number];

export const leaveTransferRoundings = ["standard", "up", "down"] as const;
export type LeaveTransferRounding = (typeof leaveTransferRoundings)[number];

export const leavePolicyRuleKeys = [
  "maxDaysPerRequest",
  "minDaysPerRequest",
  "maxRequestDaysPerPeriod",
  "minPeriodBeforeRequest",
  "maxPeriodBeforeRequest",
  "minPeriodBetweenRequests",
  "allowPartialRequest",
  "prohibitRequestsDuringTestPeriod",
  "prohibitRequestsDuringPostHirePeriod",
  "noteRequired",
  "allowRequestsExceedingBalance",
] as const;
export type LeavePolicyRuleKey = (typeof leavePolicyRuleKeys)[number];

export const leaveRuleMetrics = ["day", "week", "month", "dayPart", "hoursNumber"] as const;
export type LeaveRuleMetric = (typeof leaveRuleMetrics)[number];

/** Rule for requests under a policy. Some servers omit the properties that a rule does not need. */
export type LeavePolicyRuleSetting = { id?: string; name: LeavePolicyRuleKey; metric?: LeaveRuleMetric | null; value?: string[] };

/** Type of absence, such as vacation. */
export const leavePolicyType = declareRecord(
  "leavePolicyType",
  {
    name: text({ required: true, max: 190, folded: true }),
    icon: choice(leaveIconNames, { required: true, default: "circle" }),
    note: text({ max: 5000 }),
  },
  { policies: many("leavePolicy", "typeId") },
);

const days = number({ min: 0 });
/** In days, weeks, months or years. */
export const maxLeavePeriod = 366;
const range = number({ integer: true, min: 1, max: maxLeavePeriod });

/** Leave policy: accrual of days off, and rules for requests. */
export const leavePolicy = declareRecord(
  "leavePolicy",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    typeId: link("leavePolicyType", { required: true }),
    accrualPeriodMetric: choice(periodMetrics, { required: true, default: "yearly" }),
    accrualPeriodRange: number({ required: true, default: 1, integer: true, min: 1, max: maxLeavePeriod }),
    /** Day of accrual: weekday ("0" is Monday), day of the month, or "MM-dd". */
    accrualPeriodDetail: text({ max: 5 }),
    /** Whether days accrue on the day of the hire date instead of `accrualPeriodDetail`. */
    fromHireDate: flag(),
    firstAccrualCondition: choice(leaveFirstAccrualConditions, { required: true, default: "at_hire_date" }),
    delayPeriodMetric: choice(periodMetrics),
    delayRange: range,
    daysAmount: number({ required: true, default: 0, min: 0 }),
    firstAccrualAmount: number({ required: true, default: 0, min: 0 }),
    /** Maximum balance that accruals can reach. */
    maxDaysValue: days,
    /** Renewal period, in the same format as the accrual period. */
    transferPeriodMetric: choice(periodMetrics),
    transferPeriodRange: range,
    transferPeriodDetail: text({ max: 5 }),
    transferFromHireDate: flag(),
    transferAction: choice(leaveTransferActions),
    transferRounding: choice(leaveTransferRoundings),
    transferRoundStep: days,
    /** New balance for "set_count", or the remaining percentage for "set_percent". */
    transferActionValue: days,
    /** Maximum balance after the renewal. With a maximum, "set_count" ignores `transferActionValue`. */
    transferActionLimit: days,
    rules: json<LeavePolicyRuleSetting[]>({ default: [] }),
    /** Deleted policies are kept for their requests and history. */
    deletedAt: moment(),
  },
  {
    responsibles: owned("leavePoliciesResponsibles", "policyId", "ordering"),
    /** Balances of the employees with this policy. */
    accruals: many("leavePolicyAssign", "policyId"),
  },
);

/** Approval step. */
export const leavePoliciesResponsibles = declareRecord(
  "leavePoliciesResponsibles",
  {
    policyId: link("leavePolicy", { required: true }),
    type: choice(responsibleKinds, { required: true }),
    ordering: number({ integer: true }),
  },
  { responsibleUsers: owned("leavePoliciesResponsibleUser", "responsibleId", "ordering") },
);

export const leavePoliciesResponsibleUser = declareRecord("leavePoliciesResponsibleUser", {
  responsibleId: link("leavePoliciesResponsibles", { required: true }),
  /** Null once the person is deleted, until another approver is selected. */
  userId: link("user"),
  ordering: number({ integer: true }),
});

export type LeavePolicyType = RecordOf<typeof leavePolicyType>;
export type LeavePolicy = RecordOf<typeof leavePolicy>;
export type LeavePolicyResponsible = RecordOf<typeof leavePoliciesResponsibles>;
