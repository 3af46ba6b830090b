import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useRef, useState, type ComponentProps } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { StepsSingleSelectField, useStepsSelect } from "#features/steps/public.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useHiringsOf } from "../../hirings.ts";
import { finalStepsOf, currentStepOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { possibleResults, type CurrentStep } from "../steps/finish.ts";
import { toStepChanges, type Ending, type StepChanges } from "./endings.ts";

/**
 * Why the user is asked about open hirings. If the candidate is archived ("archive"), all of them must end; if the candidate becomes an
 * employee ("statusDetermination"), some can stay open. The values are translation keys.
 */
export type EndingsReason = "archive" | "statusDetermination";

type EndingsFormProps = { reason: EndingsReason; hirings: HiringEntry[]; send: (changes: StepChanges) => Promise<boolean> };
type Values = { vacancies: Ending[] };

type EndingFieldsProps = {
  /** Name of the hiring's values in the form. */
  name: string;
  hiring: HiringEntry;
  currentStep?: CurrentStep;
  /** Possible results of the current step. */
  results: ReturnType<typeof possibleResults>;
  isRequired: boolean;
  finalSteps: ComponentProps<typeof StepsSingleSelectField>["externalList"];
  texts: string;
};

/** Selects the final step of a hiring and the result of its current step. */
function EndingFields({ name, hiring, currentStep, results, isRequired, finalSteps, texts }: EndingFieldsProps) {
  const { t } = useTranslation("candidates");
  return (
    <fieldset className="grid min-w-0 gap-4 not-last:border-b not-last:border-line-soft not-last:pb-5">
      <legend className="contents">
        <OverflowText component="span" className="font-semibold text-ink">
          {hiring.vacancy?.name}
        </OverflowText>
      </legend>
      {results.length > 0 && (
        <InputSelectField
          name={`${name}.status`}
          required={isRequired}
          isClearable={!isRequired}
          label={t(`${texts}.inputLabel.stepStatus`, { stepName: currentStep?.step?.name })}
          options={results.map((value) => ({ value, label: t(`${texts}.selectLabel.step.${value}`) }))}
        />
      )}
      <StepsSingleSelectField
        name={`${name}.stepId`}
        required={isRequired}
        label={t(`${texts}.inputLabel.step`)}
        externalList={finalSteps}
      />
    </fieldset>
  );
}

/** Asks how the open hirings have ended. */
export function EndingsForm({ reason, hirings, send }: EndingsFormProps) {
  const { t } = useTranslation("candidates");
  const isRequired = reason === "archive";
  const { list } = useStepsSelect({ autoload: !isRequired });
  const allFinalSteps = list.filter(({ type }) => type !== "process");
  const texts = `candidates:modals.${reason}`;
  const [ids] = useState(() => hirings.map(({ id }) => id));
  const currentHirings = useHiringsOf(ids);
  const [sentHirings, setSentHirings] = useState<HiringEntry[]>();
  // Follows colleagues who move the candidate while the dialog is open, but ignores the user's own changes, which arrive before it closes.
  const shownHirings = sentHirings ?? hirings.map((initial) => currentHirings.find(({ id }) => id === initial.id) ?? initial);
  const entries = shownHirings.map((hiring) => {
    const currentStep = currentStepOf(hiring);
    return { hiring, currentStep, results: possibleResults(hiring, currentStep) };
  });
  const schema = withFormRules<Values>(v.looseObject({}), ({ vacancies }) =>
    vacancies.flatMap(({ stepId, status }, index): FormError[] => {
      const isEnding = isRequired || !!stepId;
      const needsStatus = isEnding && entries[index]!.results.length > 0;
      return [
        [`vacancies.${index}.stepId`, `${texts}.validation.required.step`, isRequired && !stepId],
        [`vacancies.${index}.status`, `${texts}.validation.required.status`, needsStatus && !status],
      ];
    }),
  );
  const methods = useForm<Values>({
    mode: "onChange",
    defaultValues: { vacancies: hirings.map(() => ({ stepId: "", status: "" })) },
    resolver: formResolver(schema) as never,
  });
  useDialogForm(methods, async ({ vacancies }) => {
    setSentHirings(shownHirings);
    const isSent = await send(toStepChanges(shownHirings, vacancies));
    if (!isSent) setSentHirings(undefined);
    return isSent;
  });
  const stepIds = entries.map(({ currentStep }) => currentStep?.step?.id);
  const previousStepIds = useRef(stepIds);
  useEffectOn(() => {
    // a result that was selected for one step does not apply to the next
    for (const [index, step] of stepIds.entries())
      if (step !== previousStepIds.current[index]) methods.setValue(`vacancies.${index}.status`, "");
    previousStepIds.current = stepIds;
  }, [stepIds.join()]);

  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      <Alert severity="info">{t(`${texts}.alert.hiringProcess`)}</Alert>
      {entries.map((entry, index) => (
        <EndingFields
          key={entry.hiring.id}
          {...entry}
          {...{ isRequired, texts }}
          name={`vacancies.${index}`}
          finalSteps={isRequired ? finalStepsOf(entry.hiring) : allFinalSteps}
        />
      ))}
    </FormWrapper>
  );
}
