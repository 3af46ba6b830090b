import { useEffect, useMemo, useState } from "react";
import { useFormContext } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import { useStepsList } from "#features/steps/public.ts";
import { applyInitialValues, initialValues } from "#kit/form/dirtyState.ts";
import { stepOf, type StepValues } from "./values.ts";

/** Returns the initial steps of a new vacancy: those marked as default, in the order of the dictionary. */
export function useDefaultSteps(isNew: boolean): StepValues[] {
  // independent of the search on the page of steps; with `background`, an error does not replace the form
  const { list } = useStepsList({ autoload: isNew, appliesSearch: false, background: true });
  return useMemo(
    () =>
      list
        .filter((step) => step.default)
        // the first step of the dictionary has the highest `ordering`, unlike that of a vacancy
        .toSorted((a, b) => (b.ordering ?? 0) - (a.ordering ?? 0))
        .map(({ id }) => stepOf(id)),
    [list],
  );
}

/**
 * Updates the initial steps in the form, since they may load or be changed by a colleague while it is open. The draft of a copied vacancy
 * starts with other steps, which stay.
 */
export function DefaultSteps({ steps }: { steps: StepValues[] }) {
  const form = useFormContext();
  const [startsWithDefaults] = useState(() => {
    const initialSteps: StepValues[] = initialValues(form).steps;
    return !initialSteps.length || isSame(initialSteps, steps);
  });
  useEffect(() => {
    if (startsWithDefaults) applyInitialValues(form, { steps });
  }, [startsWithDefaults, steps, form]);
  return null;
}
