import { quizResultStatuses } from "#common/records/quizResult.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { QuizzesMultiSelectField } from "../pickers.tsx";

/** Filters of the list of results. */
export const filters: SectionFilter = {
  fields: [
    { name: "quizIds", MultiField: QuizzesMultiSelectField },
    { name: "candidateIds", needs: ["candidates.information.main.read"], MultiField: CandidatesMultiSelectField },
    { name: "userIds", needs: ["users.module.read"], MultiField: UsersMultiSelectField },
    { name: "respondent", SingleField: optionFilter(["candidate", "user"], "quizzes:components.filters.type") },
    { name: "status", SingleField: optionFilter(quizResultStatuses, "quizzes:constants.resultStatus") },
  ],
};
