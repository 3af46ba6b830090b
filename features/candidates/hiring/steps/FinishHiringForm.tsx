import { valibotResolver } from "@hookform/resolvers/valibot";
import Alert from "@mui/material/Alert";
import { useMemo } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Step } from "#common/records/step.ts";
import { StepsSingleSelectField } from "#features/steps/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { stepsOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { currentStepOf, endingsOf, finishEntries, type CurrentStep, type FinishFormValues, type FinishValues } from "./finish.ts";

export type FinishHiringProps = {
  hiring: HiringEntry;
  /** Where the candidate stands, if the hiring does not tell. */
  currentStep?: CurrentStep;
  /** The final step; without one it is chosen in the dialog. */
  step?: Pick<Step, "id" | "name">;
  /** The board asks about automations itself. */
  isOnBoard?: boolean;
  /** The dialog stays open with all that was typed until this gives true. */
  send: (values: FinishValues) => Promise<boolean>;
};

const texts = "candidates:modals.finishHiring";
const required = "candidates:modals.archive.validation.required";

/** The end of a hiring: on which step, and how the present one went. */
export function FinishHiringForm({ hiring, currentStep = currentStepOf(hiring), step, send }: FinishHiringProps) {
  const { t } = useTranslation("candidates");
  const endings = endingsOf(hiring, currentStep);
  const schema = useMemo(
    () =>
      v.looseObject({
        stepId: v.pipe(v.string(), v.nonEmpty(`${required}.step`)),
        status: endings.length ? v.pipe(v.string(), v.nonEmpty(`${required}.status`)) : v.string(),
      }),
    [endings.length],
  );
  const methods = useForm<FinishFormValues>({
    mode: "onChange",
    defaultValues: { stepId: step?.id ?? "", status: "", note: "" },
    resolver: valibotResolver(schema) as never,
  });
  useDialogForm(methods, (values) => send({ steps: finishEntries(values, currentStep) }));

  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      {step && (
        <Alert severity="info" variant="outlined">
          {t("candidates:modals.stepBoxStepper.messages.closing", { name: step.name })}
        </Alert>
      )}
      {endings.length > 0 && (
        <InputSelectField
          name="status"
          required
          label={t(`${texts}.inputLabel.stepStatus`, { stepName: currentStep?.step?.name })}
          options={endings.map((value) => ({ value, label: t(`${texts}.selectLabel.step.${value}`) }))}
        />
      )}
      {!step && (
        <StepsSingleSelectField
          name="stepId"
          required
          label={t(`${texts}.inputLabel.step`)}
          externalList={stepsOf(hiring).flatMap((of) => (of.step.type === "process" ? [] : [of.step]))}
        />
      )}
      <TextEditor fieldName="note" title={t(`${texts}.inputLabel.note`)} />
    </FormWrapper>
  );
}
