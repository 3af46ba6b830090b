/*
 * Edits the list of steps in a vacancy: boxes titled with position and step name, each with a
 * `StepEditor` inside. The form stores step ids, and the names come from the record store, so a
 * title changes when its record does. New steps come from a picker that leaves out those already
 * chosen, which keeps an id from being added twice.
 */
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Step } from "#common/records/step.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { StepsSelectButton } from "#features/steps/public.ts";
import { addButtonProps } from "#kit/editors/AddButton.tsx";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { StepEditor } from "./StepEditor.tsx";
import { stepIdsOf, stepOf } from "./values.ts";

const texts = "vacancies:components";
/**
 * Defined outside the component, so the function stays the same between renders.
 */
const content = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <StepEditor index={index} />
  </CloneFormWrapper>
);

export function StepsField() {
  const { t } = useTranslation("vacancies");
  // `append` is kept apart from the props of the box list, because the custom button calls it with
  // one row per picked id.
  const { append, ...list } = useEditorList("steps", stepOf(""));
  const ids = useWatch({ name: "steps", compute: stepIdsOf });
  const steps = useRecords<Step>("step", ids);
  // Looks up by id, since `steps` may lack records and its positions need not match those of
  // `ids`. Without a record, the title of the second box is just "2. ".
  const nameOf = (index: number) => steps.find(({ id }) => id === ids[index])?.name ?? "";
  // Only colours the alert, which is visible while the list is empty.
  const hasError = !!useFormState({ name: "steps" }).errors.steps;
  return (
    <DynamicBoxEditField
      {...list}
      content={content}
      title={(_, index) => `${index + 1}. ${nameOf(index)}`}
      defaultOpenFields={false}
      showAlert={!ids.length}
      alertColor={hasError ? "error" : "info"}
      alert={t(`${texts}.stepsField.alert`, { value: 1 })}
      customButton={() => (
        <StepsSelectButton
          multi
          disableSortButton
          exclude={ids}
          autoload={false}
          buttonProps={addButtonProps}
          onSelect={(stepIds: string[]) => append(stepIds.map(stepOf), { shouldFocus: false })}
        >
          {t(`${texts}.stepsField.button.addStep`)}
        </StepsSelectButton>
      )}
    />
  );
}
