/*
 * Lays out the general fields of a vacancy in a grid: its name and status, the pickers of related
 * records and the `isHot` switch. Name, status and switch are rendered without a permission check,
 * while a picker is left out when the user may not read its records. The card keeps no values
 * itself: its fields are tied to the surrounding form by name.
 */
import { useTranslation } from "react-i18next";
import { vacancyStatuses } from "#common/records/vacancy.ts";
import { useCan } from "#core/session/useAuth.ts";
import { DepartmentsSingleSelectField } from "#features/departments/public.ts";
import { EmploymentsMultiSelectField } from "#features/employments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { QuizzesMultiSelectField } from "#features/quizzes/public.ts";
import { SurveysMultiSelectField } from "#features/surveys/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";

/**
 * The permissions checked here match those in `fieldPermissions` of VacanciesForm.tsx, which
 * filters the request. If the two differed, a user could fill in a field whose value is then
 * dropped on saving.
 */
export function MainCard() {
  const { t } = useTranslation("vacancies");
  const can = useCan();
  // One name yields both the form field and its label: `field("status")` gives the name "status"
  // and the translation of `fieldLabel.status`.
  const field = (name: string) => ({ name, label: t(`vacancies:components.form.fieldLabel.${name}`), markDirty: true });
  return (
    <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
      <InputTextField {...field("name")} required className="md:col-span-2" />
      <InputSelectField
        {...field("status")}
        required
        needUnregister={false}
        options={vacancyStatuses.map((value) => ({ value, label: t(`vacancies:constants.status.${value}`) }))}
      />
      {can("departments.module.read") && <DepartmentsSingleSelectField name="departmentId" markDirty />}
      {can("locations.module.self.read") && <LocationsMultiSelectField name="locationIds" markDirty />}
      {can("employments.module.read") && <EmploymentsMultiSelectField name="employmentIds" markDirty />}
      {can("surveys.forms.read") && <SurveysMultiSelectField name="surveyIds" types={["data", "survey"]} markDirty />}
      {can("quizzes.tests.read") && <QuizzesMultiSelectField name="quizIds" markDirty />}
      <div className="md:col-span-full">
        <SwitchField {...field("isHot")} />
      </div>
    </div>
  );
}
