/*
 * Describes the filters that the panel of the vacancies list offers, as data for the generic
 * section filters. The filters by related records take several values and name the permission they
 * need, while country, status and publication take one value and name none. The list page imports
 * this module on demand, so the select fields of the other features are not pulled in by the list
 * page itself.
 */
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
  // The label comes after the spread, so it wins over a label in the props.
  return <CountrySelectField {...props} label={t("vacancies:components.filters.dropdownLabel.country")} />;
}

/**
 * The inline fields put isClearable after the props for the same reason: a caller cannot switch
 * clearing off.
 */
export const filters: SectionFilter = {
  fields: [
    { name: "departmentIds", needs: ["departments.module.read"], MultiField: DepartmentsMultiSelectField },
    { name: "platformIds", needs: ["platforms.module.read"], MultiField: PlatformsMultiSelectField },
    { name: "stepIds", needs: ["steps.module.read"], MultiField: StepsMultiSelectField },
    { name: "locationIds", needs: ["locations.module.other.read"], MultiField: LocationsMultiSelectField },
    { name: "employmentIds", needs: ["employments.module.read"], MultiField: EmploymentsMultiSelectField },
    { name: "country", SingleField: CountryFilter },
    { name: "status", SingleField: (props) => <VacanciesStatusFilter {...props} isClearable /> },
    { name: "isPublished", SingleField: (props) => <VacanciesPublicationFilter {...props} isClearable /> },
  ],
};
