/*
 * Declares the filters for the list of results, whose page imports this module dynamically. The
 * filters for surveys, candidates and users each name a permission in `needs`, while the other
 * three offer fixed options and name none.
 */
import { surveyResultReviewStatuses, surveyResultStatuses } from "#common/records/surveyResult.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { SurveysMultiSelectField } from "../pickers.tsx";

/**
 * The options of `reviewStatus` use the same `resultStatus` texts as the status column of the
 * list.
 */
export const filters: SectionFilter = {
  fields: [
    { name: "surveysIds", needs: ["surveys.forms.read"], MultiField: SurveysMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], MultiField: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], MultiField: UsersMultiSelectField },
    { name: "respondent", SingleField: optionFilter(["candidate", "user"], "surveys:components.filters.type") },
    { name: "reviewStatus", SingleField: optionFilter(surveyResultReviewStatuses, "surveys:constants.resultStatus") },
    { name: "status", SingleField: optionFilter(surveyResultStatuses, "surveys:constants.statusForm") },
  ],
};
