import type { Feature } from "../engine/feature.ts";
import { surveyEvaluations } from "./surveys/evaluations.ts";
import { surveys } from "./surveys/forms.ts";
import { notifySuccessors, resumeStuckRunsJob } from "./surveys/leaving.ts";
import { surveyResults } from "./surveys/results.ts";
import { surveyRuns } from "./surveys/runs.ts";
import { surveyAnswering } from "./surveys/submit.ts";

/** Forms, their results, and evaluations, which combine several forms about one person. */
export const surveyFeatures: Feature[] = [
  { ...surveys, on: { personLeaves: notifySuccessors }, jobs: { "surveys.settle": resumeStuckRunsJob } },
  surveyAnswering,
  surveyResults,
  surveyEvaluations,
  surveyRuns,
];
