import { useCallback, useMemo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicArrayField } from "#kit/editors/DynamicArrayField.tsx";
import { useFieldState } from "#kit/form/useFieldState.ts";
import type { CandidateEntry } from "../../store.ts";
import type { Entering } from "./automationParams.ts";
import { HiringFields } from "./HiringFields.tsx";
import { newHiring, toHiringForm, type HiringForm } from "./hiringValues.ts";
import { OpenVacancyField } from "./OpenVacancyField.tsx";

const name = "vacancies";
type RowProps = { index: number; candidate?: CandidateEntry; person: Entering };

function HiringRow({ index, candidate, person }: RowProps) {
  const { getValues, setValue } = useFormContext();
  const at = `${name}.${index}`;
  const chosen: string[] = useWatch({ name, compute: (rows: HiringForm[] = []) => rows.map(({ vacancyId }) => vacancyId) });
  const vacancyId = chosen[index];
  const id: string = useWatch({ name: `${at}.id` });
  const isStored = !!candidate?.linkedVacancies?.some((hiring) => hiring.id === id);

  function choose(id: string) {
    const known = candidate?.linkedVacancies?.find((hiring) => hiring.status === "active" && hiring.vacancyId === id);
    const begun = { ...getValues(at), id: "", vacancyId: id, stepId: "", closedAt: null, automationParams: [] };
    setValue(at, known ? toHiringForm(known) : begun, { shouldDirty: true });
  }
  return (
    <div className="flex flex-col gap-5">
      <OpenVacancyField
        name={`${at}.vacancyId`}
        markDirty
        // another vacancy would replace a hiring with its steps and notes; the user can delete it instead, with a confirmation
        disabled={isStored}
        exclude={chosen}
        onChange={choose}
        onClear={() => setValue(at, newHiring, { shouldDirty: true, shouldValidate: true })}
      />
      {vacancyId && <HiringFields name={at} vacancyId={vacancyId} person={person} markDirty />}
    </div>
  );
}

/** Edits the hirings of a candidate in the candidate form. */
export function HiringsField({ candidate }: { candidate?: CandidateEntry }) {
  const { t } = useTranslation("candidates");
  const { getValues } = useFormContext();
  // only watches whether there is an address, so that typing does not render the rows again
  const isTyped = useWatch({ name: "email", compute: Boolean });
  const hasEmail = !useFieldState("email").error && isTyped;
  const id = candidate?.id;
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
