/*
 * Edits a group of custom fields in the shared dictionary form. `fieldsOf` turns a loaded group
 * into form rows, `groupSchema` checks them, and `toBody` turns them back into a request.
 */
import { useTranslation } from "react-i18next";
import { fieldEntities } from "#common/records/field.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { WhenLoaded } from "#kit/form/FormFrame.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FormGroupField } from "./FormGroupField.tsx";
import { fieldsOf, groupSchema, toBody } from "./rules.ts";
import type { FieldGroupWithFields } from "./store.ts";

/** Selects whether employees or candidates get the fields. Only shown for a new group, since people may already have values later. */
function EntityField() {
  const { t } = useTranslation("fields");
  const options = fieldEntities.map((value) => ({ value, label: t(`fields:constants.entity.${value}`) }));
  return <InputSelectField name="entity" required markDirty label={t("fields:components.form.fieldLabel.entity")} options={options} />;
}

/**
 * Has the shape of the rows that `fieldsOf` returns, but without ids.
 */
const draftFields = { fields: { row: { name: "", type: "", options: [{ label: "" }] } } };

export function FieldGroupsForm(props: RecordFormProps<FieldGroupWithFields>) {
  const rows = {
    empty: { fields: [] },
    // A copy gets rows without ids, so its fields and options are not taken for those of the
    // original group.
    of: (item: FieldGroupWithFields) => ({ fields: fieldsOf(item, { isCopy: props.mode === "copy" }) }),
  };
  // `toBody` numbers the rows by position, so three fields are sent with the `ordering` 3, 2 and
  // 1.
  return (
    <DictionaryForm
      {...props}
      schema={groupSchema}
      rows={rows}
      toBody={toBody}
      draftFields={draftFields}
      cards={
        <WhenLoaded>
          <FormGroupField markDirty />
        </WhenLoaded>
      }
    >
      {props.mode === "create" && <EntityField />}
    </DictionaryForm>
  );
}
