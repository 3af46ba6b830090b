import type { SurveyStatus } from "#common/records/survey.ts";
import type { SurveyEvaluationStatus } from "#common/records/surveyEvaluation.ts";

/** Those that are made now are active or blocked, and whatever an older one says is as good as active. */
export const shownStatus = (status: SurveyEvaluationStatus): SurveyStatus => (status === "disable" ? status : "enable");
