/*
 * Edits a tag by adding two fields to the shared dictionary form: the types of records it is
 * offered for, and its colour.
 */
import { useTranslation } from "react-i18next";
import type { Tag } from "#common/records/tag.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { ColorSelectField } from "#kit/form/ColorSelectField.tsx";
import { TagsApplicationSelectField } from "./TagsApplicationSelectField.tsx";

/**
 * Kept outside the component, so that the form receives the same array on each render.
 */
const alwaysSent = ["applications"];

export function TagsForm(props: RecordFormProps<Tag>) {
  const { t } = useTranslation("tags");
  return (
    <DictionaryForm {...props} alwaysSent={alwaysSent}>
      <TagsApplicationSelectField />
      <ColorSelectField name="color" markDirty label={t("tags:components.form.fieldLabel.colorIndicator")} />
    </DictionaryForm>
  );
}
