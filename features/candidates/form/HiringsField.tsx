/*
 * Edits the hirings of a candidate as a list of rows, each pairing a required vacancy with a
 * required step.
 */
import { StepsSingleSelectField } from "#features/steps/public.ts";
import { VacanciesSingleSelectField } from "#features/vacancies/public.ts";
import { DynamicArrayField } from "#kit/editors/DynamicArrayField.tsx";
import { newHiring } from "./hirings.ts";

/**
 * Field names carry the row index, so the first row writes to "vacancies.0.vacancyId" and
 * "vacancies.0.stepId"; an added row starts from newHiring.
 */
export const HiringsField = ({ markDirty }: { markDirty?: boolean }) => (
  <DynamicArrayField
    name="vacancies"
    defaultValue={newHiring}
    content={({ index }) => (
      <div className="grid gap-4 md:grid-cols-2">
        <VacanciesSingleSelectField name={`vacancies.${index}.vacancyId`} required markDirty={markDirty} />
        <StepsSingleSelectField name={`vacancies.${index}.stepId`} required markDirty={markDirty} />
      </div>
    )}
  />
);
