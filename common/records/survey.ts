import { scaleTypes } from "../kinds.ts";
import {
  calculated,
  choice,
  declareRecord,
  flag,
  json,
  link,
  links,
  many,
  number,
  owned,
  ownedOne,
  text,
  type RecordOf,
} from "../record.ts";
import type { ScalePayload } from "../scales.ts";

/** Purpose of a form. Each company has one eNPS form, and further ones cannot be created. */
export const surveyTypes = ["data", "survey", "evaluation", "application", "enps"] as const;
export type SurveyType = (typeof surveyTypes)[number];

/** Disabled forms cannot be assigned. */
export const surveyStatuses = ["enable", "disable"] as const;
export type SurveyStatus = (typeof surveyStatuses)[number];

/** Types of questions. "survey" and "evaluation" are answered on the scale of the form or evaluation. */
export const surveyFieldTypes = ["text", "check-group", "radio-group", "radio-grid", "check-grid", "survey", "evaluation"] as const;
export type SurveyFieldType = (typeof surveyFieldTypes)[number];

/** Questions answered by a choice per table row. */
export const isGrid = (type: unknown) => type === "radio-grid" || type === "check-grid";
/** Questions answered by a choice from a list. */
export const isGroup = (type: unknown) => type === "radio-group" || type === "check-group";

export const surveyGridOptionTypes = ["column", "row"] as const;

/** Blocks of an application form, in display order. */
export const surveyApplicationBlockTypes = [
  "main_info",
  "address",
  "additional_contacts",
  "portfolio",
  "education",
  "work_experience",
  "skills",
  "languages",
  "salary_expectations",
  "files",
] as const;
export type SurveyApplicationBlockType = (typeof surveyApplicationBlockTypes)[number];

/** Placeholder for the name of the evaluated person, in questions and descriptions. */
export const evaluateeVariable = "{{evaluatee}}";

/** Form, answered through links. */
export const survey = declareRecord(
  "survey",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    status: choice(surveyStatuses, { required: true, default: "enable" }),
    type: choice(surveyTypes, { required: true, default: "data" }),
    /** Hides who gave an answer. */
    isAnonymous: flag(),
    /** Reviewer of the answers. */
    responsibleId: link("user"),
  },
  {
    scale: ownedOne("surveyScale", "surveyId"),
    fields: owned("surveysField", "surveyId", "ordering"),
    applicationBlocks: owned("surveysApplicationBlock", "surveyId", "ordering"),
    vacancies: links("vacancy", "surveys"),
    tokens: many("token", "surveyId"),
  },
  calculated<{
    /** Number of submissions. */
    submitted?: number;
  }>(),
);

/** Question. */
export const surveysField = declareRecord(
  "surveysField",
  {
    surveyId: link("survey", { required: true }),
    fieldType: choice(surveyFieldTypes, { required: true }),
    question: text({ required: true, max: 500 }),
    isRequired: flag(),
    /** Whether a reviewer rates the answer. */
    verify: flag(),
    ordering: number({ integer: true }),
    /** Skill measured in evaluations. */
    skillId: link("skill"),
  },
  { options: owned("surveysOption", "fieldId", "-ordering"), gridOptions: owned("surveysFieldGridOption", "fieldId", "ordering") },
);

/** Sorted by `ordering` descending. */
export const surveysOption = declareRecord("surveysOption", {
  fieldId: link("surveysField", { required: true }),
  text: text({ required: true, max: 190 }),
  ordering: number({ integer: true }),
});

/** Columns and rows are numbered separately, from 1. */
export const surveysFieldGridOption = declareRecord("surveysFieldGridOption", {
  fieldId: link("surveysField", { required: true }),
  type: choice(surveyGridOptionTypes, { required: true }),
  label: text({ required: true, max: 190 }),
  ordering: number({ integer: true }),
});

/** Scale of a form or evaluation; results contain a copy. */
export const surveyScale = declareRecord("surveyScale", {
  surveyId: link("survey", { owner: true }),
  surveyResultId: link("surveyResult", { owner: true }),
  evaluationId: link("surveyEvaluation", { owner: true }),
  evaluationResultId: link("surveyEvaluationResult", { owner: true }),
  type: choice(scaleTypes, { required: true }),
  payload: json<ScalePayload>({ required: true }),
});

/** Settings of one block of an application form, such as the address. */
export const surveysApplicationBlock = declareRecord(
  "surveysApplicationBlock",
  {
    surveyId: link("survey", { required: true }),
    /** Replaces the default title. */
    name: text({ max: 190 }),
    originalName: text({ required: true, max: 190 }),
    type: choice(surveyApplicationBlockTypes, { required: true }),
    ordering: number({ integer: true }),
    visible: flag(),
    description: text({ max: 5000 }),
    allowCustomOption: flag(),
  },
  { applicationBlockFields: owned("surveysApplicationBlockField", "blockId", "ordering") },
);

export const surveysApplicationBlockField = declareRecord("surveysApplicationBlockField", {
  blockId: link("surveysApplicationBlock", { required: true }),
  name: text({ max: 190 }),
  visible: flag(),
  required: flag(),
  allowSalaryRange: flag(),
  cashCurrency: text({ max: 3 }),
  filesLimit: number({ integer: true, min: 0, max: 100 }),
  ordering: number({ integer: true }),
});

export type Survey = RecordOf<typeof survey>;
export type SurveyField = RecordOf<typeof surveysField>;
export type SurveyOption = RecordOf<typeof surveysOption>;
export type SurveyGridOption = RecordOf<typeof surveysFieldGridOption>;
export type SurveyScale = RecordOf<typeof surveyScale>;
export type SurveyApplicationBlock = RecordOf<typeof surveysApplicationBlock>;
export type SurveyApplicationBlockField = RecordOf<typeof surveysApplicationBlockField>;
