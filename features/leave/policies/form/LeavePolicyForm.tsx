/*
 * Builds the form that creates, edits or copies a leave policy. A stored policy is converted to
 * form values by toValues, edited by the field components through the shared form context, checked
 * against policySchema and converted back by toBody before it is submitted. The cards for the
 * period, the first accrual, the transfer, the approvers and the rules are separate components
 * that share no props but field names. Approvers and rules are rendered inside WhenLoaded, since
 * they are the data that a policy from a list can lack.
 */
import { useTranslation } from "react-i18next";
import { FormCard, FormFrame, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { LeavePolicyTypesSingleSelectField } from "../../pickers.tsx";
import type { LeavePolicyEntry } from "../../store.ts";
import { LeavePeriodFields } from "./LeavePeriodFields.tsx";
import { LeavePolicyFirstAccrualFields } from "./LeavePolicyFirstAccrualFields.tsx";
import { LeavePolicyResponsibleUsersField } from "./LeavePolicyResponsibleUsersField.tsx";
import { LeavePolicyRulesField } from "./LeavePolicyRulesField.tsx";
import { LeavePolicyTransferField } from "./LeavePolicyTransferField.tsx";
import { policySchema } from "./rules.ts";
import { draftFields, emptyPolicy, toBody, toValues, type PolicyValues } from "./values.ts";

const texts = "leave.policies:components.form";

/** Checks whether a policy was loaded with its approvers and rules, which are null on some servers if there are none. */
const isComplete = (policy: LeavePolicyEntry | null | undefined) => policy?.responsibles !== undefined && policy.rules !== undefined;

/**
 * The policy in `props` may be incomplete. Only undefined counts as not loaded: a policy whose
 * rules are null is edited at once, while one without a `rules` property is held back until a
 * complete one arrives.
 */
export function LeavePolicyForm({ section, onSubmit, ...props }: RecordFormProps<LeavePolicyEntry>) {
  const { t } = useTranslation("leave");
  // The spread comes first, so the `item` and `onSubmit` below replace those in the props.
  const form = useRecordForm<LeavePolicyEntry, PolicyValues>({
    ...props,
    // with `undefined` instead of a policy from a list, the form waits for the complete policy
    item: isComplete(props.item) ? props.item : undefined,
    type: section.draftType,
    records: section.hooks.useOperations(),
    empty: emptyPolicy,
    // Copying takes a separate path through toValues, chosen by the flag in the second argument.
    toValues: (policy) => toValues(policy, props.mode === "copy"),
    schema: policySchema,
    draftFields,
    alwaysSent: ["firstAccrualCondition"],
    // The body is built from the values and the field names that the form passes along. The base
    // version goes on unchanged to the caller's handler, and the third argument isn't needed.
    onSubmit: (values, names, _, baseVersion) => onSubmit(toBody(values, names), baseVersion),
  });
  const { getFieldState, trigger } = form.methods;
  // Shared by the three amounts of days. Zero is allowed, and the step permits hundredths, such as
  // 1.67 days.
  const daysField = { markDirty: true, InputProps: { inputProps: { min: 0, step: 0.01 } } };
  /** The maximum may be valid after a change of the other numbers. */
  function validateMaximum(_: unknown, commit: () => void) {
    // The new number has to be in the form before the validation below, which would otherwise
    // check the maximum against the previous one.
    commit();
    // Validates again only if the maximum already has an error. A maximum without one isn't marked
    // as wrong while the user is still typing in another field.
    if (getFieldState("maxDaysValue").error) void trigger("maxDaysValue");
  }
  return (
    <FormFrame form={form} url={section.url}>
      <FormCard title={t(`${texts}.sectionTitle.mainInfo`)}>
        <div className="grid gap-5 md:grid-cols-2">
          <InputTextField name="name" required markDirty label={t(`${texts}.fieldLabel.name`)} />
          <LeavePolicyTypesSingleSelectField name="policyTypeId" required markDirty />
        </div>
      </FormCard>
      <FormCard title={t(`${texts}.sectionTitle.accruals`)}>
        <LeavePeriodFields prefix="accrual" />
        <LeavePolicyFirstAccrualFields />
        <div className="grid gap-5 md:grid-cols-3">
          {["daysAmount", "firstAccrualAmount", "maxDaysValue"].map((name) => (
            <InputNumberField key={name} {...daysField} name={name} label={t(`${texts}.fieldLabel.${name}`)} onChange={validateMaximum} />
          ))}
        </div>
      </FormCard>
      <LeavePolicyTransferField />
      <WhenLoaded>
        <LeavePolicyResponsibleUsersField />
        <LeavePolicyRulesField />
      </WhenLoaded>
      <FormCard title={t(`${texts}.sectionTitle.description`)}>
        <TextEditor fieldName="description" markDirty aria-label={t(`${texts}.sectionTitle.description`)} />
      </FormCard>
    </FormFrame>
  );
}
