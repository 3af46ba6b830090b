import { memo } from "react";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useIsWrong } from "#kit/form/useFieldState.ts";
import { newOption } from "./values.ts";

type OptionProps = { name: string; label: string; isClone: boolean };

const Option = memo(function Option({ name, label, isClone }: OptionProps) {
  return (
    <CloneFormWrapper isClone={isClone}>
      <InputTextField name={name} markDirty slotProps={{ htmlInput: { "aria-label": label } }} />
    </CloneFormWrapper>
  );
});

type InventoryTypeOptionsFieldProps = {
  name: string;
  /** With fewer options there is nothing to choose. */
  least: number;
  /** The texts that name an option by its place, and that say that there are too few. */
  label: string;
  fault: string;
};

/** What can be chosen in a block, or in a field. */
export function InventoryTypeOptionsField({ name, least, label, fault }: InventoryTypeOptionsFieldProps) {
  const { t } = useTranslation("inventory.types");
  const list = useEditorList(name, newOption);
  const isShort = useIsWrong(name) && list.fields.length < least;
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={isShort}
      alwaysShowAlert={isShort}
      alert={isShort ? t(fault) : undefined}
      content={(_, index, isClone) => <Option name={`${name}.${index}.label`} label={t(label, { place: index + 1 })} isClone={isClone} />}
    />
  );
}
