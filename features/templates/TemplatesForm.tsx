/*
 * Renders the fields of a template for both creating and editing. The caller's props go on to
 * DictionaryForm, and the mode decides whether the status can be edited or is dropped from the
 * values.
 */
import { useTranslation } from "react-i18next";
import { templateStatuses, type Template } from "#common/records/template.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { TemplateTextField } from "./TemplateTextField.tsx";

/** Removes the status from the values, so that a new template is active even if an archived one was copied. */
const withoutStatus = ({ status: _status, ...values }: Record<string, unknown>) => values;

function StatusField() {
  const { t } = useTranslation("templates");
  // Each status needs a text under constants.status in every language file, since the key is built
  // from the value.
  const options = templateStatuses.map((value) => ({ value, label: t(`templates:constants.status.${value}`) }));
  return <InputSelectField name="status" markDirty label={t("templates:components.form.fieldLabel.status")} options={options} />;
}

export function TemplatesForm(props: RecordFormProps<Template>) {
  // In any other mode, copied values such as { status: "archived", note: "x" } are reduced to {
  // note: "x" }.
  const isEdit = props.mode === "edit";
  return (
    <DictionaryForm {...props} alwaysSent="all" toBody={isEdit ? undefined : withoutStatus}>
      {isEdit && <StatusField />}
      <div className="md:col-span-full">
        <TemplateTextField />
      </div>
    </DictionaryForm>
  );
}
