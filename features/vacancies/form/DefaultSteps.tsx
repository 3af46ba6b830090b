import { useEffect, useMemo } from "react";
import { useFormContext } from "react-hook-form";
import { useStepsList } from "#features/steps/public.ts";
import { applyInitialValues } from "#kit/form/changeMarks.ts";
import { stepOf, type StepValues } from "./values.ts";

/** The steps with which a new vacancy begins. */
export function useDefaultSteps(isNew: boolean): StepValues[] {
  const { list } = useStepsList({ autoload: isNew, filtered: false, background: true });
  return useMemo(
    () =>
      list
        .filter((step) => step.default)
        .toSorted((a, b) => (b.ordering ?? 0) - (a.ordering ?? 0))
        .map(({ id }) => stepOf(id)),
    [list],
  );
}

/** They may come, or be changed by a colleague, while the form is open. */
export function DefaultSteps({ steps }: { steps: StepValues[] }) {
  const form = useFormContext();
  useEffect(() => applyInitialValues(form, { steps }), [steps, form]);
  return null;
}
