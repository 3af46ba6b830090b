/*
 * Declares the vacancy, question and status filters for tests. The first two name a permission in
 * `needs`, while the status filter has none and offers the values of `quizStatuses`.
 */
import { quizStatuses } from "#common/records/quiz.ts";
import { VacanciesMultiSelectField } from "#features/vacancies/public.ts";
import { optionFilter } from "#kit/section/optionFilter.tsx";
import type { SectionFilter } from "#kit/section/SectionFilters.tsx";
import { QuizzesQuestionsMultiSelectField } from "../pickers.tsx";

/** Filters of the list of tests. */
export const filters: SectionFilter = {
  fields: [
    {
      name: "vacancyIds",
      needs: ["vacancies.module.read"],
      // Set after the spread, so it overrides a `vacancyStatus` in the props.
      MultiField: (props) => <VacanciesMultiSelectField {...props} vacancyStatus="all" />,
    },
    { name: "questionIds", needs: ["quizzes.questions.read"], MultiField: QuizzesQuestionsMultiSelectField },
    { name: "status", SingleField: optionFilter(quizStatuses, "quizzes:constants.status") },
  ],
};
