/*
 * Shows the form of an event type: the shared dictionary form, which gets its props unchanged,
 * with a select for the color as its one additional field.
 */
import { useTranslation } from "react-i18next";
import type { EventType } from "#common/records/event.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { ColorSelectField } from "#kit/form/ColorSelectField.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";

export function EventsTypesForm(props: RecordFormProps<EventType>) {
  const { t } = useTranslation("events");
  return (
    <DictionaryForm {...props}>
      <ColorSelectField name="color" markDirty label={t("events.types:components.form.fieldLabel.color")} />
    </DictionaryForm>
  );
}
