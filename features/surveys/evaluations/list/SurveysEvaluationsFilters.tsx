import { surveyStatuses } from "#common/records/survey.ts";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { filterChoice } from "../../filterChoice.tsx";

export const filters: SectionFilter = { fields: [{ name: "status", One: filterChoice(surveyStatuses, "surveys:constants.status") }] };
