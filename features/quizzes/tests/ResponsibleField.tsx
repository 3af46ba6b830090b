/*
 * Edits the rows of people responsible for a test, bound to the form field `responsible`.
 * `useEditorList` supplies the rows and their operations, and a row selects one user. Blank rows
 * have an empty id, which both the exclusion list and the add button take into account.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { newResponsible, type ResponsibleRow } from "./rules.ts";

const texts = "quizzes:components.quizFormFields.responsibleUsersField";
const idsIn = (rows: ResponsibleRow[] = []) => rows.map(({ responsibleUserId }) => responsibleUserId);

/** Selects a responsible employee. `isClone` marks the copy that follows the pointer while the user drags the row. */
const Responsible = memo(function Responsible({ index, isClone }: { index: number; isClone: boolean }) {
  // `filter(Boolean)` removes the empty ids of blank rows, so ["u1", ""] excludes just "u1".
  const { getValues } = useFormContext();
  return (
    <CloneFormWrapper isClone={isClone}>
      <UsersSingleSelectField
        name={`responsible.${index}.responsibleUserId`}
        label=""
        markDirty
        exclude={idsIn(getValues("responsible")).filter(Boolean)}
      />
    </CloneFormWrapper>
  );
});

/** Edits who is responsible for reviewing the results. */
export function ResponsibleField() {
  const { t } = useTranslation("quizzes");
  const list = useEditorList("responsible", newResponsible);
  // Disables the add button while a row is still blank, so blank rows do not pile up. Because
  // `compute` returns a boolean, the field rerenders when that answer flips and not on each
  // selection.
  const hasEmpty: boolean = useWatch({ name: "responsible", compute: (rows: ResponsibleRow[]) => idsIn(rows).some((id) => !id) });
  return (
    <DynamicBoxEditField
      {...list}
      showAlert={!list.fields.length}
      alert={t(`${texts}.alert`)}
      title={(_, index) => t(`${texts}.title`, { index: index + 1 })}
      addButtonText={t(`${texts}.buttons.addResponsible`)}
      addButtonDisabled={hasEmpty}
      content={(_, index, isClone) => <Responsible {...{ index, isClone }} />}
    />
  );
}
