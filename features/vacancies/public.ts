/*
 * Gathers in one module what the vacancies feature offers for import elsewhere, and takes the
 * lookup hook straight off the store's section object.
 */
import { vacancies } from "./store.ts";

export { VacanciesMultiSelectField, VacanciesSingleSelectField, VacanciesStatusFilter, useVacancyStatusText } from "./pickers.tsx";
export { StepDetails, type VacancyStepEntry } from "./pages/StepDetails.tsx";
export { useVacancyDetails } from "./details/useVacancyDetails.tsx";
export { HotIcon, vacancyStatusIcons, VacancyStatusIcon } from "./icons.tsx";
export { vacancies };
/**
 * Destructuring detaches the hook from `vacancies.hooks`, so it has to work without a `this`.
 */
export const { useItemById: useVacancyById } = vacancies.hooks;
export type { VacancyEntry } from "./store.ts";
