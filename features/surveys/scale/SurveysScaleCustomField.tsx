/*
 * Edits the options of a custom scale as a list of text fields that can be added, moved and
 * deleted. The list and the text fields work on the same array in the surrounding form.
 */
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { scaleSizes } from "#common/scalePayload.ts";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { newOption } from "./defaultPayloads.ts";

/**
 * Base path of the list and its inputs: the third label, at index 2, is stored under
 * `scale.payload.options.2.label`.
 */
const name = "scale.payload.options";

type OptionProps = { index: number; isClone: boolean; markDirty?: boolean };

/**
 * The props are plain values, so `memo` spares a row from rendering again when only the list
 * around it changes.
 */
const Option = memo(function Option({ index, isClone, markDirty }: OptionProps) {
  return (
    <CloneFormWrapper isClone={isClone}>
      <InputTextField
        name={`${name}.${index}.label`}
        markDirty={markDirty}
        slotProps={{ htmlInput: { "aria-label": String(index + 1) } }}
      />
    </CloneFormWrapper>
  );
});

/** Edits a scale of custom labels, best first. */
export function SurveysScaleCustomField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("surveys");
  // `append` is taken out of the list props because it has to be called with a fresh option.
  const { append, ...list } = useEditorList(name, { label: "" });
  // At exactly `min` options none can be deleted, and from `max` on none can be added.
  const { min, max } = scaleSizes.custom;
  return (
    <DynamicOptionEditField
      {...list}
      // each new option needs its own id
      onAppend={() => append(newOption())}
      movable
      deletable={list.fields.length > min}
      addButtonDisabled={list.fields.length >= max}
      alwaysShowAlert
      alert={t("surveys:components.scale.form.customField.alert.direction")}
      content={(_, index, isClone) => <Option {...{ index, isClone, markDirty }} />}
    />
  );
}
