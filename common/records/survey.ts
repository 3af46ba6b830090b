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
import type { Token } from "./token.ts";

/** What a form is for. Nobody makes an eNPS form: every company has one. */
export const surveyTypes = ["data", "survey", "evaluation", "application", "enps"] as const;
export type SurveyType = (typeof surveyTypes)[number];

/** A blocked form is handed out no more. */
export const surveyStatuses = ["enable", "disable"] as const;
export type SurveyStatus = (typeof surveyStatuses)[number];

export const surveyFieldTypes = ["text", "check-group", "radio-group", "radio-grid", "check-grid", "survey", "evaluation"] as const;
export type SurveyFieldType = (typeof surveyFieldTypes)[number];

/** What is answered by a choice in each row of a table. */
export const isGrid = (type: unknown) => type === "radio-grid" || type === "check-grid";
/** What is answered by a choice from a list. */
export const isGroup = (type: unknown) => type === "radio-group" || type === "check-group";

export const surveyGridOptionTypes = ["column", "row"] as const;

/** The parts of an application form, in their order. */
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

/** In questions and descriptions the name of whoever is evaluated stands in its place. */
export const evaluateeVariable = "{{evaluatee}}";

/** What somebody is asked, by a link. */
export const survey = declareRecord(
  "survey",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    status: choice(surveyStatuses, { required: true, default: "enable" }),
    type: choice(surveyTypes, { required: true, default: "data" }),
    /** Nobody learns who gave an answer. */
    isAnonymous: flag(),
    /** Who rates the answers that need it. */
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
    /** How often it was answered. */
    submitted?: number;
    /** The link by which anybody may answer, for those who hand forms out. */
    reusable?: Pick<Token, "id" | "token" | "link"> | null;
  }>(),
);

/** A question. */
export const surveysField = declareRecord(
  "surveysField",
  {
    surveyId: link("survey", { required: true }),
    fieldType: choice(surveyFieldTypes, { required: true }),
    question: text({ required: true, max: 500 }),
    isRequired: flag(),
    /** Somebody rates the answer. */
    verify: flag(),
    ordering: number({ integer: true }),
    /** What an evaluation measures by it. */
    skillId: link("skill"),
  },
  { options: owned("surveysOption", "fieldId", "-ordering"), gridOptions: owned("surveysFieldGridOption", "fieldId", "ordering") },
);

/** The first one has the highest number. */
export const surveysOption = declareRecord("surveysOption", {
  fieldId: link("surveysField", { required: true }),
  text: text({ required: true, max: 190 }),
  ordering: number({ integer: true }),
});

/** Columns and rows are numbered from 1, each for themselves. */
export const surveysFieldGridOption = declareRecord("surveysFieldGridOption", {
  fieldId: link("surveysField", { required: true }),
  type: choice(surveyGridOptionTypes, { required: true }),
  label: text({ required: true, max: 190 }),
  ordering: number({ integer: true }),
});

/** It belongs to a form or an evaluation, and as a copy to what was answered on it. */
export const surveyScale = declareRecord("surveyScale", {
  surveyId: link("survey", { owner: true }),
  surveyResultId: link("surveyResult", { owner: true }),
  evaluationId: link("surveyEvaluation", { owner: true }),
  evaluationResultId: link("surveyEvaluationResult", { owner: true }),
  type: choice(scaleTypes, { required: true }),
  payload: json<ScalePayload>({ required: true }),
});

/** What an application form asks of one thing, such as an address. */
export const surveysApplicationBlock = declareRecord(
  "surveysApplicationBlock",
  {
    surveyId: link("survey", { required: true }),
    /** In place of the usual title. */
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
