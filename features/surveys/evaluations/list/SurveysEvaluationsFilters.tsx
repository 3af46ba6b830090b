/*
 * Offers one filter for the evaluations, by status, with its options taken from `surveyStatuses`.
 */
import { surveyStatuses } from "#common/records/survey.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";

export const filters: SectionFilter = {
  fields: [{ name: "status", SingleField: optionFilter(surveyStatuses, "surveys:constants.status") }],
};
