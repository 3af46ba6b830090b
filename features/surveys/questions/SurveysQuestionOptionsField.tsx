import { memo } from "react";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useIsWrong } from "#kit/form/useFieldState.ts";

type OptionProps = { name: string; place: number; isClone: boolean; markDirty: boolean };

const Option = memo(function Option({ name, place, isClone, markDirty }: OptionProps) {
  const { t } = useTranslation("surveys");
  const label = t("surveys:components.formQuestionsField.titles.answer", { place });
  return (
    <CloneFormWrapper isClone={isClone}>
      <InputTextField name={name} markDirty={markDirty} slotProps={{ htmlInput: { "aria-label": label } }} />
    </CloneFormWrapper>
  );
});

/** The answers among which a question lets choose. */
export function SurveysQuestionOptionsField({ rootIndex, markDirty = false }: { rootIndex: number; markDirty?: boolean }) {
  const { t } = useTranslation("surveys");
  const name = `fields.${rootIndex}.options`;
  const list = useEditorList(name, { text: "" });
  const isMissing = useIsWrong(name) && !list.fields.length;
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={isMissing}
      alert={isMissing ? t("surveys:components.forms.validation.fields.options.min") : undefined}
      content={(_, index, isClone) => <Option name={`${name}.${index}.text`} place={index + 1} {...{ isClone, markDirty }} />}
    />
  );
}
