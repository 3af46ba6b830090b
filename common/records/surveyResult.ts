import { calculated, choice, declareRecord, flag, link, many, moment, number, owned, ownedOne, text, type RecordOf } from "../record.ts";
import { surveyFieldTypes, surveyGridOptionTypes } from "./survey.ts";

export const surveyResultStatuses = ["active", "archived"] as const;
export type SurveyResultStatus = (typeof surveyResultStatuses)[number];

/** Review status of the answers. */
export const surveyResultReviewStatuses = ["new", "inReview", "completed", "accepted", "rejected"] as const;
export type SurveyResultReviewStatus = (typeof surveyResultReviewStatuses)[number];

/** Submitted form, with a copy of its questions. */
export const surveyResult = declareRecord(
  "surveyResult",
  {
    /** Null once the form is deleted. */
    surveyId: link("survey"),
    status: choice(surveyResultStatuses, { required: true, default: "active" }),
    reviewStatus: choice(surveyResultReviewStatuses, { required: true, default: "new" }),
    /** Respondent: employee or candidate, or null if anonymous. */
    userId: link("user", { guards: true }),
    candidateId: link("candidate", { guards: true }),
    /** Whether a candidate answered, also for anonymous results. */
    byCandidate: flag(),
    reviewerId: link("user"),
    /** User who created the link to the form, and when. */
    assignedById: link("user"),
    assignedAt: moment(),
  },
  {
    scale: ownedOne("surveyScale", "surveyResultId"),
    answers: owned("surveysAnswer", "surveyResultId", "ordering"),
    /** Evaluation respondents whose answer this is. */
    evaluationResultRespondents: many("surveyEvaluationResultRespondent", "surveyResultId"),
  },
  calculated<{
    /** URL to share instead of that of the result's page, if the server has one. */
    link?: string | null;
  }>(),
);

export const surveysAnswer = declareRecord(
  "surveysAnswer",
  {
    surveyResultId: link("surveyResult", { required: true }),
    ordering: number({ integer: true }),
    fieldType: choice(surveyFieldTypes, { required: true }),
    question: text({ required: true }),
    /** Whether a reviewer rates the answer. */
    verify: flag(),
    text: text({ max: 10_000 }),
    /** Score from 0 to 1, by the position on the scale. */
    rating: number({ min: 0, max: 1 }),
    skillId: link("skill"),
    /** Name of the skill once it is deleted. */
    skillName: text(),
  },
  {
    fieldOptions: owned("surveysFieldOption", "answerId", "-ordering"),
    gridOptions: owned("surveysAnswerGridOption", "answerId", "ordering"),
    gridOptionAnswers: owned("surveysAnswerGridOptionAnswer", "answerId"),
  },
);

/** Copy of all options, selected or not, sorted by `ordering` descending. */
export const surveysFieldOption = declareRecord("surveysFieldOption", {
  answerId: link("surveysAnswer", { required: true }),
  text: text({ required: true }),
  selected: flag(),
  ordering: number({ integer: true }),
});

export const surveysAnswerGridOption = declareRecord("surveysAnswerGridOption", {
  answerId: link("surveysAnswer", { required: true }),
  type: choice(surveyGridOptionTypes, { required: true }),
  label: text({ required: true }),
  ordering: number({ integer: true }),
});

/** Selected table cell. */
export const surveysAnswerGridOptionAnswer = declareRecord("surveysAnswerGridOptionAnswer", {
  answerId: link("surveysAnswer", { required: true }),
  rowId: text({ required: true }),
  columnId: text({ required: true }),
});

export type SurveyResult = RecordOf<typeof surveyResult>;
