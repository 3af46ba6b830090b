import { surveyResultReviewStatuses, surveyResultStatuses } from "#common/records/surveyResult.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { SurveysMultiSelectField } from "../pickers.tsx";

export const filters: SectionFilter = {
  fields: [
    { name: "surveysIds", needs: ["surveys.forms.read"], Several: SurveysMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], Several: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], Several: UsersMultiSelectField },
    { name: "respondent", One: optionFilter(["candidate", "user"], "surveys:components.filters.type") },
    { name: "reviewStatus", One: optionFilter(surveyResultReviewStatuses, "surveys:constants.resultStatus") },
    { name: "status", One: optionFilter(surveyResultStatuses, "surveys:constants.statusForm") },
  ],
};
