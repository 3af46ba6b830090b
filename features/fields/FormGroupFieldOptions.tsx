/*
 * Edits the options of one field that offers a choice, at the path `fields.<rootIndex>.options` of
 * the group's form. The list handles adding and moving, and each row edits only its label.
 */
import { memo } from "react";
import { get, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";

type OptionProps = { name: string; position: number; isClone: boolean; markDirty: boolean };

/**
 * The props are strings, numbers and booleans, so rows that keep their position are not rendered
 * again with the list.
 */
const Option = memo(function Option({ name, position, isClone, markDirty }: OptionProps) {
  const { t } = useTranslation("fields");
  // The input has no visible label, so screen readers get one with the position, such as "Option
  // 2" for index 1.
  const label = t("fields:components.formGroupField.fieldLabel.option", { place: position });
  return (
    <CloneFormWrapper isClone={isClone}>
      <InputTextField name={`${name}.label`} markDirty={markDirty} fullWidth slotProps={{ htmlInput: { "aria-label": label } }} />
    </CloneFormWrapper>
  );
});

/** Edits and sorts the options of a field. */
export function FormGroupFieldOptions({ rootIndex, markDirty = false }: { rootIndex: number; markDirty?: boolean }) {
  const { t } = useTranslation("fields");
  const name = `fields.${rootIndex}.options`;
  const list = useEditorList(name, { label: "" });
  const { errors } = useFormState({ name });
  // The error may also belong to a label inside of the list, as `errors` is nested by path. Only
  // an empty list with an error gets the alert; invalid labels are left to their own inputs.
  const isMissing = !list.fields.length && !!get(errors, name);
  return (
    <div className="flex flex-col gap-3">
      <LineTitle>{t("fields:components.formGroupField.fieldLabel.options")}</LineTitle>
      <DynamicOptionEditField
        {...list}
        movable
        isError={isMissing}
        alert={isMissing ? t("fields:components.forms.validation.options.required") : undefined}
        content={(_, index, isClone) => <Option name={`${name}.${index}`} position={index + 1} {...{ isClone, markDirty }} />}
      />
    </div>
  );
}
