import { surveyEvaluation, surveyEvaluationRespondent } from "#common/records/surveyEvaluation.ts";
import { oneOf } from "../../engine/filters.ts";
import { resource } from "../../engine/resource.ts";

export const surveyEvaluations = resource({
  path: "/surveys/evaluations",
  record: surveyEvaluation,
  rights: { read: "surveys.evaluation.read", write: "surveys.evaluation.write" },
  event: "surveys:evaluation.update",
  orderBy: ["name", "status", "updated_at"],
  filters: { status: oneOf("status") },
  counts: { assigmentCount: "runs" },
  words: { responsible: "responsibleId" },
  rows: [{ record: surveyEvaluationRespondent, brings: ["survey"] }],
});
