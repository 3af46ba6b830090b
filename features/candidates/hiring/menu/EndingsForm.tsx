import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useRef, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { StepsSingleSelectField, useStepsSelect } from "#features/steps/public.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useHiringsOf } from "../../hirings.ts";
import { closingStepsOf, currentStepOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { possibleResults } from "../steps/finish.ts";
import { toStepChanges, type Ending, type StepChanges } from "./endings.ts";

/** An archived candidate's hirings must all have ended; those of a new employee may stay open. */
export type EndingsReason = "archive" | "statusDetermination";

type EndingsFormProps = { reason: EndingsReason; hirings: HiringEntry[]; send: (changes: StepChanges) => Promise<boolean> };
type Values = { vacancies: Ending[] };

/** Asks how the open hirings have ended. */
export function EndingsForm({ reason, hirings, send }: EndingsFormProps) {
  const { t } = useTranslation("candidates");
  const isRequired = reason === "archive";
  const { list } = useStepsSelect({ autoload: !isRequired });
  const allClosingSteps = list.filter(({ type }) => type !== "process");
  const texts = `candidates:modals.${reason}`;
  const [ids] = useState(() => hirings.map(({ id }) => id));
  const currentHirings = useHiringsOf(ids);
  const [sentHirings, setSentHirings] = useState<HiringEntry[]>();
  // colleagues may move the candidate while the dialog is open; the response arrives before it closes
  const shownHirings = sentHirings ?? hirings.map((initial) => currentHirings.find(({ id }) => id === initial.id) ?? initial);
  const entries = shownHirings.map((hiring) => {
    const current = currentStepOf(hiring);
    return { hiring, current, results: possibleResults(hiring, current) };
  });
  const schema = withFormRules<Values>(v.looseObject({}), ({ vacancies }) =>
    vacancies.flatMap(({ stepId, status }, index): FormError[] => [
      [`vacancies.${index}.stepId`, `${texts}.validation.required.step`, isRequired && !stepId],
      [
        `vacancies.${index}.status`,
        `${texts}.validation.required.status`,
        (isRequired || stepId) && entries[index]!.results.length > 0 && !status,
      ],
    ]),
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
  const stepIds = entries.map(({ current }) => current?.step?.id);
  const previousStepIds = useRef(stepIds);
  useChangeEffect(() => {
    // an answer for one step does not apply to the next
    for (const [index, step] of stepIds.entries())
      if (step !== previousStepIds.current[index]) methods.setValue(`vacancies.${index}.status`, "");
    previousStepIds.current = stepIds;
  }, [stepIds.join()]);

  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      <Alert severity="info">{t(`${texts}.alert.hiringProcess`)}</Alert>
      {entries.map(({ hiring, current, results }, index) => (
        <fieldset key={hiring.id} className="grid min-w-0 gap-4 not-last:border-b not-last:border-line-soft not-last:pb-5">
          <legend className="contents">
            <OverflowText component="span" className="font-semibold text-ink">
              {hiring.vacancy?.name}
            </OverflowText>
          </legend>
          {results.length > 0 && (
            <InputSelectField
              name={`vacancies.${index}.status`}
              required={isRequired}
              isClearable={!isRequired}
              label={t(`${texts}.inputLabel.stepStatus`, { stepName: current?.step?.name })}
              options={results.map((value) => ({ value, label: t(`${texts}.selectLabel.step.${value}`) }))}
            />
          )}
          <StepsSingleSelectField
            name={`vacancies.${index}.stepId`}
            required={isRequired}
            label={t(`${texts}.inputLabel.step`)}
            externalList={isRequired ? closingStepsOf(hiring) : allClosingSteps}
          />
        </fieldset>
      ))}
    </FormWrapper>
  );
}
