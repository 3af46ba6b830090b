import { choice, declareRecord, flag, link, many, moment, number, owned, ownedOne, text, type RecordOf } from "../record.ts";
import { surveyFieldTypes, surveyGridOptionTypes } from "./survey.ts";

export const surveyResultStatuses = ["active", "archived"] as const;
export type SurveyResultStatus = (typeof surveyResultStatuses)[number];

/** How far its answers are rated. */
export const surveyResultReviewStatuses = ["new", "inReview", "completed", "accepted", "rejected"] as const;
export type SurveyResultReviewStatus = (typeof surveyResultReviewStatuses)[number];

/** A form that was filled in. It keeps the questions as they were then, whatever becomes of the form. */
export const surveyResult = declareRecord(
  "surveyResult",
  {
    /** Nothing once the form is deleted. */
    surveyId: link("survey"),
    status: choice(surveyResultStatuses, { required: true, default: "active" }),
    reviewStatus: choice(surveyResultReviewStatuses, { required: true, default: "new" }),
    /** Who answered: an employee, a candidate, or nobody knows who. */
    userId: link("user", { guards: true }),
    candidateId: link("candidate", { guards: true }),
    /** Whether a candidate answered, also where nobody knows which. */
    byCandidate: flag(),
    reviewerId: link("user"),
    /** By whom the link came, and when. */
    assignedById: link("user"),
    assignedAt: moment(),
  },
  {
    scale: ownedOne("surveyScale", "surveyResultId"),
    answers: owned("surveysAnswer", "surveyResultId", "ordering"),
    /** The places in evaluations that it fills. */
    evaluationResultRespondents: many("surveyEvaluationResultRespondent", "surveyResultId"),
  },
);

export const surveysAnswer = declareRecord(
  "surveysAnswer",
  {
    surveyResultId: link("surveyResult", { required: true }),
    ordering: number({ integer: true }),
    fieldType: choice(surveyFieldTypes, { required: true }),
    question: text({ required: true }),
    /** Somebody rates it, or has done so. */
    verify: flag(),
    text: text({ max: 10_000 }),
    /** From 0 to 1: what a position of the scale is worth. */
    rating: number({ min: 0, max: 1 }),
    skillId: link("skill"),
  },
  {
    fieldOptions: owned("surveysFieldOption", "answerId", "-ordering"),
    gridOptions: owned("surveysAnswerGridOption", "answerId", "ordering"),
    gridOptionAnswers: owned("surveysAnswerGridOptionAnswer", "answerId"),
  },
);

/** All options of the question, chosen or not. The first one has the highest number. */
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

/** A chosen cell. */
export const surveysAnswerGridOptionAnswer = declareRecord("surveysAnswerGridOptionAnswer", {
  answerId: link("surveysAnswer", { required: true }),
  rowId: text({ required: true }),
  columnId: text({ required: true }),
});

export type SurveyResult = RecordOf<typeof surveyResult>;
