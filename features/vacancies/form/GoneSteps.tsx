import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Step } from "#common/records/step.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { useStepsList } from "#features/steps/public.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { initialValues, setInitialValue } from "#kit/form/changeMarks.ts";
import { stepIdsOf, type StepValues } from "./values.ts";

/** Removes deleted steps from the open form: they would have no name, and the vacancy could not be saved. */
export function DeletedStepsSync() {
  const { t } = useTranslation("vacancies");
  const form = useFormContext();
  const { show } = useSnackbarInitiator();
  const { load } = useStepsList();
  const ids = useWatch({ name: "steps", compute: stepIdsOf });
  const known = useRecords<Step>("step", ids);
  const names = useRef(new Map<string, string>());
  /** Whether the list of steps was loaded. Before that, a missing step may only not be in the store yet. */
  const [isLoaded, setLoaded] = useState(false);
  const isGone = known.length < ids.length;

  const drop = useEffectEvent(() => {
    const isThere = ({ stepId }: StepValues) => known.some(({ id }) => id === stepId);
    const gone = ids.filter((id) => !known.some((step) => step.id === id)).flatMap((id) => names.current.get(id) ?? []);
    setInitialValue(form, "steps", initialValues(form).steps.filter(isThere));
    form.setValue("steps", form.getValues("steps").filter(isThere), { shouldDirty: true });
    show({ title: t("vacancies:components.stepsField.gone"), message: gone.join(", ") }, "warning");
  });
  useEffect(() => {
    for (const { id, name } of known) names.current.set(id, name);
  }, [known]);
  useEffect(() => {
    if (isGone && isLoaded) drop();
    else if (isGone) void load().then(() => setLoaded(true));
  }, [isGone, isLoaded, load]);
  return null;
}
