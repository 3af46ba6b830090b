/*
 * Edits one step of the vacancy's form: a switch and an editor for its description, and a switch
 * and a list for its automations. The form holds the values under `steps.<index>`, while the
 * step's record supplies the defaults that are displayed or copied. Turning a switch on fills the
 * own value from the step, and turning it off empties that value again. For automations, this asks
 * for confirmation first if edits would be lost.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { isSame } from "#core/lib/same.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { automationsOf } from "#features/automations/public.ts";
import type { StepEntry } from "#features/steps/public.ts";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { StepAutomations } from "./StepAutomations.tsx";
import { stepJoins } from "./values.ts";

const texts = "vacancies:components.stepsField";

/** Edits a step of the vacancy, whose description and automations can differ from those of the step itself. */
export const StepEditor = memo(function StepEditor({ index }: { index: number }) {
  // `memo` skips renders caused by the parent while `index` is the same. Changes of the form or
  // the record still arrive through the hooks below.
  const { t } = useTranslation("vacancies");
  const { setValue, getValues } = useFormContext();
  const { confirm } = useModalManager();
  // Builds a field name from the position in the list: for index 2, `path("stepId")` is
  // "steps.2.stepId".
  const path = (property: string) => `steps.${index}.${property}`;
  const [stepId, hasCustomDescription, hasCustomAutomations] = useWatch({
    name: [path("stepId"), path("customDescription"), path("customAutomation")],
  });
  // The joins include relations such as the template and survey of an automation.
  const step = useRecord<StepEntry>("step", stepId, stepJoins);
  const setField = (property: string, value: unknown) => setValue(path(property), value, { shouldDirty: true, shouldValidate: true });

  // Sets the automations that suit the new switch position and calls `commit` last. If the user
  // does not confirm the dialog, neither happens.
  function switchAutomations(isOn: boolean, commit: () => void) {
    const stepAutomations = automationsOf(step?.automations);
    function apply() {
      // Switching on starts with the step's automations as form values, so the user edits a copy
      // of the defaults and not an empty list.
      setField("automations", isOn ? stepAutomations : []);
      commit();
    }
    // Only switching off can lose something. If the own automations still equal those of the step,
    // they are removed without a question; if one was changed, added or deleted, the dialog opens.
    const losesChanges = !isOn && !isSame(getValues(path("automations")), stepAutomations);
    if (!losesChanges) return apply();
    confirm({
      title: t(`${texts}.confirm.title`),
      message: <p className="whitespace-pre-line">{t(`${texts}.confirm.message`)}</p>,
      onConfirm: apply,
    });
  }
  return (
    <div className="flex flex-col gap-4">
      <SwitchField
        name={path("customDescription")}
        label={t(`${texts}.fieldLabel.customDescription`)}
        markDirty
        onChange={(_, isOn, commit) => {
          // the vacancy's own description starts as a copy of the step's
          setField("description", isOn ? (step?.note ?? "") : "");
          commit();
        }}
      />
      {hasCustomDescription ? (
        <TextEditor fieldName={path("description")} title={t(`${texts}.divider.description`)} markDirty />
      ) : (
        step?.note && <MarkdownViewer text={step.note} className="text-muted" />
      )}
      <SwitchField
        name={path("customAutomation")}
        label={t(`${texts}.fieldLabel.customAutomation`)}
        markDirty
        onChange={(_, isOn, commit) => switchAutomations(isOn, commit)}
      />
      <StepAutomations name={path("automations")} isCustomized={hasCustomAutomations} stepAutomations={step?.automations} />
    </div>
  );
});
