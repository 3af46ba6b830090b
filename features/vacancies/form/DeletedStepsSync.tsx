import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Step } from "#common/records/step.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { useStepsList } from "#features/steps/public.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { initialValues, setInitialValue } from "#kit/form/dirtyState.ts";
import { stepIdsOf, type StepValues } from "./values.ts";

/** Removes deleted steps from the open form: they would have no name, and the vacancy could not be saved. */
export function DeletedStepsSync() {
  const { t } = useTranslation("vacancies");
  const form = useFormContext();
  const { show } = useSnackbarInitiator();
  const { load } = useStepsList();
  const ids = useWatch({ name: "steps", compute: stepIdsOf });
  const existing = useRecords<Step>("step", ids);
  /** Names of the steps by id, for the message after they are deleted. */
  const names = useRef(new Map<string, string>());
  /** Whether all steps were loaded. Until then, a step that is missing in the store can still exist. */
  const [isLoaded, setLoaded] = useState(false);
  const hasMissing = existing.length < ids.length;

  const removeDeleted = useEffectEvent(() => {
    const exists = ({ stepId }: StepValues) => existing.some(({ id }) => id === stepId);
    const deletedIds = ids.filter((id) => !existing.some((step) => step.id === id));
    const deletedNames = deletedIds.map((id) => names.current.get(id)).filter(Boolean);
    setInitialValue(form, "steps", initialValues(form).steps.filter(exists));
    form.setValue("steps", form.getValues("steps").filter(exists), { shouldDirty: true });
    show({ title: t("vacancies:components.stepsField.gone"), message: deletedNames.join(", ") }, "warning");
  });
  useEffect(() => {
    for (const { id, name } of existing) names.current.set(id, name);
  }, [existing]);
  useEffect(() => {
    if (hasMissing && isLoaded) removeDeleted();
    else if (hasMissing) void load().then((response) => setLoaded(!!response));
  }, [hasMissing, isLoaded, load]);
  return null;
}
