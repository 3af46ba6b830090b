import { memo } from "react";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useIsWrong } from "#kit/form/useFieldState.ts";

type OptionProps = { name: string; place: number; isClone: boolean };

const Option = memo(function Option({ name, place, isClone }: OptionProps) {
  const { t } = useTranslation("processes");
  const label = t("processes:components.form.treads.checklist.inputField.label.option", { place });
  return (
    <CloneFormWrapper isClone={isClone}>
      <InputTextField name={name} markDirty slotProps={{ htmlInput: { "aria-label": label } }} />
    </CloneFormWrapper>
  );
});

/** What there is to tick. */
export function ProcessesFormChecklistOptions({ name }: { name: string }) {
  const { t } = useTranslation("processes");
  const list = useEditorList(name, { text: "" });
  const isMissing = useIsWrong(name) && !list.fields.length;
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={isMissing}
      alert={isMissing ? t("processes:components.form.validation.options.min") : undefined}
      content={(_, index, isClone) => <Option name={`${name}.${index}.text`} place={index + 1} isClone={isClone} />}
    />
  );
}
