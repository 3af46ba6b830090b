/*
 * Builds the schema that checks a policy form. Checks of a few plain properties come from the
 * record's own field definitions, and `withFormRules` adds a list of errors computed from the
 * current values. Each entry of that list holds a field path, a text key and a condition that is
 * true if the value is wrong. The entries for the transfer, the approval steps and the rules are
 * built separately and spread into the same list, so their paths must match the shape of
 * `PolicyValues`.
 */
import { findRuleErrors } from "#common/leavePolicies.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { isDaySet } from "#kit/form/periodDay.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { hasFixedDay, type PolicyValues, type StepValues } from "./values.ts";

const errorTexts = "leave.policies:components.forms.validation";
/**
 * `typeId` is passed on as `policyTypeId` below, because the form values use that name.
 */
const { name, description, typeId, accrualPeriodMetric, firstAccrualCondition } = leavePolicy.fields;
const properties = recordSchema(
  { fields: { name, description, policyTypeId: typeId, accrualPeriodMetric, firstAccrualCondition } },
  "leave.policies",
);

/** Checks whether a value is too small or not a number. */
const isBelow = (value: unknown, min: number) => !(Number(value) >= min);

/**
 * Number fields may hold text, so the limits rely on conversion: an empty percentage counts as 0
 * and gets the minimum error, 101 gets the maximum error, and text that is not a number gets only
 * the minimum error, since NaN > 100 is false.
 */
function transferErrors(values: PolicyValues): FormError[] {
  const { transferPeriodMetric: metric, transferFromHireDate, transferPeriodDetail, transferAction, transferActionCountOption } = values;
  const { transferActionPercentLimit: limit, transferActionPercentValue: percent } = values;
  // Without a period, `toTransferBody` sends null for all transfer settings, so values left in the
  // other fields must not block saving.
  if (!metric) return [];
  const [isPercent, isCount] = [transferAction === "set_percent", transferAction === "set_count"];
  // false for daily periods, for which the action is optional: without one, balances are not renewed
  const hasDay = isDaySet(transferPeriodDetail) || transferFromHireDate;
  // An empty limit means no limit. Without this check it would be converted to 0, which is below
  // 0.25, and the optional field would become required.
  const hasLimit = limit !== "" && limit !== null;
  // A missing action is an error only as an empty string. Null comes from a stored policy with a
  // period but no action, and stays valid.
  return [
    [
      "transferPeriodDetail",
      `${errorTexts}.transferPeriodDetail.required`,
      hasFixedDay(metric, transferFromHireDate) && !isDaySet(transferPeriodDetail),
    ],
    ["transferAction", `${errorTexts}.transferAction.required`, hasDay && transferAction === ""],
    ["transferActionPercentStep", `${errorTexts}.transferActionPercentStep.required`, isPercent && !values.transferActionPercentStep],
    ["transferActionPercentLimit", `${errorTexts}.transferActionPercentLimit.min`, isPercent && hasLimit && isBelow(limit, 0.25)],
    ["transferActionPercentValue", `${errorTexts}.transferActionPercentValue.min`, isPercent && isBelow(percent, 1)],
    ["transferActionPercentValue", `${errorTexts}.transferActionPercentValue.max`, isPercent && Number(percent) > 100],
    ["transferActionPercentRound", `${errorTexts}.transferActionPercentRound.required`, isPercent && !values.transferActionPercentRound],
    ["transferActionCountOption", `${errorTexts}.transferActionCountOption.required`, isCount && !transferActionCountOption],
    [
      "transferActionCountAmount",
      `${errorTexts}.transferActionCountAmount.min`,
      isCount && transferActionCountOption === "days_amount" && isBelow(values.transferActionCountAmount, 1),
    ],
    [
      "transferActionCountLimit",
      `${errorTexts}.transferActionCountLimit.min`,
      isCount && transferActionCountOption === "transfer_limit" && isBelow(values.transferActionCountLimit, 1),
    ],
  ];
}

const stepTexts = "leave.policies:components.responsibleUsersField";
/**
 * Only steps of type "particular" need users, because `toStep` sends users for no other type. The
 * indexes put an error at its own input: a missing id of the third user in the second step is
 * reported at `responsibles.1.users.2.id`.
 */
const stepErrors = ({ type, users }: StepValues, index: number): FormError[] => [
  [`responsibles.${index}.type`, `${stepTexts}.validation.type`, !type],
  [`responsibles.${index}.users`, `${stepTexts}.validation.users`, type === "particular" && !users.length],
  ...users.map(({ id }, userIndex): FormError => [
    `responsibles.${index}.users.${userIndex}.id`,
    `${errorTexts}.responsibleUsers.user`,
    !id,
  ]),
];

/** Form fields by the properties of a rule. */
const ruleFields = { name: "type", metric: "metric", value: "value" };

/**
 * The maximum must cover both granted amounts: with a maximum of 20 and a `daysAmount` of 24, the
 * error appears at `maxDaysValue`. The position of each result of `findRuleErrors` serves as the
 * index of its rule, so empty results may be dropped only while mapping, not before.
 */
export const policySchema = withFormRules<PolicyValues>(properties, (values) => {
  const { accrualPeriodMetric: metric, accrualPeriodDetail, fromHireDate, firstAccrualCondition: condition, responsibles, rules } = values;
  const isDelayed = condition === "with_delay";
  return [
    [
      "accrualPeriodDetail",
      `${errorTexts}.accrualPeriodDetail.${metric === "weekly" ? "day" : "date"}`,
      hasFixedDay(metric, fromHireDate) && !isDaySet(accrualPeriodDetail),
    ],
    ["delayPeriodMetric", `${errorTexts}.delayPeriodMetric.required`, isDelayed && !values.delayPeriodMetric],
    ["delayRange", `${errorTexts}.delayRange.required`, isDelayed && !values.delayRange],
    ["maxDaysValue", `${errorTexts}.maxDaysValue.min`, isBelow(values.maxDaysValue, 1)],
    [
      "maxDaysValue",
      `${errorTexts}.maxDaysValue.accrual`,
      [values.daysAmount, values.firstAccrualAmount].some((days) => isBelow(values.maxDaysValue, Number(days))),
    ],
    ...transferErrors(values),
    ["responsibles", `${stepTexts}.alert.error`, !responsibles.length],
    ...responsibles.flatMap(stepErrors),
    ...findRuleErrors(rules.map(({ type, ...rule }) => ({ name: type, ...rule }))).flatMap((error, index): FormError[] =>
      error ? [[`rules.${index}.${ruleFields[error.property]}`, `${errorTexts}.rules.${error.message}`, true]] : [],
    ),
  ];
});
