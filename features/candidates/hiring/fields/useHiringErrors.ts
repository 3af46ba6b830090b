import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import type { Step } from "#common/records/step.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { findHiringErrors, type HiringForm } from "./hiringValues.ts";

/** Returns a function that validates a hiring with its step and vacancy from the store. */
export function useHiringErrors() {
  const findStep = useRecordLookup<Step>("step");
  const findVacancy = useRecordLookup<{ vacancySteps?: Id[] }>("vacancy");
  return useCallback(
    (hiring: HiringForm) =>
      findHiringErrors(hiring, {
        stepType: findStep(hiring.stepId)?.type,
        hasSteps: findVacancy(hiring.vacancyId)?.vacancySteps?.length !== 0,
      }),
    [findStep, findVacancy],
  );
}
