import type { SurveyStatus } from "#common/records/survey.ts";
import type { SurveyEvaluationStatus } from "#common/records/surveyEvaluation.ts";

/** Converts the status of an evaluation to "enable" or "disable". Statuses that only older evaluations have count as enabled. */
export const shownStatus = (status: SurveyEvaluationStatus): SurveyStatus => (status === "disable" ? status : "enable");
