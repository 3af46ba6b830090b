import type { FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { EmploymentsMultiSelectField } from "#features/employments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PlatformsMultiSelectField } from "#features/platforms/public.ts";
import { StepsMultiSelectField } from "#features/steps/public.ts";
import type { FilterRoom } from "#kit/list/FilterForm.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { VacanciesPublicationFilter, VacanciesStatusFilter } from "../pickers.tsx";

/** Each filter is for those who may read what it goes by. */
function Fields({ remain, isOff }: FilterRoom<FieldValues>) {
  const { t } = useTranslation("vacancies");
  const can = useCan();
  const several = (name: string) =>
    ({ name, variant: "standard", max: remain, maxWithSelected: true, disabledIfNoMax: true, fullWidthOptions: true }) as const;
  const one = (name: string) => ({ name, variant: "standard", disabled: isOff(name) }) as const;
  return (
    <>
      {can("departments.module.read") && <DepartmentsMultiSelectField {...several("departmentIds")} />}
      {can("platforms.module.read") && <PlatformsMultiSelectField {...several("platformIds")} />}
      {can("steps.module.read") && <StepsMultiSelectField {...several("stepIds")} />}
      {can("locations.module.other.read") && <LocationsMultiSelectField {...several("locationIds")} />}
      {can("employments.module.read") && <EmploymentsMultiSelectField {...several("employmentIds")} />}
      <CountrySelectField {...one("country")} label={t("vacancies:components.filters.dropdownLabel.country")} />
      <VacanciesStatusFilter {...one("status")} isClearable />
      <VacanciesPublicationFilter {...one("isPublished")} isClearable />
    </>
  );
}

/** What narrows the list of vacancies. */
export const filters = {
  empty: {
    departmentIds: [],
    platformIds: [],
    stepIds: [],
    locationIds: [],
    employmentIds: [],
    country: "",
    status: "",
    isPublished: "",
  },
  fields: (room: FilterRoom<FieldValues>) => <Fields {...room} />,
};
