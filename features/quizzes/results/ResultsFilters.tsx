import { quizResultStatuses } from "#common/records/quizResult.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { QuizzesMultiSelectField } from "../pickers.tsx";

/** Filters of the list of results. */
export const filters: SectionFilter = {
  fields: [
    { name: "quizIds", Several: QuizzesMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], Several: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], Several: UsersMultiSelectField },
    { name: "respondent", One: optionFilter(["candidate", "user"], "quizzes:components.filters.type") },
    { name: "status", One: optionFilter(quizResultStatuses, "quizzes:constants.resultStatus") },
  ],
};
