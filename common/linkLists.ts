/** Links to one record that responses contain as lists, by kind, with the names of these lists. */
export const linkLists = {
  token: { user: "users", candidate: "candidates", survey: "surveys", quiz: "quizzes", assignedBy: "assignedBy" },
  /** Only in responses with a form's result. */
  surveyEvaluationResultRespondent: { evaluationResults: "evaluation_results" },
};
