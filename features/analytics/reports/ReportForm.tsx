import { useTranslation } from "react-i18next";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import type { ReportEntry } from "../store.ts";

const texts = "analytics.reports:components.form";

/** Orders figures. */
export function ReportForm(props: RecordFormProps<ReportEntry>) {
  const { t } = useTranslation("analytics.reports");
  return (
    <RecordForm {...props}>
      <FormCard title={t(`${texts}.sectionTitle.mainInformation`)}>
        <InputTextField name="name" required markDirty label={t(`${texts}.fieldLabel.name`)} />
      </FormCard>
    </RecordForm>
  );
}
