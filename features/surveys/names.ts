import type { SectionNames } from "#kit/section/names.ts";

const module = "surveys";

// Names, paths and permissions of the four sections.

/** Surveys, which the interface calls forms. "survey" is also one of their types: a form whose answers are rated on a scale. */
export const surveysNames = {
  key: "surveys",
  url: "/forms",
  title: "surveys:navMenu.forms",
  permissions: { read: "surveys.forms.read", write: "surveys.module.write" },
  module,
} as const satisfies SectionNames;

/** Results: the answers of a respondent to a survey. */
export const resultsNames = {
  key: "surveys.results",
  url: "/forms/results",
  param: "resultId",
  permissions: { read: ["surveys.results.candidates.read", "surveys.results.users.other.read"], write: "surveys.module.write" },
  hasForm: false,
  module,
} as const satisfies SectionNames;

/** Evaluations: several surveys about one person. */
export const evaluationsNames = {
  key: "surveys.evaluations",
  url: "/forms/evaluations",
  param: "evaluationId",
  permissions: { read: "surveys.evaluation.read", write: "surveys.evaluation.write" },
  module,
} as const satisfies SectionNames;

/** Evaluation runs: evaluations that were started for a person. */
export const runsNames = {
  key: "surveys.evaluationResults",
  url: "/forms/evaluations/results",
  param: "evaluationResultId",
  permissions: {
    read: ["surveys.evaluation.results.candidate.read", "surveys.evaluation.results.user.read"],
    write: "surveys.evaluation.write",
  },
  hasForm: false,
  module,
} as const satisfies SectionNames;
