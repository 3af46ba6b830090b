/*
 * Assembles what widgets need to filter charts of candidates: the form field behind each filter,
 * the fields themselves, and the kind of record or text source for each filter's values. The
 * status fields share one helper and differ in name, component and label. The fields of the
 * candidates list load through a dynamic import when `list` is called, and the ones defined here
 * are appended to them.
 */
import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import type { WidgetFilterParts } from "#core/feature.ts";
import { toFilterText } from "#features/dashboard/public.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { noOffice } from "#features/locations/public.ts";
import { StepsMultiSelectField } from "#features/steps/public.ts";
import { UsersStatusFilter } from "#features/users/public.ts";
import { useVacancyStatusText, VacanciesStatusFilter } from "#features/vacancies/public.ts";
import type { FilterField, FilterProps } from "#kit/section/SectionFilters.tsx";
import { CandidatesStatusFilter } from "../list/statusFilters.tsx";

/** Creates a filter by status with its own label. */
const statusFilter = (name: string, Field: ComponentType<FilterProps & { label: string; isClearable: boolean }>): FilterField => ({
  name,
  // A component of its own, since `useTranslation` is a hook and must run during a render.
  SingleField: function StatusFilter(props) {
    const { t } = useTranslation("candidates");
    // The name also selects the label: "vacanciesStatus" reads
    // `candidates:widgets.analytics.filters.vacanciesStatus`, so a new status filter needs a
    // translation under its name.
    return <Field {...props} label={t(`candidates:widgets.analytics.filters.${name}`)} isClearable />;
  },
});

/**
 * Each name here must equal a value in `names` below, which ties the filter to its field.
 */
const ownFilters: FilterField[] = [
  { name: "departments", needs: ["departments.module.read"], MultiField: DepartmentsMultiSelectField },
  { name: "steps", needs: ["steps.module.read"], MultiField: StepsMultiSelectField },
  statusFilter("candidatesStatus", CandidatesStatusFilter),
  statusFilter("vacanciesStatus", VacanciesStatusFilter),
  statusFilter("recruitersStatus", UsersStatusFilter),
];
const statuses = toFilterText("candidates:components.filters.type");

/** Filters for charts of candidates. Most of them come from the list of candidates. */
export const filters: WidgetFilterParts = {
  // the form field of each filter, from `ownFilters` or the list of candidates
  names: {
    vacancies: "vacancyIds",
    departments: "departments",
    recruiters: "recruiterIds",
    locations: "locationIds",
    platforms: "platformIds",
    steps: "steps",
    candidatesStatus: "candidatesStatus",
    hiringStatus: "hiringStatus",
    vacanciesStatus: "vacanciesStatus",
    recruitersStatus: "recruitersStatus",
  },
  async list() {
    const { filters: listFilters } = await import("../list/CandidatesFilters.tsx");
    // Builds new objects, because pushing into the imported `fields` would also change the filters
    // of the candidates list.
    return { filters: { ...listFilters, fields: [...listFilters.fields, ...ownFilters] } };
  },
  emptyOptions: noOffice,
  valueTypes: {
    vacancies: "vacancy",
    departments: "department",
    recruiters: "user",
    locations: "location",
    platforms: "platform",
    steps: "step",
    candidatesStatus: statuses,
    hiringStatus: statuses,
    vacanciesStatus: useVacancyStatusText,
    recruitersStatus: toFilterText("users:components.filters.type"),
  },
};
