import { lazy } from "valibot";
import { countLeaveDays } from "#common/leaveDays.ts";
import { partialChoices, ruleOf } from "#common/leaveRequests.ts";
import { leavePolicyRuleKeys, type LeavePolicy, type LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { firstError } from "#core/requests/action.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { Work } from "../requests.ts";

export type Values = {
  userId: string;
  leavePolicyId: string;
  isPartial: boolean;
  startDate: DateValue;
  endDate: DateValue;
  /** The single day of which only a part is asked for, and how much. */
  timeOffDate: DateValue;
  value: string;
  note: string;
};

export const emptyValues: Values = {
  userId: "",
  leavePolicyId: "",
  isPartial: false,
  startDate: null,
  endDate: null,
  timeOffDate: null,
  value: "",
  note: "",
};

type Rules = LeavePolicy["rules"] | undefined;

/** How the hours or the parts of a day are called that a policy lets people ask for. */
export const partName = (rules: Rules) => (ruleOf(rules, "allowPartialRequest")?.metric === "hoursNumber" ? "hoursNumber" : "dayPart");

export function offeredParts(rules: Rules, date: DateValue, work: Work | undefined): number[] {
  const [rule, from] = [ruleOf(rules, "allowPartialRequest"), toDay(date)];
  return rule && from && work ? partialChoices(rule, { from, ...work }) : [];
}

/** How many days the chosen ones take; nothing as long as that cannot be told. */
export function daysOf({ startDate, endDate }: Pick<Values, "startDate" | "endDate">, work: Work | undefined): number | undefined {
  const [from, to] = [toDay(startDate), toDay(endDate)];
  return from && to && from <= to && work ? countLeaveDays({ from, to, ...work }) : undefined;
}

/** What is sent. */
export function toBody({ userId, leavePolicyId, isPartial, startDate, endDate, timeOffDate, value, note }: Values) {
  const days = isPartial ? [timeOffDate, timeOffDate] : [startDate, endDate];
  const [from, to] = days.map(toDay);
  return { userId, leavePolicyId, startDate: from, endDate: to, value: isPartial ? Number(value) : null, note: note?.trim() ?? "" };
}

const { note, startDate, endDate } = leaveRequest.fields;
const feature = "leave.requests";
const [wholeDays, partOfDay] = [
  recordSchema({ fields: { note, startDate, endDate } }, feature),
  recordSchema({ fields: { note, timeOffDate: startDate } }, feature),
];

/** What the form refuses by itself, of the days that it shows. Whether a note is needed, the chosen policy says. */
export function schemaWith(rulesOf: (policyId: string) => Rules) {
  const faultsOf = (values: Values): FormError[] => {
    const { userId, leavePolicyId, isPartial } = values;
    const rules = rulesOf(leavePolicyId);
    const [from, to] = [toDay(values.startDate), toDay(values.endDate)];
    const isReversed = !isPartial && from && to && to < from;
    const text = (name: string) => `leave.requests:components.forms.validation.${name}`;
    return [
      ["userId", text("userId.required"), !userId],
      ["leavePolicyId", text("leavePolicyId.required"), !leavePolicyId],
      ["startDate", text("startDate.mustBeLess"), isReversed],
      ["endDate", text("endDate.mustBeGreater"), isReversed],
      ["value", text(`${partName(rules)}.required`), isPartial && !values.value],
      ["note", text("note.required"), ruleOf(rules, "noteRequired") && !values.note?.trim()],
    ];
  };
  const [whole, part] = [withFormRules<Values>(wholeDays, faultsOf), withFormRules<Values>(partOfDay, faultsOf)];
  return lazy((values) => ((values as Values).isPartial ? part : whole));
}

const isRule = (entry: unknown): entry is LeavePolicyRuleSetting =>
  typeof entry === "object" && entry !== null && leavePolicyRuleKeys.includes((entry as LeavePolicyRuleSetting).name);

/** A refusal by the fields that the form shows: a part of a day has one for that day. */
export function onShownFields(failure: unknown, isPartial: boolean): unknown {
  const refusal = firstError(failure);
  const { startDate, endDate, ...fields } = refusal?.fields ?? {};
  const day = startDate ?? endDate;
  return isPartial && day ? [{ ...refusal, fields: { ...fields, timeOffDate: day } }] : failure;
}

/** The rules that a refused request breaks; a refusal may also name fields. */
export const brokenRulesOf = (failure: unknown): LeavePolicyRuleSetting[] =>
  Object.values(firstError(failure)?.fields ?? {}).filter(isRule);
