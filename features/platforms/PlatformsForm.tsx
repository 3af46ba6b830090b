import { useTranslation } from "react-i18next";
import type { Platform } from "#common/records/platform.ts";
import { ensureUrlScheme } from "#core/lib/text.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";

/** Adds a missing protocol to the URL. A cleared URL is sent as an empty text, which removes the stored one. */
const toBody = (values: Record<string, unknown>) =>
  "url" in values ? { ...values, url: ensureUrlScheme(values.url as string | null) ?? "" } : values;

export function PlatformsForm(props: RecordFormProps<Platform>) {
  const { t } = useTranslation("platforms");
  return (
    <DictionaryForm {...props} toBody={toBody}>
      <InputTextField name="url" markDirty label={t("platforms:components.form.fieldLabel.url")} className="md:col-span-2" />
    </DictionaryForm>
  );
}
