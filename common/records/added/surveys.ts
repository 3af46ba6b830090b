import { extend, links, many } from "../../record.ts";
import { candidate } from "../candidate.ts";
import { user } from "../user.ts";
import { vacancy } from "../vacancy.ts";

/** Forms used by a vacancy. */
export const vacancySurveys = extend(vacancy, { surveys: links("survey") });
/** Forms that people answered. For candidates, `tokens` are their links to forms and tests that they have not answered yet. */
export const userSurveyResults = extend(user, { surveyResults: many("surveyResult", "userId", "-createdAt") }, ["surveyResults.survey"]);
export const candidateSurveyResults = extend(
  candidate,
  { surveyResults: many("surveyResult", "candidateId", "-createdAt"), tokens: many("token", "candidateId") },
  ["surveyResults.survey", "tokens.survey", "tokens.quiz", "tokens.assignedBy"],
);
/** Evaluations of people. */
export const userEvaluationResults = extend(user, { evaluationResults: many("surveyEvaluationResult", "evaluateeId") });
export const candidateEvaluationResults = extend(candidate, {
  evaluationResults: many("surveyEvaluationResult", "evaluatee_candidateId"),
});

declare module "../../record.ts" {
  interface Extensions {
    vacancySurveys: typeof vacancySurveys;
    userSurveyResults: typeof userSurveyResults;
    candidateSurveyResults: typeof candidateSurveyResults;
    userEvaluationResults: typeof userEvaluationResults;
    candidateEvaluationResults: typeof candidateEvaluationResults;
  }
}
