import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useEffect, useMemo, useState } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Candidate } from "#common/records/candidate.ts";
import type { HiringState } from "#common/records/candidateHiring.ts";
import type { Step } from "#common/records/step.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useRecord } from "#core/records/useRecords.ts";
import type { AutomationAnswer } from "#features/automations/public.ts";
import { StepsSingleSelectField } from "#features/steps/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { useHiring, type StepChange } from "../../hirings.ts";
import { finalStepsOf, currentStepOf, hiringStateOf, stepsOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { AutomationParamsField } from "../fields/AutomationParamsField.tsx";
import { automationParamsFor } from "../fields/automationParams.ts";
import { possibleResults, finishChanges, type CurrentStep } from "./finish.ts";

type FormValues = Parameters<typeof finishChanges>[0] & { automationParams: AutomationAnswer[] };
/** Values for the request; the final step comes first. */
type FinishValues = { steps: StepChange[]; from: HiringState | undefined; automationParams?: AutomationAnswer[] };

export type FinishHiringProps = {
  hiring: HiringEntry;
  /** The current step, if the hiring does not include it. */
  currentStep?: CurrentStep;
  /** The final step; if omitted, the user selects it. */
  finalStep?: Pick<Step, "id" | "name">;
  /** Whether a card was dropped on the final step. The board then asks about automations itself. */
  isDropped?: boolean;
  /** Saves the values. The dialog stays open until this resolves with true. */
  send: (values: FinishValues) => Promise<boolean>;
};

const texts = "candidates:modals.finishHiring";
const requiredTexts = "candidates:modals.archive.validation.required";

/** Returns the step that the user finishes. `sentStep` is set while the form is being sent. */
function useCurrentStep({ hiring, currentStep: initialStep, isDropped }: FinishHiringProps, sentStep: CurrentStep | undefined) {
  const latestHiring = useHiring(hiring.id);
  // The response with the final step arrives before the dialog closes.
  if (sentStep) return sentStep;
  // The step from which the card was dragged stays selected.
  if (isDropped) return initialStep ?? currentStepOf(hiring);
  // A colleague may move the candidate while the dialog is open.
  return (latestHiring && currentStepOf(latestHiring)) ?? currentStepOf(hiring) ?? initialStep;
}

/** Finishes a hiring: selects the final step and the result of the current one. */
export function FinishHiringForm(props: FinishHiringProps) {
  const { hiring, finalStep, isDropped, send } = props;
  const { t } = useTranslation("candidates");
  const [sentStep, setSentStep] = useState<CurrentStep>();
  const currentStep = useCurrentStep(props, sentStep);
  const person = useRecord<Candidate>("candidate", hiring.candidateId) ?? { id: hiring.candidateId };
  // the hiring of a card on the board lacks the details of automations
  const completeHiring = useHiring(hiring.id) ?? hiring;
  const results = possibleResults(hiring, currentStep);
  const schema = useMemo(
    () =>
      v.looseObject({
        stepId: v.pipe(v.string(), v.nonEmpty(`${requiredTexts}.step`)),
        status: results.length ? v.pipe(v.string(), v.nonEmpty(`${requiredTexts}.status`)) : v.string(),
      }),
    [results.length],
  );
  const methods = useForm<FormValues>({
    mode: "onChange",
    defaultValues: { stepId: finalStep?.id ?? "", status: "", note: "", automationParams: [] },
    resolver: formResolver(schema) as never,
  });
  useDialogForm(methods, async ({ automationParams, ...values }) => {
    setSentStep(currentStep);
    const isSent = await send({
      steps: finishChanges(values, currentStep),
      from: hiringStateOf(hiring, currentStep),
      ...(automationParams.length > 0 && { automationParams }),
    });
    if (!isSent) setSentStep(undefined);
    return isSent;
  });
  const stepId = useWatch({ control: methods.control, name: "stepId" });
  const currentId = currentStep?.step?.id;
  // a result that was selected for one step does not apply to the next
  useEffect(() => methods.setValue("status", ""), [currentId, methods]);

  useEffectOn(() => {
    const selectedStep = stepsOf(completeHiring).find(({ step }) => step.id === stepId);
    methods.setValue("automationParams", isDropped ? [] : automationParamsFor(selectedStep?.vacancyStep, person));
  }, [stepId]);

  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      {finalStep && (
        <Alert severity="info" variant="outlined">
          {t("candidates:modals.stepBoxStepper.messages.closing", { name: finalStep.name })}
        </Alert>
      )}
      {results.length > 0 && (
        <InputSelectField
          name="status"
          required
          label={t(`${texts}.inputLabel.stepStatus`, { stepName: currentStep?.step?.name })}
          options={results.map((value) => ({ value, label: t(`${texts}.selectLabel.step.${value}`) }))}
        />
      )}
      {!finalStep && (
        <StepsSingleSelectField name="stepId" required label={t(`${texts}.inputLabel.step`)} externalList={finalStepsOf(hiring)} />
      )}
      <TextEditor fieldName="note" title={t(`${texts}.inputLabel.note`)} />
      <AutomationParamsField name="automationParams" person={person} />
    </FormWrapper>
  );
}
