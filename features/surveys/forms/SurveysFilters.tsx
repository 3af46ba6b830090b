/*
 * Declares the filters for surveys: vacancies, which need a permission, and status and types,
 * which offer fixed options. The vacancy select is wrapped because a filter is given as a
 * component, so `vacancyStatus` has to be set inside it.
 */
import { surveyStatuses, surveyTypes } from "#common/records/survey.ts";
import { VacanciesMultiSelectField } from "#features/vacancies/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";

const VacanciesFilter = (props: MultiFilterProps) => <VacanciesMultiSelectField {...props} vacancyStatus="all" />;

export const filters: SectionFilter = {
  fields: [
    { name: "vacancyIds", needs: ["vacancies.module.read"], MultiField: VacanciesFilter },
    { name: "status", SingleField: optionFilter(surveyStatuses, "surveys:constants.status") },
    { name: "types", SingleField: optionFilter(surveyTypes, "surveys:constants.type") },
  ],
};
