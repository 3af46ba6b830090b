import { memo } from "react";
import { useTranslation } from "react-i18next";
import { CloneFormWrapper } from "../form/CloneFormWrapper.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { useHasError } from "../form/useFieldState.ts";
import { DynamicOptionEditField } from "./DynamicOptionEditField.tsx";
import { useEditorList } from "./useEditorList.ts";

type TextOptionsFieldProps = {
  name: string;
  /** Translation key of an option's label, which contains its number as `place`. */
  label: string;
  /** Translation key of the error for too few options. */
  errorKey: string;
  /** Property that contains the option's text. */
  property?: "text" | "label";
  /** Minimum number of options. */
  minOptions?: number;
  markDirty?: boolean;
};

type OptionProps = { name: string; label: string; isClone: boolean; markDirty: boolean };
/** Edits an option. `isClone` marks the copy that follows the pointer while the user drags the option. */
const Option = memo(function Option({ name, label, isClone, markDirty }: OptionProps) {
  return (
    <CloneFormWrapper isClone={isClone}>
      <InputTextField name={name} markDirty={markDirty} slotProps={{ htmlInput: { "aria-label": label } }} />
    </CloneFormWrapper>
  );
});

/** Editor for a list of short texts, such as options or checklist items. */
export function TextOptionsField({ name, property = "text", minOptions = 1, label, errorKey, markDirty = true }: TextOptionsFieldProps) {
  const { t } = useTranslation(label.split(":")[0]);
  const list = useEditorList(name, { [property]: "" });
  const hasTooFew = useHasError(name) && list.fields.length < minOptions;
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={hasTooFew}
      alwaysShowAlert={hasTooFew}
      alert={hasTooFew ? t(errorKey) : undefined}
      content={(_, index, isClone) => (
        <Option name={`${name}.${index}.${property}`} label={t(label, { place: index + 1 })} {...{ isClone, markDirty }} />
      )}
    />
  );
}
