import { useTranslation } from "react-i18next";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import type { SchemaEntry } from "../store.ts";

const texts = "analytics.schemas:components.form";

/** What reports are to count. */
export function SchemaForm(props: RecordFormProps<SchemaEntry>) {
  const { t } = useTranslation("analytics.schemas");
  return (
    <RecordForm {...props}>
      <FormCard title={t(`${texts}.sectionTitle.mainParameters`)}>
        <InputTextField name="name" required markDirty label={t(`${texts}.fieldLabel.name`)} />
      </FormCard>
    </RecordForm>
  );
}
