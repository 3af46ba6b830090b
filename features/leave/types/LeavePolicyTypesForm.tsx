/*
 * Extends the general dictionary form with a required icon choice for leave types, passing the
 * record form's props through unchanged.
 */
import { useTranslation } from "react-i18next";
import { leaveIconNames, type LeavePolicyType } from "#common/records/leavePolicy.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { LeaveTypeIcon } from "../LeaveType.tsx";

export function LeavePolicyTypesForm(props: RecordFormProps<LeavePolicyType>) {
  const { t } = useTranslation("leave");
  // Built during render because labels depend on the current language. The prefix before the colon
  // overrides the hook's `leave` namespace.
  const options = leaveIconNames.map((value) => ({
    value,
    label: t(`leave.types:icons.${value}`),
    icon: <LeaveTypeIcon icon={value} />,
  }));
  return (
    <DictionaryForm {...props}>
      <InputSelectField name="icon" required markDirty label={t("leave.types:components.form.fieldLabel.icon")} options={options} />
    </DictionaryForm>
  );
}
