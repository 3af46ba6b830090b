import { surveyResultReviewStatuses, surveyResultStatuses } from "#common/records/surveyResult.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { filterChoice } from "../filterChoice.tsx";
import { SurveysMultiSelectField } from "../pickers.tsx";

export const filters: SectionFilter = {
  fields: [
    { name: "surveysIds", needs: ["surveys.forms.read"], Several: SurveysMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], Several: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], Several: UsersMultiSelectField },
    { name: "respondent", One: filterChoice(["candidate", "user"], "surveys:components.filters.type") },
    { name: "reviewStatus", One: filterChoice(surveyResultReviewStatuses, "surveys:constants.resultStatus") },
    { name: "status", One: filterChoice(surveyResultStatuses, "surveys:constants.statusForm") },
  ],
};
