import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { vacancies } from "./store.ts";

export const { SingleSelectField: VacanciesSingleSelectField, MultiSelectField: VacanciesMultiSelectField } = sectionPickers(vacancies);
export const { useItem: useVacancy, useList: useVacanciesList, useSelect: useVacanciesSelect } = vacancies.hooks;
export type { VacancyEntry } from "./store.ts";
