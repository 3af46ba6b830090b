/*
 * Edits the list of a candidate's hirings under the form path `vacancies`. Each row first selects
 * a vacancy; once there is one, `HiringFields` appears and fills in or edits the rest.
 * `HiringsField` derives the `person` that all rows share and keeps it stable, so that typing an
 * email address doesn't render every row again.
 */
import { useCallback, useMemo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicArrayField } from "#kit/editors/DynamicArrayField.tsx";
import { useFieldState } from "#kit/form/useFieldState.ts";
import type { CandidateEntry } from "../../store.ts";
import type { EnteringCandidate } from "./automationParams.ts";
import { HiringFields } from "./HiringFields.tsx";
import { newHiring, toHiringForm, type HiringForm } from "./hiringValues.ts";
import { OpenVacancyField } from "./OpenVacancyField.tsx";

const name = "vacancies";
type RowProps = { index: number; candidate?: CandidateEntry; person: EnteringCandidate };

function HiringRow({ index, candidate, person }: RowProps) {
  const { getValues, setValue } = useFormContext();
  const path = `${name}.${index}`;
  // Reduces the rows to their vacancy ids, so that edits to other properties of a hiring don't
  // cause a render through this subscription. The ids of all rows also go to the vacancy field as
  // `exclude`.
  const vacancyIds: string[] = useWatch({ name, compute: (rows: HiringForm[] = []) => rows.map(({ vacancyId }) => vacancyId) });
  const vacancyId = vacancyIds[index];
  const id: string = useWatch({ name: `${path}.id` });
  // Compares with the candidate's record, because a row counts as stored only if its hiring exists
  // there.
  const isStored = !!candidate?.linkedVacancies?.some((hiring) => hiring.id === id);

  function selectVacancy(newVacancyId: string) {
    // the user may have removed the stored hiring for this vacancy from the form, and now adds it again
    const existing = candidate?.linkedVacancies?.find((hiring) => hiring.status === "active" && hiring.vacancyId === newVacancyId);
    // Values such as salary and platform are kept. The empty `id` and `stepId` make `HiringFields`
    // fill in start values for the new vacancy, and the old automation decisions are dropped
    // because they belong to the previous step.
    const added = { ...getValues(path), id: "", vacancyId: newVacancyId, stepId: "", closedAt: null, automationParams: [] };
    setValue(path, existing ? toHiringForm(existing) : added, { shouldDirty: true });
  }
  return (
    <div className="flex flex-col gap-5">
      <OpenVacancyField
        name={`${path}.vacancyId`}
        markDirty
        // selecting another vacancy would delete the steps and notes of a stored hiring
        disabled={isStored}
        exclude={vacancyIds}
        onChange={selectVacancy}
        onClear={() => setValue(path, newHiring, { shouldDirty: true, shouldValidate: true })}
      />
      {vacancyId && <HiringFields name={path} vacancyId={vacancyId} person={person} markDirty />}
    </div>
  );
}

/** Edits the hirings of a candidate in the candidate form. */
export function HiringsField({ candidate }: { candidate?: CandidateEntry }) {
  const { t } = useTranslation("candidates");
  const { getValues } = useFormContext();
  // only watches whether there is an email, so that typing does not render the rows again
  const isFilled = useWatch({ name: "email", compute: Boolean });
  // The hook must stay on the left of `&&`; on the right it would be skipped while the email is
  // empty, which breaks React's rule about the order of hooks.
  const hasEmail = !useFieldState("email").error && isFilled;
  const id = candidate?.id;
  // Holds the address from the moment it became valid, and an empty string while it is missing or
  // invalid. Further typing that stays valid doesn't update it, so code that needs the latest
  // address has to read the form.
  const person = useMemo(() => ({ id, email: hasEmail ? (getValues("email") as string) : "" }), [id, hasEmail, getValues]);
  const content = useCallback(
    ({ index }: { index: number }) => <HiringRow index={index} candidate={candidate} person={person} />,
    [candidate, person],
  );
  return (
    <DynamicArrayField
      name={name}
      defaultValue={newHiring}
      content={content}
      emptyText={t("candidates:components.vacanciesField.informText.noVacancies")}
      addText={t("candidates:components.vacanciesField.buttonLabel.addVacancy")}
      removeText={t("candidates:components.form.buttonLabel.deleteVacancy")}
    />
  );
}
