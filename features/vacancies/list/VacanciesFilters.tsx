import { useTranslation } from "react-i18next";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { EmploymentsMultiSelectField } from "#features/employments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PlatformsMultiSelectField } from "#features/platforms/public.ts";
import { StepsMultiSelectField } from "#features/steps/public.ts";
import type { FilterProps, SectionFilter } from "#kit/section/SectionFilters.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { VacanciesPublicationFilter, VacanciesStatusFilter } from "../pickers.tsx";

function CountryFilter(props: FilterProps) {
  const { t } = useTranslation("vacancies");
  return <CountrySelectField {...props} label={t("vacancies:components.filters.dropdownLabel.country")} />;
}

export const filters: SectionFilter = {
  fields: [
    { name: "departmentIds", needs: ["departments.module.read"], Several: DepartmentsMultiSelectField },
    { name: "platformIds", needs: ["platforms.module.read"], Several: PlatformsMultiSelectField },
    { name: "stepIds", needs: ["steps.module.read"], Several: StepsMultiSelectField },
    { name: "locationIds", needs: ["locations.module.other.read"], Several: LocationsMultiSelectField },
    { name: "employmentIds", needs: ["employments.module.read"], Several: EmploymentsMultiSelectField },
    { name: "country", One: CountryFilter },
    { name: "status", One: (props) => <VacanciesStatusFilter {...props} isClearable /> },
    { name: "isPublished", One: (props) => <VacanciesPublicationFilter {...props} isClearable /> },
  ],
};
