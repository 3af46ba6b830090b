/*
 * Lets the user replace the final step of a finished hiring. The form starts with the present
 * step, requires a selection and calls `send` only for a different one.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Id } from "#common/api.ts";
import type { Step } from "#common/records/step.ts";
import { StepsSingleSelectField } from "#features/steps/public.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";

const texts = "candidates:modals.changeClosedStep";
/**
 * Clearing the field leaves an empty string, which is rejected here before anything is sent. The
 * message is a translation key.
 */
const schema = v.object({ stepId: v.pipe(v.string(), v.nonEmpty(`${texts}.validation.required.step`)) });

type FinalStepFormProps = { stepId: Id; steps: Pick<Step, "id" | "name">[]; send: (selectedId: Id) => Promise<boolean> };

/** Selects another final step for a finished hiring. */
export function FinalStepForm({ stepId, steps, send }: FinalStepFormProps) {
  const { t } = useTranslation("candidates");
  const methods = useForm({ defaultValues: { stepId }, resolver: formResolver(schema) });
  useDialogForm(methods, async (values) => {
    // Confirming the present step counts as success: submitting `hired` for `hired` returns true
    // without a request.
    const isUnchanged = values.stepId === stepId;
    return isUnchanged || send(values.stepId);
  });
  return (
    <FormWrapper methods={methods} className="px-5 pt-1 pb-5">
      <StepsSingleSelectField name="stepId" required label={t(`${texts}.inputLabel.step`)} externalList={steps} />
    </FormWrapper>
  );
}
