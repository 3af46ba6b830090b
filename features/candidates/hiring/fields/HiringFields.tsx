/*
 * Edits one hiring inside a surrounding form, either at the top level or under a path such as
 * `vacancies.0`. `HiringFields` first makes sure that the vacancy is loaded with the relations
 * that supply the options; meanwhile `LoadingVacancy` keeps the form locked. `Fields` then fills a
 * new hiring with start values and refills the values that depend on the step whenever another
 * step is selected. Both go through `fill`, which writes to the form and validates afterwards. The
 * automation decisions at the end are read from that same form state.
 */
import { useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Step } from "#common/records/step.ts";
import { useEffectOn, useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { EmploymentsMultiSelectField } from "#features/employments/public.ts";
import { LocationsSingleSelectField } from "#features/locations/public.ts";
import { PlatformsSingleSelectField } from "#features/platforms/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { StepsSingleSelectField } from "#features/steps/public.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { useVacancyById, type VacancyEntry } from "#features/vacancies/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { lockForm } from "#kit/form/lockForm.ts";
import type { EnteringCandidate } from "./automationParams.ts";
import { AutomationParamsField } from "./AutomationParamsField.tsx";
import { isFinalType, pipelineOf, startValues, stepValues, type HiringForm } from "./hiringValues.ts";
import { SalaryFields } from "./SalaryFields.tsx";

type HiringFieldsProps = {
  /** Path of the hiring in a form with several hirings; omitted in a form for a single one. */
  name?: string;
  vacancyId: string;
  /** The candidate. */
  person: EnteringCandidate;
  /** The salary's currency if the vacancy has none. */
  currency?: string;
  /**
   * Passed on to the fields; the end date gets it only while the step is final and the field can
   * be edited.
   */
  markDirty?: boolean;
};

const twoColumns = "grid items-start gap-x-4 gap-y-5 md:grid-cols-2";
/**
 * Turns a missing list into an empty one and drops empty entries, for example `[a, null, b]`
 * becomes `[a, b]`. The cast is needed because the filter callback alone is not relied on to
 * narrow the type.
 */
const withoutEmpty = <T,>(list?: (T | null | undefined)[] | null) => (list ?? []).filter((entry) => !!entry) as T[];

/** Edits a hiring, except for its candidate and vacancy. */
export function HiringFields(props: HiringFieldsProps) {
  const { t } = useTranslation("vacancies");
  const { item: vacancy, status, isDeleted, load } = useVacancyById(props.vacancyId);
  // a vacancy that was loaded with another record may lack the options of some fields
  const isComplete =
    status === "success" || (vacancy?.vacancySteps && vacancy.locations && vacancy.employments && vacancy.platformsVacancies);
  // Depends on the id alone, so selecting another vacancy starts a load if needed, but a failed
  // load is not repeated by itself. The user repeats it through the error message.
  useEffectOn(() => {
    if (!vacancy || !isComplete) void load();
  }, [props.vacancyId]);

  // Checked first, so that a deleted vacancy whose record is still available can't be edited. The
  // error comes last, because a complete record is usable whatever the status of the latest load.
  if (isDeleted)
    return (
      <p role="alert" className="text-center text-error">
        {t("vacancies:components.deleted")}
      </p>
    );
  if (vacancy && isComplete) return <Fields {...props} vacancy={vacancy} />;
  if (status === "error") return <LoadErrorMessage retry={load} />;
  return <LoadingVacancy />;
}

/** Delays submitting the form until the vacancy has filled in the first step. */
function LoadingVacancy() {
  const box = useRef<HTMLDivElement>(null);
  // The form can only be found through the mounted element, hence the ref and the effect. The
  // cleanup runs on every way out of loading, including an error or a deleted vacancy, so the form
  // doesn't stay locked.
  useMountEffect(() => {
    const release = lockForm(box.current!.closest("form"), () => {});
    // The effect that fills in the step runs first.
    return () => void setTimeout(() => release?.(true));
  });
  return (
    <div ref={box} className="m-auto">
      <Spinner />
    </div>
  );
}

function Fields({ name, vacancy, person, currency = "", markDirty }: HiringFieldsProps & { vacancy: VacancyEntry }) {
  const { t } = useTranslation("candidates");
  const can = useCan();
  const ownOffice = useProfile().data?.locationId;
  const today = useCompanyToday();
  const findStep = useRecordLookup<Step>("step");
  const { setValue, trigger } = useFormContext();
  // Maps a property to its form path: `stepId` becomes `vacancies.0.stepId` if `name` is
  // `vacancies.0`, and stays `stepId` without a name.
  const fieldName = (property: keyof HiringForm) => (name ? `${name}.${property}` : property);
  const [id, stepId, closedAt] = useWatch({ name: [fieldName("id"), fieldName("stepId"), fieldName("closedAt")] });
  const isFinalStep = isFinalType(findStep(stepId)?.type);
  const context = { vacancy, person, today };

  // Writes all values before validating, so that rules that compare several fields see the final
  // combination rather than a half-filled one.
  function fill(values: Partial<HiringForm>) {
    const properties = Object.keys(values) as (keyof HiringForm)[];
    for (const property of properties) setValue(fieldName(property), values[property], { shouldDirty: true });
    void trigger(properties.map(fieldName));
  }
  // True only for an unsaved hiring whose step is still the empty string. As soon as a step is
  // filled in it becomes false, so later edits are not overwritten. `vacancy.id` is a dependency
  // as well, because the condition can stay true across a change of vacancy if no step was filled
  // in.
  const needsStartValues = !id && stepId === "";
  useEffectOn(() => {
    if (needsStartValues) fill(startValues(context, currency));
  }, [needsStartValues, vacancy.id]);

  // Leaves out pipeline entries without a step record. If nothing remains, the step field is not
  // required, since there would be nothing to select.
  const steps = withoutEmpty(pipelineOf(vacancy).map(({ step }) => step));
  // Without the permission only the user's own office remains, and if the profile has no office or
  // is not there yet, the list is empty.
  const offices = withoutEmpty(vacancy.locations).filter((office) => can("candidates.location.other.write") || office.id === ownOffice);
  // The step can be selected only while the hiring has no id. The end date can be edited only in a
  // final step; `stepValues` receives the current `closedAt` when the step changes.
  return (
    <div className="flex flex-col gap-5">
      <div className={twoColumns}>
        {can("employments.module.read") && (
          <EmploymentsMultiSelectField
            name={fieldName("employmentIds")}
            markDirty={markDirty}
            externalList={withoutEmpty(vacancy.employments)}
          />
        )}
        <LocationsSingleSelectField name={fieldName("locationId")} markDirty={markDirty} externalList={offices} />
      </div>
      {can("candidates.information.platforms.write") && (
        <div className={twoColumns}>
          <PlatformsSingleSelectField
            name={fieldName("platformId")}
            markDirty={markDirty}
            externalList={withoutEmpty(vacancy.platformsVacancies?.map(({ platform }) => platform))}
          />
          <InputTextField
            name={fieldName("platformFee")}
            markDirty={markDirty}
            label={t("candidates:components.vacanciesFieldsGroup.platformFee.label")}
            placeholder={t("candidates:components.vacanciesFieldsGroup.platformFee.placeholder")}
          />
        </div>
      )}
      {can("candidates.information.salary.write") && (
        <SalaryFields fieldName={fieldName} vacancy={vacancy} markDirty={markDirty} className={twoColumns} />
      )}
      <div className={twoColumns}>
        <StepsSingleSelectField
          name={fieldName("stepId")}
          required={!id && steps.length > 0}
          disabled={!!id}
          allowClear={false}
          disableSortButton
          markDirty={markDirty}
          externalList={steps}
          onChange={(selectedId: string) => fill(stepValues(selectedId, context, closedAt))}
        />
        <DateField
          name={fieldName("closedAt")}
          required={isFinalStep}
          disabled={!isFinalStep}
          markDirty={markDirty && isFinalStep}
          label={t("candidates:components.vacanciesFieldsGroup.fieldLabel.closedAt")}
          // clearing the date sets it to today, because a finished hiring needs an end date
          onChange={(day, commit) => (day ? commit() : fill({ closedAt: today }))}
        />
      </div>
      <AutomationParamsField name={fieldName("automationParams")} person={person} />
    </div>
  );
}
