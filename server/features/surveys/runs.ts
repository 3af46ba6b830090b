import {
  candidateEvaluationResults,
  surveyEvaluationResult,
  surveyEvaluationResultRespondent,
  userEvaluationResults,
} from "#common/records/surveyEvaluation.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf } from "../../engine/filters.ts";
import { resource } from "../../engine/resource.ts";

const served = resource({
  path: "/surveys/common/evaluations/results",
  record: surveyEvaluationResult,
  rights: { read: "surveys.evaluation.results.user.read", write: "surveys.evaluation.results.user.delete" },
  event: "surveys:evaluation.result.update",
  orderBy: ["name", "updated_at"],
  filters: { status: oneOf("status"), surveysEvaluationIds: oneOf("evaluationId"), responsibleIds: oneOf("responsibleId") },
  asked: { evaluatee_candidate: "evaluateeCandidate" },
  rows: [{ record: surveyEvaluationResultRespondent, brings: ["user", "survey", "surveyResult"] }],
});

export const surveyRuns = {
  ...served,
  extensions: [{ adds: userEvaluationResults }, { adds: candidateEvaluationResults }],
} satisfies Feature;
