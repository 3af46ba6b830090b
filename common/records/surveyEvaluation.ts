import { calculated, choice, declareRecord, flag, link, many, moment, number, owned, ownedOne, text, type RecordOf } from "../record.ts";

/** Those that are made now are enabled or blocked. */
export const surveyEvaluationStatuses = ["new", "enable", "disable", "accepted", "rejected"] as const;
export type SurveyEvaluationStatus = (typeof surveyEvaluationStatuses)[number];

export const surveyEvaluationResultStatuses = ["assigned", "started", "inReview", "completed"] as const;
export type SurveyEvaluationResultStatus = (typeof surveyEvaluationResultStatuses)[number];

export const surveyEvaluationRespondentStatuses = ["assigned", "inReview", "completed"] as const;
export type SurveyEvaluationRespondentStatus = (typeof surveyEvaluationRespondentStatuses)[number];

/** Who is evaluated: an employee or a candidate, by the member of the run that holds the person. */
export const surveyEvaluateeFields = ["evaluatee", "evaluatee_candidate"] as const;
export type SurveyEvaluateeField = (typeof surveyEvaluateeFields)[number];

const about = {
  name: text({ required: true, max: 190, folded: true }),
  description: text({ max: 5000 }),
  /** The respondents are shown without their names. */
  isAnonymous: flag(),
  /** Who rates the answers that need it. */
  responsibleId: link("user"),
};

/** Several forms around one person, to be used again and again. */
export const surveyEvaluation = declareRecord(
  "surveyEvaluation",
  { ...about, status: choice(surveyEvaluationStatuses, { required: true, default: "enable" }) },
  {
    scale: ownedOne("surveyScale", "evaluationId"),
    respondents: owned("surveyEvaluationRespondent", "evaluationId", "ordering"),
  },
  calculated<{
    /** How many people were evaluated by it. */
    assigmentCount?: number;
    /** Some of the answers are rated by whoever is responsible. */
    isRated?: boolean;
  }>(),
);

/** A place for somebody who answers, such as the supervisor. */
export const surveyEvaluationRespondent = declareRecord("surveyEvaluationRespondent", {
  evaluationId: link("surveyEvaluation", { required: true }),
  name: text({ required: true, max: 190 }),
  note: text({ max: 5000 }),
  /** Nobody is evaluated without somebody in this place. */
  required: flag(),
  ordering: number({ integer: true }),
  /** Nothing once the form is deleted. */
  surveyId: link("survey"),
});

/** A run of an evaluation on one person. */
export const surveyEvaluationResult = declareRecord(
  "surveyEvaluationResult",
  {
    ...about,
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

/** Somebody who is asked about the evaluated person. */
export const surveyEvaluationResultRespondent = declareRecord(
  "surveyEvaluationResultRespondent",
  {
    /** The run. */
    evaluationResultsId: link("surveyEvaluationResult", { required: true }),
    status: choice(surveyEvaluationRespondentStatuses, { required: true, default: "assigned" }),
    ordering: number({ integer: true }),
    /** Nothing where names are not shown. */
    userId: link("user"),
    surveyId: link("survey"),
    surveyResultId: link("surveyResult"),
  },
  {
    /** The link by which the place is filled, until it is. */
    tokens: many("token", "respondentId"),
  },
);

export type SurveyEvaluation = RecordOf<typeof surveyEvaluation>;
export type SurveyEvaluationRespondent = RecordOf<typeof surveyEvaluationRespondent>;
export type SurveyEvaluationResult = RecordOf<typeof surveyEvaluationResult>;
export type SurveyEvaluationResultRespondent = RecordOf<typeof surveyEvaluationResultRespondent>;
