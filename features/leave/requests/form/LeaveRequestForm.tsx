/*
 * Collects a leave request, checks it against the selected policy and sends it. Watched fields
 * lead to the employee's balances, from there to the policy's rules, and then to date limits, a
 * day count and a preview. `send` submits the values and, on failure, remembers the broken rules
 * together with a key of the entered employee, policy and dates. While that key still matches, the
 * rules stay visible and the next submission is marked as knowingly breaking them. Changing the
 * employee or policy runs `applyPolicyRules`, which resets the partial request and moves dates
 * that are too early.
 */
import { useMemo, useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation, type Location } from "react-router";
import { addPeriod, ruleOf } from "#common/leaveRequests.ts";
import type { LeavePolicy, LeavePolicyRuleKey, LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import { textLanguage } from "#core/i18n/languages.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useAuth, useCan } from "#core/session/useAuth.ts";
import { UsersSingleSelectField, useToday } from "#features/users/public.ts";
import { FormCard, FormFrame } from "#kit/form/FormFrame.tsx";
import { formatDay, toDay } from "#kit/form/day.ts";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useRecordForm, type RecordForm } from "#kit/form/useRecordForm.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useCompanyToday } from "#features/settings/public.ts";
import type { LeaveRequestEntry } from "../../store.ts";
import { PartFields, PeriodFields, type Limits } from "./PeriodFields.tsx";
import { PolicyField } from "./PolicyField.tsx";
import { BrokenRules, NoPolicy, Preview } from "./Preview.tsx";
import { useEmployeeLeave } from "./useEmployeeLeave.ts";
import {
  brokenRulesOf,
  draftFields,
  toVisibleFields,
  daysOf,
  emptyValues,
  availableParts,
  schemaWith,
  toBody,
  type Values,
} from "./values.ts";

const texts = "leave.requests:components.form";
/** Fields on which the limits, the preview and the broken rules depend. */
const watchedFields = ["userId", "leavePolicyId", "isPartial", "startDate", "endDate", "timeOffDate"] as const;
/**
 * `setValue` by default neither marks a field as changed nor validates it, so changes made by code
 * must ask for both.
 */
const changeOptions = { shouldDirty: true, shouldValidate: true } as const;

/** Returns a function that names a draft after its employee, policy and dates. */
function useDraftName() {
  const { t, i18n } = useTranslation("leave");
  const findPolicy = useRecordLookup<LeavePolicy>("leavePolicy");
  const findPerson = useRecordLookup<{ name: string }>("user");
  const dateFormat = textLanguage(i18n.language) === "uk" ? "dd.MM.yyyy" : "yyyy-MM-dd";
  return ({ userId, leavePolicyId, isPartial, timeOffDate, ...period }: Values) => {
    // A partial request has one day, which serves as both start and end, so its name shows the
    // same date twice.
    const [startDate, endDate] = isPartial ? [timeOffDate, timeOffDate] : [period.startDate, period.endDate];
    const dates = startDate && endDate && `${formatDay(startDate, dateFormat)} - ${formatDay(endDate, dateFormat)}`;
    // Missing parts are left out: with only a policy known, the draft is named after the policy
    // alone. The fallback text is used when nothing is known.
    return [findPerson(userId)?.name, findPolicy(leavePolicyId)?.name, dates].filter(Boolean).join(" ") || t(`${texts}.draft.noData`);
  };
}

/**
 * Returns a function that reads the earliest and latest date of a request from a policy's rules, which do not apply to users who can request
 * leave for others.
 */
function useDateLimits() {
  // Limits count from the company's current day, while the form's preset dates use the user's day;
  // the two can differ around midnight.
  const companyToday = useCompanyToday();
  const isLimited = !useCan()("leaves.requests.other.write");
  return (rules: LeavePolicy["rules"] | undefined): Limits => {
    const dateOf = (name: LeavePolicyRuleKey) => {
      // Without a rule, or for a user with the permission, the result is undefined and that side
      // of the range stays open.
      const rule = isLimited ? ruleOf(rules, name) : undefined;
      return rule && addPeriod(companyToday, rule);
    };
    return { minDateTime: dateOf("minPeriodBeforeRequest"), maxDateTime: dateOf("maxPeriodBeforeRequest") };
  };
}

/** Requests leave for the user, or with permission for somebody else. */
export function LeaveRequestForm({ section, draftId, onSubmit }: RecordFormProps<LeaveRequestEntry>) {
  const { t } = useTranslation("leave");
  const { id: viewerId, can } = useAuth();
  // A page that opens the form can pass an employee's id in the navigation state. It takes
  // precedence over the user's own id in the presets below.
  const { state } = useLocation() as Location<{ itemId?: string } | null>;
  const today = useToday();
  const findPolicy = useRecordLookup<LeavePolicy>("leavePolicy");
  const limitsOf = useDateLimits();
  // The schema looks up the rules by policy id during validation, so it need not be rebuilt when
  // another policy is selected, only when the lookup changes.
  const schema = useMemo(() => schemaWith((id) => findPolicy(id)?.rules), [findPolicy]);
  // Choosing an employee needs both permissions: to request for others and to read their general
  // data. Without them the field is not rendered and the preset employee stays.
  const canSelectPerson = can("leaves.requests.other.write") && can("users.information.general.other.read");

  /** The rules that the last rejected request broke. They disappear when the user changes the employee, policy or dates (`requestKey`). */
  const [rejection, setRejection] = useState<{ requestKey: string; rules: LeavePolicyRuleSetting[] }>();
  /** Number of attempts to send a period without any working day. */
  const [emptyAttempts, setEmptyAttempts] = useState({ requestKey: "", count: 0 });

  const form: RecordForm<Values> = useRecordForm<LeaveRequestEntry, Values>({
    mode: "create",
    type: section.draftType,
    draftId,
    empty: emptyValues,
    presets: { userId: state?.itemId ?? viewerId ?? "", startDate: today, endDate: today, timeOffDate: today },
    // This form only creates requests, so its values come from `empty`, the presets or a draft and
    // not from a record.
    toValues: () => ({}),
    schema,
    nameOf: useDraftName(),
    draftFields,
    onSubmit: send,
  });
  const { methods } = form;
  const { setValue, getValues, clearErrors } = methods;
  const [userId, leavePolicyId, isPartial, startDate, endDate, timeOffDate] = useWatch({ control: methods.control, name: watchedFields });
  const employeeLeave = useEmployeeLeave(userId);
  const { work } = employeeLeave;
  // Stays undefined while the balances load or if the employee has no such policy. Rules, limits
  // and the preview are then absent too.
  const balance = employeeLeave.balances.find(({ policyId }) => policyId === leavePolicyId);
  const rules = balance?.policy?.rules;
  const limits = limitsOf(rules);
  const days = daysOf({ startDate, endDate }, work);
  /** Identifies the entered employee, policy and dates. */
  const requestKey = [userId, leavePolicyId, ...(isPartial ? [timeOffDate] : [startDate, endDate]).map(toDay)].join();
  // The rejection is compared and not deleted, so returning to the rejected dates shows its rules
  // again. The note is not part of the key and can be edited without hiding them.
  const brokenRules = rejection?.requestKey === requestKey ? rejection.rules : [];

  async function send(): Promise<unknown> {
    // Applies only once the balance is known and the count is exactly 0; an undefined count does
    // not stop the submission. Partial requests are not counted in days.
    const hasNoLeaveDay = !isPartial && balance && days === 0;
    if (hasNoLeaveDay) {
      // Nothing is sent. The stored key ties the count to this period, so `Preview` gets 0
      // attempts as soon as the entry changes.
      setEmptyAttempts(({ count }) => ({ requestKey, count: count + 1 }));
      return undefined;
    }
    // The first attempt sends `hasRuleViolations` as false. If it is rejected with two rules,
    // `brokenRules` has length 2 and a second attempt with the same key sends true. Changing a
    // date first empties the list, so the flag is false again.
    try {
      // if the form already shows broken rules, the user wants to request the leave despite them
      return await onSubmit({ ...toBody(getValues()), hasRuleViolations: brokenRules.length > 0 });
    } catch (failure) {
      // Uses the key captured when `send` was created, so edits made while the request runs do not
      // inherit its broken rules.
      setRejection({ requestKey, rules: brokenRulesOf(failure) });
      // Thrown again so that the caller learns of the failure. `toVisibleFields` needs `isPartial`
      // because the two modes show different date fields.
      throw toVisibleFields(failure, isPartial);
    }
  }

  /** Adjusts the form to the rules of a newly selected policy. */
  function applyPolicyRules() {
    // the policy may not require a note
    clearErrors("note");
    // The new policy may not allow partial requests, and its switch would then be hidden while
    // still on. The chosen part is cleared along with it.
    setValue("isPartial", false, changeOptions);
    setValue("value", "");
    // Reads the policy from the form, since `rules` and `limits` still belong to the last render.
    // If the earliest day is 2027-03-08, dates on 2027-03-01 move to the 8th, while one on the
    // 10th stays. A missing date counts as "" and is filled in. Without a limit nothing moves.
    const earliest = limitsOf(findPolicy(getValues("leavePolicyId"))?.rules).minDateTime;
    // the end is moved first, or it would briefly be before the start
    for (const name of ["endDate", "startDate", "timeOffDate"] as const)
      if (earliest && (toDay(getValues(name)) ?? "") < earliest) setValue(name, earliest, changeOptions);
  }

  // Affects only the button's label: it offers to create the request anyway once broken rules are
  // shown. Otherwise the label is undefined.
  const canForce = canSelectPerson && can("leaves.requests.other.force");
  const saveLabel = canForce && brokenRules.length > 0 ? t(`${texts}.buttonLabel.createAnyway`) : undefined;
  return (
    <FormFrame form={form} url={section.url} saveLabel={saveLabel}>
      <FormCard>
        <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-2">
          {canSelectPerson && (
            <UsersSingleSelectField
              name="userId"
              required
              markDirty
              onChange={() => {
                // Must come before `applyPolicyRules`, which reads this field; otherwise the
                // former employee's policy would still set the dates.
                setValue("leavePolicyId", "");
                applyPolicyRules();
              }}
            />
          )}
          <div className={canSelectPerson ? "" : "md:col-span-full"}>
            <PolicyField employeeLeave={employeeLeave} onChange={applyPolicyRules} />
          </div>
          {ruleOf(rules, "allowPartialRequest") && (
            <div className="md:col-span-full">
              <SwitchField
                name="isPartial"
                label={t(`${texts}.fieldLabel.partialRequest`)}
                onChange={(_, isOn, commit) => {
                  // Stores the switch first, because setting `value` on the next line triggers
                  // validation.
                  commit();
                  // Switching on selects the first part available on the chosen day, as text like
                  // the options of the field. With no available part, or when switching off,
                  // `value` becomes "".
                  setValue("value", isOn ? String(availableParts(rules, getValues("timeOffDate"), work)[0] ?? "") : "", changeOptions);
                }}
              />
            </div>
          )}
          {isPartial ? <PartFields {...{ rules, work, limits }} /> : <PeriodFields {...limits} />}
        </div>
      </FormCard>
      {userId && employeeLeave.status === "success" && !employeeLeave.balances.length && <NoPolicy />}
      {balance && !isPartial && days !== undefined && (
        <Preview
          {...{ balance, days }}
          isOwn={userId === viewerId}
          emptyAttempts={emptyAttempts.requestKey === requestKey ? emptyAttempts.count : 0}
        />
      )}
      <BrokenRules rules={brokenRules} />
      <FormCard title={t(`${texts}.sectionTitle.note`)} required={!!ruleOf(rules, "noteRequired")}>
        <TextEditor fieldName="note" markDirty aria-label={t(`${texts}.sectionTitle.note`)} />
      </FormCard>
    </FormFrame>
  );
}
