/*
 * Assembles the form for creating, editing and copying a vacancy from its cards and connects it to
 * `RecordForm`. On the way in, `rowsOf` converts the record to form values, or the presets and
 * empty rows start a new one. On the way out, the values pass through `canSend` and then `toBody`.
 * Permissions affect both display and request, so a field the user cannot see is not overwritten
 * by saving.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useCompanyDefault } from "#features/settings/public.ts";
import type { StepEntry } from "#features/steps/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";
import { DefaultSteps, useDefaultSteps } from "./DefaultSteps.tsx";
import { DeletedStepsSync } from "./DeletedStepsSync.tsx";
import { MainCard } from "./MainCard.tsx";
import { PublicCard } from "./PublicCard.tsx";
import { PublicationsField } from "./PublicationsField.tsx";
import { StepRemovalError } from "./StepRemovalError.tsx";
import { vacancySchema } from "./rules.ts";
import { StepsField } from "./StepsField.tsx";
import { TermsCard } from "./TermsCard.tsx";
import { draftFieldsFor, rowsOf, stepJoins, toBody } from "./values.ts";

/** Permissions for fields with records of other sections. Without them, the fields are neither shown nor sent. */
const fieldPermissions: Record<string, Permission> = {
  departmentId: "departments.module.read",
  employmentIds: "employments.module.read",
  locationIds: "locations.module.self.read",
  platformsVacancies: "platforms.module.read",
  surveyIds: "surveys.forms.read",
  quizIds: "quizzes.tests.read",
};

export function VacanciesForm(props: RecordFormProps<VacancyEntry>) {
  const { mode, status } = props;
  // also loads the translations of dialogs that open later
  const { t } = useTranslation(["vacancies", "automations"]);
  // Used both for showing cards and, in `canSend`, for filtering the request.
  const can = useCan();
  // Lets `draftFieldsFor` look up a step when a draft is written, to fill in the step's own
  // description and automations where the vacancy has none.
  const findStep = useRecordLookup<StepEntry>("step", stepJoins);
  const { load } = vacancies.hooks.useItem();
  const currency = useCompanyDefault("main.currency");
  // The argument is true only for a new vacancy, which is also the one mode that renders
  // `DefaultSteps`.
  const steps = useDefaultSteps(mode === "create");
  // vacancies from the list have no steps, so the full record has to be loaded first
  const isIncomplete = mode === "edit" && !props.item?.vacancySteps;
  // Passing the incomplete item on would present the vacancy as having no steps, and saving could
  // then remove them. An empty array counts as complete, because only a missing `vacancySteps` is
  // falsy.
  const item = isIncomplete ? undefined : props.item;
  const title = (name: string) => t(`vacancies:components.form.sectionTitle.${name}`);
  // Decides for one form value whether it goes into the request. When creating, `departmentId:
  // null` is left out; when editing, the same null is sent to clear the department, provided the
  // user has the permission. An empty array is not null, so it is sent in any mode.
  const canSend = ([field, value]: [string, unknown]) => {
    // Undefined for fields without an entry, such as `name`, which then need no permission.
    const permission = fieldPermissions[field];
    const isCreator = field === "userId"; // set by the service
    // Sent even as null in a new vacancy; `toBody` turns that null into an empty string.
    const isAlwaysSent = field === "experienceFrom" || field === "experienceTo";
    const hasEffect = value !== null || mode === "edit"; // new vacancies have nothing to clear
    return !isCreator && (hasEffect || isAlwaysSent) && (!permission || can(permission));
  };

  // Waits for the company's currency, since the form could otherwise start with the "USD" fallback
  // although another default is set.
  if (mode === "create" && !currency.isReady) return null;
  // Replaces the form only if there is no complete item to edit. With one at hand, a failed
  // request leaves the form and its input in place.
  if (mode === "edit" && !item && status === "error") return <LoadErrorMessage retry={load} />;
  return (
    <RecordForm
      {...props}
      item={item}
      schema={vacancySchema}
      draftFields={draftFieldsFor(findStep)}
      presets={{ cashCurrency: currency.value || "USD" }}
      rows={{
        empty: { steps, platformsVacancies: [], locationIds: [], employmentIds: [], surveyIds: [], quizIds: [] },
        // Runs after the filter, so `toBody` has to cope with missing keys: without the platforms
        // permission, `platformsVacancies` is absent and stays out of the body.
        of: (vacancy) => rowsOf(vacancy, { isCopy: mode === "copy" }),
      }}
      toBody={(values) => toBody(Object.fromEntries(Object.entries(values).filter(canSend)))}
    >
      <FormCard title={title("mainInfo")}>
        <MainCard />
      </FormCard>
      <FormCard title={t("vacancies:components.stepsVerticalViewBox.title.steps")}>
        <WhenLoaded>
          <StepsField />
          <DeletedStepsSync />
          {mode === "create" && <DefaultSteps steps={steps} />}
          {item && mode === "edit" && <StepRemovalError of={item} />}
        </WhenLoaded>
      </FormCard>
      {can("platforms.module.read") && (
        <FormCard title={title("platforms")}>
          <WhenLoaded>
            <PublicationsField />
          </WhenLoaded>
        </FormCard>
      )}
      <FormCard title={title("experienceAndSalary")}>
        <TermsCard />
      </FormCard>
      <FormCard title={title("description")}>
        <TextEditor fieldName="description" aria-label={title("description")} markDirty />
      </FormCard>
      {can("vacancies.publications.publish") && <PublicCard />}
      <FormCard title={title("note")}>
        <TextEditor fieldName="note" aria-label={title("note")} markDirty />
      </FormCard>
      {mode === "create" && !can({ required: ["departments.module.read", "steps.module.read"] }) && (
        <Alert severity="info">{t("vacancies:components.form.requiredPermissions")}</Alert>
      )}
    </RecordForm>
  );
}
