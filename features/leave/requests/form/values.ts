import { lazy } from "valibot";
import { countLeaveDays } from "#common/leaveDays.ts";
import { partialDayOptions, ruleOf } from "#common/leaveRequests.ts";
import { leavePolicyRuleKeys, type LeavePolicy, type LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { firstError } from "#core/requests/action.ts";
import type { DraftFields } from "#kit/drafts/draftFields.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { Work } from "../requests.ts";

export type Values = {
  userId: string;
  leavePolicyId: string;
  isPartial: boolean;
  startDate: DateValue;
  endDate: DateValue;
  /** The day of a partial request. */
  timeOffDate: DateValue;
  /** The requested part of the day: hours or a fraction. */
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

/** Drafts contain the requested part of the day as hours or as a fraction. */
export const draftFields: DraftFields<Values> = {
  value: {
    write: (value: string) => ({ [Number(value) < 1 ? "dayPart" : "hoursNumber"]: value }),
    read: ({ value, hoursNumber = value, dayPart }: Record<string, unknown>) => (dayPart || hoursNumber) && String(dayPart || hoursNumber),
  },
};

type Rules = LeavePolicy["rules"] | undefined;

/** Returns the unit of partial requests, which is also a translation key. */
export const partUnit = (rules: Rules) => (ruleOf(rules, "allowPartialRequest")?.metric === "hoursNumber" ? "hoursNumber" : "dayPart");

/** Returns the parts of a day that can be requested. */
export function availableParts(rules: Rules, date: DateValue, work: Work | undefined): number[] {
  const [rule, from] = [ruleOf(rules, "allowPartialRequest"), toDay(date)];
  return rule && from && work ? partialDayOptions(rule, { from, ...work }) : [];
}

/** Returns the number of leave days, or undefined until it can be calculated. */
export function daysOf({ startDate, endDate }: Pick<Values, "startDate" | "endDate">, work: Work | undefined): number | undefined {
  const [from, to] = [toDay(startDate), toDay(endDate)];
  return from && to && from <= to && work ? countLeaveDays({ from, to, ...work }) : undefined;
}

/** Converts form values to a request. */
export function toBody({ userId, leavePolicyId, isPartial, startDate, endDate, timeOffDate, value, note }: Values) {
  const days = isPartial ? [timeOffDate, timeOffDate] : [startDate, endDate];
  const [from, to] = days.map(toDay);
  return { userId, leavePolicyId, startDate: from, endDate: to, value: isPartial ? Number(value) : null, note: note?.trim() ?? "" };
}

const { note, startDate, endDate } = leaveRequest.fields;
const feature = "leave.requests";
const wholeDaysFields = recordSchema({ fields: { note, startDate, endDate } }, feature);
const partOfDayFields = recordSchema({ fields: { note, timeOffDate: startDate } }, feature);

/** Validates the visible dates. The selected policy determines whether a note is required. */
export function schemaWith(rulesOf: (policyId: string) => Rules) {
  const errorsOf = (values: Values): FormError[] => {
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
      ["value", text(`${partUnit(rules)}.required`), isPartial && !values.value],
      ["note", text("note.required"), ruleOf(rules, "noteRequired") && !values.note?.trim()],
    ];
  };
  const wholeDaysSchema = withFormRules<Values>(wholeDaysFields, errorsOf);
  const partOfDaySchema = withFormRules<Values>(partOfDayFields, errorsOf);
  return lazy((values) => ((values as Values).isPartial ? partOfDaySchema : wholeDaysSchema));
}

const isRule = (entry: unknown): entry is LeavePolicyRuleSetting =>
  typeof entry === "object" && entry !== null && leavePolicyRuleKeys.includes((entry as LeavePolicyRuleSetting).name);

/** Converts an error to the fields that the form shows: a part of a day has its own date field. */
export function toVisibleFields(failure: unknown, isPartial: boolean): unknown {
  const error = firstError(failure);
  const { startDate, endDate, ...fields } = error?.fields ?? {};
  const day = startDate ?? endDate;
  return isPartial && day ? [{ ...error, fields: { ...fields, timeOffDate: day } }] : failure;
}

/** Returns the rules that a rejected request breaks. Ignores errors of single fields, which the response contains too. */
export const brokenRulesOf = (failure: unknown): LeavePolicyRuleSetting[] =>
  Object.values(firstError(failure)?.fields ?? {}).filter(isRule);
