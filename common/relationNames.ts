/**
 * Names by which requests include relations and counts, for each kind of record, if they differ from the property in snake case. Relations of
 * included records are listed if requests name them too, such as "blocks.schema".
 */
export const relationNames: Record<string, Record<string, string>> = {
  analyticRegularReport: {
    "regularReportsData.schema": "regular_reports_data.schema",
    "regularReportsData.schema.sections": "regular_reports_data.schema.sections",
    "regularReportsData.schema.sections.fields": "regular_reports_data.schema.sections.fields",
  },
  analyticReport: {
    "blocks.schema": "blocks.schema",
    "blocks.fieldsValues": "blocks.fields_values",
    "blocks.fieldsValues.field": "blocks.fields_values.field",
    "blocks.fieldsValues.field.section": "blocks.fields_values.field.section",
  },
  candidate: {
    languages: "languages_ranges",
    linkedVacancies: "linked_vacancies.*",
    skills: "skills_ranges",
    usersCandidates: "users",
  },
  candidatesVacancy: { linkedSteps: "candidate_steps" },
  department: { usersCount: "users.count", vacanciesCount: "vacancies.count" },
  file: { createdBy: "user" },
  group: { members: "member" },
  platform: { candidatesCount: "candidates_vacancies.count", vacanciesCount: "linked_vacancies.count" },
  process: { assignedCount: "assigned.count", startedCount: "assigned.count" },
  profile: {
    assignedProcesses: "processes",
    languages: "languages_ranges",
    processAssignedCount: "process_assign_count",
    quizResults: "quizzes_results",
    skills: "skills_ranges",
  },
  quiz: { questions: "questions.question", submitted: "results.count" },
  quizQuestion: { quizzesCount: "quizzes.count" },
  survey: { applicationBlocks: "applications", submitted: "results.count" },
  surveyEvaluation: { assigmentCount: "results.count" },
  user: {
    assignedProcesses: "processes",
    languages: "languages_ranges",
    processAssignedCount: "process_assign_count",
    quizResults: "quizzes_results",
    skills: "skills_ranges",
  },
  vacancy: {
    activeCandidatesCount: "vacancy_active_candidates_count",
    candidatesCount: "vacancy_candidates_count",
    platformsVacancies: "platform_vacancy",
    vacancySteps: "steps",
  },
};
