import { surveyStatuses, surveyTypes } from "#common/records/survey.ts";
import { VacanciesMultiSelectField } from "#features/vacancies/public.ts";
import type { SectionFilter, SeveralProps } from "#kit/section/SectionFilters.tsx";
import { filterChoice } from "../filterChoice.tsx";

const VacanciesFilter = (props: SeveralProps) => <VacanciesMultiSelectField {...props} vacancyStatus="all" />;

export const filters: SectionFilter = {
  fields: [
    { name: "vacancyIds", needs: ["vacancies.module.read"], Several: VacanciesFilter },
    { name: "status", One: filterChoice(surveyStatuses, "surveys:constants.status") },
    { name: "types", One: filterChoice(surveyTypes, "surveys:constants.type") },
  ],
};
