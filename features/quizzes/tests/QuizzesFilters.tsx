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
      Several: (props) => <VacanciesMultiSelectField {...props} vacancyStatus="all" />,
    },
    { name: "questionIds", needs: ["quizzes.questions.read"], Several: QuizzesQuestionsMultiSelectField },
    { name: "status", One: optionFilter(quizStatuses, "quizzes:constants.status") },
  ],
};
