/*
 * Adds the head and the parent department to the shared dictionary form. When an existing
 * department is edited, its own id is excluded from the parent field, so that it cannot become its
 * own parent.
 */
import { useTranslation } from "react-i18next";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { DepartmentsSingleSelectField } from "./pickers.tsx";
import type { DepartmentEntry } from "./store.ts";

/**
 * The keys must match the `name` of the fields below, so a renamed field has to be changed in both
 * places.
 */
const draftFields = { headUserId: "headUser", parentId: "parent" };

export function DepartmentsForm(props: RecordFormProps<DepartmentEntry>) {
  const { mode, item } = props;
  const { t } = useTranslation("departments");
  return (
    <DictionaryForm {...props} draftFields={draftFields}>
      <UsersSingleSelectField name="headUserId" markDirty label={t("departments:components.form.fieldLabel.headUser")} />
      <DepartmentsSingleSelectField
        name="parentId"
        markDirty
        label={t("departments:components.form.fieldLabel.parent")}
        exclude={mode === "edit" && item ? [item.id] : undefined}
      />
    </DictionaryForm>
  );
}
