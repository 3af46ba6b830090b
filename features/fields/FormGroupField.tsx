/*
 * Edits the list of fields in a group's form. A new row starts without a type, so its card first
 * offers only the choice of one; after that it shows the name and, except for text fields, the
 * options. The list watches the types for its titles and its add button, while each editor watches
 * the type of its own row.
 */
import { memo } from "react";
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useFieldErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { FormGroupFieldOptions } from "./FormGroupFieldOptions.tsx";

const texts = "fields:components.formGroupField";

type Props = { markDirty?: boolean };

/**
 * Has only simple props, so `memo` skips an editor when the list renders again with the same
 * index.
 */
const FieldEditor = memo(function FieldEditor({ index, markDirty }: Props & { index: number }) {
  const { t } = useTranslation("fields");
  const path = `fields.${index}`;
  // Watches only this row's type: selecting one replaces the type select with the other inputs.
  const type: string = useWatch({ name: `${path}.type` });
  // the type is selected first and cannot be changed later, since people's values depend on it
  if (!type) return <TypeSelectField name={`${path}.type`} alert={t("fields:components.forms.validation.field.type.required")} />;
  return (
    <>
      <InputTextField name={`${path}.name`} required markDirty={markDirty} label={t(`${texts}.fieldLabel.name`)} />
      {type !== "text" && <FormGroupFieldOptions rootIndex={index} markDirty={markDirty} />}
    </>
  );
});

/** Edits the fields of a group, each in a card. */
export function FormGroupField({ markDirty = false }: Props) {
  const { t } = useTranslation("fields");
  // The empty type of a new row is what makes the editor ask for it and what disables the add
  // button.
  const list = useEditorList("fields", { name: "", type: "", options: [] });
  // Returns just the types, so typing a name does not render the whole list again.
  const types: string[] = useWatch({ name: "fields", compute: (rows: { type: string }[] = []) => rows.map(({ type }) => type) });
  const { errors } = useFormState({ name: "fields" });
  // Errors inside of existing rows also appear in `errors.fields`, so the length tells an empty
  // list from an invalid row.
  const isMissing = !list.fields.length && !!errors.fields;
  // if there are fields, each scrolls to its own error
  const isScrollDisabled = !isMissing;
  const scrollRef = useFieldErrorScroll<HTMLDivElement>("fields", isScrollDisabled);
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        showAlert={!list.fields.length}
        alertColor={isMissing ? "error" : "info"}
        alert={t(`${texts}.alert.${isMissing ? "error" : "default"}`)}
        title={(_, index) => `${index + 1}. ${t(`${texts}.title.${types[index] || "default"}`)}`}
        addButtonText={t(`${texts}.buttons.addField`)}
        // only one field at a time can be without a type
        addButtonDisabled={types.includes("")}
        content={(_, index, isClone) => (
          <CloneFormWrapper isClone={isClone}>
            <FieldEditor index={index} markDirty={markDirty} />
          </CloneFormWrapper>
        )}
      />
    </div>
  );
}
