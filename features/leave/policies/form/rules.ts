import { findRuleErrors } from "#common/leavePolicies.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { isDaySet } from "#kit/form/periodDay.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { hasOwnDay, type PolicyValues, type StepValues } from "./values.ts";

const words = "leave.policies:components.forms.validation";
const { name, description, typeId, accrualPeriodMetric, firstAccrualCondition } = leavePolicy.fields;
const properties = recordSchema(
  { fields: { name, description, policyTypeId: typeId, accrualPeriodMetric, firstAccrualCondition } },
  "leave.policies",
);

const isBelow = (value: unknown, least: number) => !(Number(value) >= least);

function renewalFaults(values: PolicyValues): FormError[] {
  const { transferPeriodMetric: metric, transferFromHireDate, transferPeriodDetail, transferAction, transferActionCountOption } = values;
  const { transferActionPercentLimit: limit, transferActionPercentValue: percent } = values;
  if (!metric) return [];
  const [isPercent, isCount] = [transferAction === "set_percent", transferAction === "set_count"];
  const hasDay = isDaySet(transferPeriodDetail) || transferFromHireDate;
  return [
    [
      "transferPeriodDetail",
      `${words}.transferPeriodDetail.required`,
      hasOwnDay(metric, transferFromHireDate) && !isDaySet(transferPeriodDetail),
    ],
    ["transferAction", `${words}.transferAction.required`, hasDay && transferAction === ""],
    ["transferActionPercentStep", `${words}.transferActionPercentStep.required`, isPercent && !values.transferActionPercentStep],
    [
      "transferActionPercentLimit",
      `${words}.transferActionPercentLimit.min`,
      isPercent && limit !== "" && limit !== null && isBelow(limit, 0.25),
    ],
    ["transferActionPercentValue", `${words}.transferActionPercentValue.min`, isPercent && isBelow(percent, 1)],
    ["transferActionPercentValue", `${words}.transferActionPercentValue.max`, isPercent && Number(percent) > 100],
    ["transferActionPercentRound", `${words}.transferActionPercentRound.required`, isPercent && !values.transferActionPercentRound],
    ["transferActionCountOption", `${words}.transferActionCountOption.required`, isCount && !transferActionCountOption],
    [
      "transferActionCountAmount",
      `${words}.transferActionCountAmount.min`,
      isCount && transferActionCountOption === "days_amount" && isBelow(values.transferActionCountAmount, 1),
    ],
    [
      "transferActionCountLimit",
      `${words}.transferActionCountLimit.min`,
      isCount && transferActionCountOption === "transfer_limit" && isBelow(values.transferActionCountLimit, 1),
    ],
  ];
}

const stepTexts = "leave.policies:components.responsibleUsersField";
const stepFaults = ({ type, users }: StepValues, index: number): FormError[] => [
  [`responsibles.${index}.type`, `${stepTexts}.validation.type`, !type],
  [`responsibles.${index}.users`, `${stepTexts}.validation.users`, type === "particular" && !users.length],
  ...users.map(({ id }, place): FormError => [`responsibles.${index}.users.${place}.id`, `${words}.responsibleUsers.user`, !id]),
];

const propertyOf = { name: "type", metric: "metric", value: "value" };

export const policySchema = withFormRules<PolicyValues>(properties, (values) => {
  const { accrualPeriodMetric: metric, accrualPeriodDetail, fromHireDate, firstAccrualCondition: condition, responsibles, rules } = values;
  const isDelayed = condition === "with_delay";
  return [
    [
      "accrualPeriodDetail",
      `${words}.accrualPeriodDetail.${metric === "weekly" ? "day" : "date"}`,
      hasOwnDay(metric, fromHireDate) && !isDaySet(accrualPeriodDetail),
    ],
    ["delayPeriodMetric", `${words}.delayPeriodMetric.required`, isDelayed && !values.delayPeriodMetric],
    ["delayRange", `${words}.delayRange.required`, isDelayed && !values.delayRange],
    ["maxDaysValue", `${words}.maxDaysValue.min`, isBelow(values.maxDaysValue, 1)],
    [
      "maxDaysValue",
      `${words}.maxDaysValue.accrual`,
      [values.daysAmount, values.firstAccrualAmount].some((days) => isBelow(values.maxDaysValue, Number(days))),
    ],
    ...renewalFaults(values),
    ["responsibles", `${stepTexts}.alert.error`, !responsibles.length],
    ...responsibles.flatMap(stepFaults),
    ...findRuleErrors(rules.map(({ type, ...rule }) => ({ name: type, ...rule }))).flatMap((fault, index): FormError[] =>
      fault ? [[`rules.${index}.${propertyOf[fault.property]}`, `${words}.rules.${fault.message}`, true]] : [],
    ),
  ];
});
