import { calculated, choice, declareRecord, flag, link, moment, number, owned, ownedOne, text, type RecordOf } from "../record.ts";

/** Stored statuses. New evaluations only use "enable" and "disable". */
export const surveyEvaluationStatuses = ["new", "enable", "disable", "accepted", "rejected"] as const;
export type SurveyEvaluationStatus = (typeof surveyEvaluationStatuses)[number];

export const surveyEvaluationResultStatuses = ["assigned", "started", "inReview", "completed"] as const;
export type SurveyEvaluationResultStatus = (typeof surveyEvaluationResultStatuses)[number];

export const surveyEvaluationRespondentStatuses = ["assigned", "inReview", "completed"] as const;
export type SurveyEvaluationRespondentStatus = (typeof surveyEvaluationRespondentStatuses)[number];

/** Properties of a run that refer to the evaluated employee or candidate. */
export const surveyEvaluateeFields = ["evaluatee", "evaluatee_candidate"] as const;
export type SurveyEvaluateeField = (typeof surveyEvaluateeFields)[number];

const evaluationFields = {
  name: text({ required: true, max: 190, folded: true }),
  description: text({ max: 5000 }),
  /** Hides the names of respondents. */
  isAnonymous: flag(),
  /** Reviewer of the answers. */
  responsibleId: link("user"),
};

/** Reusable evaluation: several forms about one person. */
export const surveyEvaluation = declareRecord(
  "surveyEvaluation",
  { ...evaluationFields, status: choice(surveyEvaluationStatuses, { required: true, default: "enable" }) },
  {
    scale: ownedOne("surveyScale", "evaluationId"),
    respondents: owned("surveyEvaluationRespondent", "evaluationId", "ordering"),
  },
  calculated<{
    /** Number of runs. */
    assigmentCount?: number;
    /** Whether a reviewer rates some of the answers. */
    isRated?: boolean;
  }>(),
);

/** Respondent slot, such as the supervisor. */
export const surveyEvaluationRespondent = declareRecord("surveyEvaluationRespondent", {
  evaluationId: link("surveyEvaluation", { required: true }),
  name: text({ required: true, max: 190 }),
  note: text({ max: 5000 }),
  /** Whether a run needs a respondent in this slot. */
  required: flag(),
  ordering: number({ integer: true }),
  /** Null once the form is deleted. */
  surveyId: link("survey"),
});

/** Evaluation run about one person. */
export const surveyEvaluationResult = declareRecord(
  "surveyEvaluationResult",
  {
    ...evaluationFields,
    evaluationId: link("surveyEvaluation"),
    status: choice(surveyEvaluationResultStatuses, { required: true, default: "assigned" }),
    evaluateeId: link("user", { guards: true }),
    evaluatee_candidateId: link("candidate", { guards: true }),
    assignedAt: moment({ required: true }),
  },
  {
    scale: ownedOne("surveyScale", "evaluationResultId"),
    respondents: owned("surveyEvaluationResultRespondent", "evaluationResultsId", "ordering"),
  },
);

/** Respondent of a run. */
export const surveyEvaluationResultRespondent = declareRecord("surveyEvaluationResultRespondent", {
  /** Evaluation run. */
  evaluationResultsId: link("surveyEvaluationResult", { required: true }),
  status: choice(surveyEvaluationRespondentStatuses, { required: true, default: "assigned" }),
  ordering: number({ integer: true }),
  /** Null if the evaluation is anonymous. */
  userId: link("user"),
  surveyId: link("survey"),
  surveyResultId: link("surveyResult"),
});

export type SurveyEvaluation = RecordOf<typeof surveyEvaluation>;
export type SurveyEvaluationRespondent = RecordOf<typeof surveyEvaluationRespondent>;
export type SurveyEvaluationResult = RecordOf<typeof surveyEvaluationResult>;
export type SurveyEvaluationResultRespondent = RecordOf<typeof surveyEvaluationResultRespondent>;
