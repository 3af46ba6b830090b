import type { ResponsibleKind } from "#common/kinds.ts";
import { canCountFromHireDate, ruleValues } from "#common/leavePolicies.ts";
import type {
  LeaveFirstAccrualCondition,
  LeavePolicyRuleKey,
  LeavePolicyRuleSetting,
  LeaveRuleMetric,
  LeaveTransferAction,
  LeaveTransferRounding,
} from "#common/records/leavePolicy.ts";
import type { PeriodMetric } from "#common/periods.ts";
import { writePeriodDay, type PeriodDay } from "#kit/form/periodDay.ts";
import type { DraftFields } from "#kit/drafts/draftFields.ts";
import type { LeavePolicyEntry } from "../../store.ts";

/** Number fields contain the entered text. */
type NumberInput = number | string | null;

/** Form values of an approval step. */
export type StepValues = {
  /** Id of the stored step. */
  responsibleId?: string;
  type: ResponsibleKind | "";
  /** Approvers: `id` is the user's, `responsibleId` that of the stored entry in the step. */
  users: { id: string; responsibleId?: string }[];
};
/** Form values of a rule. `type` is the rule's `name` in the policy; concurrent changes are merged by it. */
export type RuleValues = {
  /** Id of the stored rule. */
  ruleId?: string;
  type: LeavePolicyRuleKey | "";
  metric?: LeaveRuleMetric | "" | null;
  value?: string | string[] | null;
};

export type PolicyValues = {
  name: string;
  description: string;
  policyTypeId: string | null;
  accrualPeriodMetric: PeriodMetric | "";
  accrualPeriodRange: NumberInput;
  accrualPeriodDetail: PeriodDay;
  fromHireDate: boolean;
  firstAccrualCondition: LeaveFirstAccrualCondition | "";
  delayPeriodMetric: PeriodMetric | "";
  delayRange: NumberInput;
  daysAmount: NumberInput;
  firstAccrualAmount: NumberInput;
  maxDaysValue: NumberInput;
  transferPeriodMetric: PeriodMetric | "";
  transferPeriodRange: NumberInput;
  transferPeriodDetail: PeriodDay;
  transferFromHireDate: boolean;
  /** Null if the stored policy has a period without an action, which is kept until the user selects one. */
  transferAction: LeaveTransferAction | "" | null;
  transferActionPercentStep: string;
  transferActionPercentLimit: NumberInput;
  transferActionPercentValue: NumberInput;
  transferActionPercentRound: LeaveTransferRounding | "";
  transferActionCountOption: "transfer_limit" | "days_amount" | "";
  transferActionCountAmount: NumberInput;
  transferActionCountLimit: NumberInput;
  responsibles: StepValues[];
  rules: RuleValues[];
};

export const emptyPolicy: PolicyValues = {
  name: "",
  description: "",
  policyTypeId: null,
  accrualPeriodMetric: "",
  accrualPeriodRange: 1,
  accrualPeriodDetail: null,
  fromHireDate: false,
  firstAccrualCondition: "",
  delayPeriodMetric: "",
  delayRange: 1,
  daysAmount: 0,
  firstAccrualAmount: 0,
  maxDaysValue: 1,
  transferPeriodMetric: "",
  transferPeriodRange: 1,
  transferPeriodDetail: null,
  transferFromHireDate: false,
  transferAction: "set_zero",
  transferActionPercentStep: "1",
  transferActionPercentLimit: "",
  transferActionPercentValue: 1,
  transferActionPercentRound: "standard",
  transferActionCountOption: "days_amount",
  transferActionCountAmount: 1,
  transferActionCountLimit: 1,
  responsibles: [],
  rules: [],
};

const byOrdering = (one: { ordering?: number | null }, other: { ordering?: number | null }) => (one.ordering ?? 0) - (other.ordering ?? 0);

/** Converts a stored day: "12-31" for yearly periods, otherwise a weekday or a day of the month. */
function readDay(metric: string | null, detail: string | null): PeriodDay {
  if (metric !== "yearly" || !detail) return detail ?? "";
  const [month, day] = detail.split("-").map((part) => String(Number(part)));
  return { day: day!, month: month! };
}

/** Returns the form values of the action at the end of a period. The fields of other actions keep their defaults. */
function transferValuesOf({
  transferAction,
  transferActionValue,
  // some servers omit empty properties
  transferActionLimit = null,
  ...policy
}: LeavePolicyEntry): Partial<PolicyValues> {
  if (transferAction === "set_count") {
    const isCapped = transferActionLimit !== null;
    return {
      transferActionCountOption: isCapped ? "transfer_limit" : "days_amount",
      ...(isCapped ? { transferActionCountLimit: transferActionLimit } : { transferActionCountAmount: transferActionValue }),
    };
  }
  if (transferAction !== "set_percent") return {};
  return {
    transferActionPercentStep: String(policy.transferRoundStep ?? 1),
    transferActionPercentLimit: transferActionLimit ?? "",
    transferActionPercentValue: transferActionValue,
    transferActionPercentRound: policy.transferRounding ?? "standard",
  };
}

/** Converts a rule to form values. Number fields contain the only value of their rule. */
const toRuleValues = ({ id, name, metric, value }: LeavePolicyRuleSetting): RuleValues => ({
  ...(id && { ruleId: id }),
  type: name,
  metric,
  value: metric === "dayPart" ? (value ?? []) : ([value].flat()[0] ?? ""),
});

/** Fields that drafts contain under another name, or converted. */
export const draftFields: DraftFields<PolicyValues> = {
  responsibles: {
    write: (steps: StepValues[]) => ({ responsibleUsers: steps.map(({ responsibleId: id, ...step }) => ({ ...(id && { id }), ...step })) }),
    read: ({ responsibles, responsibleUsers }: { responsibles?: StepValues[]; responsibleUsers?: (StepValues & { id?: string })[] }) =>
      responsibleUsers?.map(({ id, type, users = [] }) => ({ ...(id && { responsibleId: id }), type, users })) ?? responsibles,
  },
  rules: {
    write: (rules: RuleValues[]) => ({ rules: rules.map(({ ruleId: id, type, ...rule }) => ({ ...(id && { id }), name: type, ...rule })) }),
    read: ({ rules }: { rules?: (RuleValues & LeavePolicyRuleSetting)[] }) =>
      rules?.map((rule) => toRuleValues({ ...rule, name: rule.name ?? rule.type })),
  },
  transferActionPercentStep: {
    write: (step: string) => ({ transferActionPercentStep: step }),
    read: ({ transferActionPercentStep: step }: { transferActionPercentStep?: string | number }) => step && String(step),
  },
};

/** Converts a policy to form values. A copy gets new ids for its steps and rules. */
export function toValues(policy: LeavePolicyEntry, isCopy = false): PolicyValues {
  const withId = (responsibleId: string) => (isCopy ? {} : { responsibleId });
  return {
    ...emptyPolicy,
    name: policy.name,
    description: policy.description ?? "",
    policyTypeId: policy.typeId,
    accrualPeriodMetric: policy.accrualPeriodMetric,
    accrualPeriodRange: policy.accrualPeriodRange,
    accrualPeriodDetail: readDay(policy.accrualPeriodMetric, policy.accrualPeriodDetail),
    fromHireDate: policy.fromHireDate,
    firstAccrualCondition: policy.firstAccrualCondition,
    delayPeriodMetric: policy.delayPeriodMetric ?? "",
    delayRange: policy.delayRange ?? 1,
    daysAmount: policy.daysAmount,
    firstAccrualAmount: policy.firstAccrualAmount,
    maxDaysValue: policy.maxDaysValue ?? "",
    transferPeriodMetric: policy.transferPeriodMetric ?? "",
    transferPeriodRange: policy.transferPeriodRange ?? 1,
    transferPeriodDetail: readDay(policy.transferPeriodMetric, policy.transferPeriodDetail),
    transferFromHireDate: policy.transferFromHireDate,
    transferAction: policy.transferPeriodMetric ? policy.transferAction : emptyPolicy.transferAction,
    ...transferValuesOf(policy),
    responsibles: (policy.responsibles ?? []).toSorted(byOrdering).map(({ id, type, responsibleUsers }) => ({
      ...withId(id),
      type,
      users: (responsibleUsers ?? []).toSorted(byOrdering).map((entry) => ({ ...withId(entry.id), id: entry.userId ?? "" })),
    })),
    rules: (policy.rules ?? []).map(({ id, ...rule }) => toRuleValues(isCopy ? rule : { id, ...rule })),
  };
}

/** Checks whether the policy determines the day of a period, and not the hire date. Daily periods have none. */
export const hasFixedDay = (metric: string, fromHireDate: boolean) =>
  metric === "weekly" || (canCountFromHireDate(metric) && !fromHireDate);

const noAction = { transferRounding: null, transferRoundStep: null, transferActionValue: null, transferActionLimit: null };

function toTransferBody(values: PolicyValues) {
  const { transferPeriodMetric: metric, transferFromHireDate, transferAction } = values;
  if (!metric)
    return {
      transferPeriodMetric: null,
      transferPeriodRange: null,
      transferPeriodDetail: null,
      transferFromHireDate: null,
      transferAction: null,
      ...noAction,
    };
  const isCapped = values.transferActionCountOption === "transfer_limit";
  return {
    transferPeriodMetric: metric,
    transferPeriodRange: Number(values.transferPeriodRange) || 1,
    transferPeriodDetail: hasFixedDay(metric, transferFromHireDate) ? writePeriodDay(values.transferPeriodDetail) : null,
    transferFromHireDate,
    transferAction: transferAction || null,
    ...noAction,
    ...(transferAction === "set_percent" && {
      transferRounding: values.transferActionPercentRound,
      transferRoundStep: Number(values.transferActionPercentStep),
      transferActionValue: Math.trunc(Number(values.transferActionPercentValue)),
      transferActionLimit: Number(values.transferActionPercentLimit) || null,
    }),
    ...(transferAction === "set_count" &&
      (isCapped
        ? { transferActionLimit: Number(values.transferActionCountLimit) }
        : { transferActionValue: Number(values.transferActionCountAmount) })),
  };
}

const toStep = ({ responsibleId, type, users }: StepValues, ordering: number) => ({
  ...(responsibleId && { id: responsibleId }),
  type,
  ordering,
  ...(type === "particular" && {
    users: users.map((user, index) => ({
      ...(user.responsibleId && { id: user.responsibleId }),
      responsible_user_id: user.id,
      ordering: index,
    })),
  }),
});

/** Converts a rule to a request, with only the properties that it has. */
function toRule({ ruleId: id, type: name, metric, ...rule }: RuleValues) {
  const value = ruleValues(rule);
  return { ...(id && { id }), name, ...(metric && { metric }), ...(value.length > 0 && { value }) };
}

/** Converts the listed properties to a request. The transfer settings are always sent, and all together. */
export function toBody(values: PolicyValues, names: string[]) {
  const { accrualPeriodMetric, fromHireDate, responsibles, rules } = values;
  const body: Record<string, unknown> = {
    ...values,
    accrualPeriodRange: Number(values.accrualPeriodRange) || 1,
    accrualPeriodDetail: hasFixedDay(accrualPeriodMetric, fromHireDate) ? writePeriodDay(values.accrualPeriodDetail) : null,
    // without a delay, it has no effect and is not sent
    delayPeriodMetric: values.delayPeriodMetric || undefined,
    delayRange: Number(values.delayRange) || 1,
    daysAmount: Number(values.daysAmount),
    firstAccrualAmount: Number(values.firstAccrualAmount),
    maxDaysValue: Number(values.maxDaysValue),
    responsibles: responsibles.map(toStep),
    rules: rules.map(toRule),
  };
  const otherNames = names.filter((name) => !name.startsWith("transfer"));
  return { ...Object.fromEntries(otherNames.map((name) => [name, body[name]])), ...toTransferBody(values) };
}
