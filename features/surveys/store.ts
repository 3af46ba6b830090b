/*
 * Declares the sections for surveys, their results, evaluations and evaluation runs. Each
 * declaration combines its names and the shared paging settings with a record, a path and the
 * relations to load. The relation lists are used twice, as values for the section and as the
 * source of the entry type, so a relation added to a list also appears in the type. Rules about
 * single records sit in `isAllowed`, next to the permissions of the commands.
 */
import { runKeys } from "#common/permissions/surveyKeys.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluation, surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { respondentOf } from "#features/tokens/public.ts";
import { declareSection, type SectionSettings } from "#kit/section/section.ts";
import { deletionKeys, canDeleteResult } from "./permissions.ts";
import { evaluationsNames, resultsNames, runsNames, surveysNames } from "./names.ts";

/**
 * Spread into all four sections. `satisfies` checks the settings against the type but keeps their
 * exact literal types.
 */
const paged = { paged: true, hasPage: true, savedListState: ["filters", "perPage", "page"] } satisfies Partial<SectionSettings>;

/**
 * `as const` keeps the paths as literals, which `SurveyEntry` needs to turn them into a union.
 * These are paths within the record; the names sent to the server stand in `requestRelations` and
 * can differ, such as `applications` there.
 */
const surveyRelations = [
  "fields.skill",
  "fields.options",
  "fields.gridOptions",
  "applicationBlocks.applicationBlockFields",
  "scale",
  "vacancies",
  "responsible.position",
  "tokens.user",
  "tokens.candidate",
  "tokens.assignedBy",
] as const;

/** A survey with its relations. Surveys from lists have no questions. */
export type SurveyEntry = RecordWith<"survey", (typeof surveyRelations)[number]>;

/**
 * The list requests just the result count and the tokens, while a single survey also brings its
 * questions, scale and responsible person.
 */
export const surveys = declareSection({
  ...surveysNames,
  ...paged,
  record: survey,
  path: "/surveys/common",
  savedAs: "surveys.common.list",
  relations: surveyRelations,
  requestRelations: { list: ["results.count", "tokens"], item: ["fields", "applications", "vacancies", "tokens", "scale", "responsible"] },
  select: { orderDir: "asc", filters: { status: "enable" } },
  formLinksBackToPage: true,
  notCopied: ["tokens", "vacancies"],
  // every company has exactly one survey of this type, so it cannot be copied
  isAllowed: (command, { type }) => command !== "copy" || type !== "enps",
  event: "surveys:common.update",
});

/**
 * The paths reach down to the evaluation runs that a result belongs to, with their scale and the
 * evaluated person.
 */
const resultRelations = [
  "answers.skill",
  "answers.fieldOptions",
  "answers.gridOptions",
  "answers.gridOptionAnswers",
  "survey.scale",
  "survey.responsible",
  "scale",
  "user.position",
  "candidate",
  "reviewer",
  "assignedBy",
  "evaluationResultRespondents.evaluationResults.scale",
  "evaluationResultRespondents.evaluationResults.evaluatee",
  "evaluationResultRespondents.evaluationResults.evaluatee_candidate",
] as const;

export type SurveyResultEntry = RecordWith<"surveyResult", (typeof resultRelations)[number]>;

/**
 * Deletion is checked in two steps: `some` accepts one of the deletion keys for the command, then
 * `canDeleteResult` decides about the individual result, with the viewer's id at hand.
 */
export const surveyResults = declareSection({
  ...resultsNames,
  ...paged,
  one: "Result",
  record: surveyResult,
  path: "/surveys/results",
  relations: resultRelations,
  requestRelations: {
    list: ["surveys", "candidates", "users", "answers"],
    item: ["answers", "candidates", "surveys", "users", "reviewer", "assigned_by", "scale", "evaluation_result_respondents"],
  },
  list: { orderBy: "created_at" },
  // The title is the respondent's name, and it is undefined if the result has no respondent.
  windowTitleOf: (result) => respondentOf(result)?.name,
  commandPermissions: { view: "surveys.module.write", delete: { required: deletionKeys, compare: "some" } },
  // results have no form, so deleting is the only command to check
  isAllowed: (_command, result, can, viewer) => canDeleteResult(result, { can, id: viewer }),
  event: "surveys:result.update",
});

/**
 * The list leaves out `responsible`, although the entry type includes it, so code that works on
 * list entries should not count on it.
 */
const evaluationRelations = ["scale", "respondents.survey", "responsible"] as const;

export type SurveyEvaluationEntry = RecordWith<"surveyEvaluation", (typeof evaluationRelations)[number]>;

export const surveyEvaluations = declareSection({
  ...evaluationsNames,
  ...paged,
  one: "Evaluation",
  record: surveyEvaluation,
  path: "/surveys/evaluations",
  relations: { list: ["scale", "respondents.survey"], item: evaluationRelations },
  requestRelations: { list: ["scale", "respondents", "results.count"], item: ["scale", "respondents", "responsible"] },
  select: { orderDir: "asc" },
  formLinksBackToPage: true,
  event: "surveys:evaluation.update",
});

/**
 * The evaluated person is either a user or a candidate, so both relations are listed.
 */
const runRelations = [
  "scale",
  "respondents.user.position",
  "respondents.survey.tokens",
  "respondents.surveyResult.answers.skill",
  "responsible",
  "evaluatee.position",
  "evaluatee_candidate.linkedVacancies.vacancy",
] as const;

export type SurveyEvaluationResultEntry = RecordWith<"surveyEvaluationResult", (typeof runRelations)[number]>;

/**
 * Deleting needs the key that fits the evaluated person: the users key with an `evaluateeId`, the
 * candidates key with an `evaluatee_candidateId`. Holding just the other key is not enough.
 */
export const surveyEvaluationResults = declareSection({
  ...runsNames,
  ...paged,
  one: "EvaluationResult",
  record: surveyEvaluationResult,
  path: "/surveys/common/evaluations/results",
  relations: runRelations,
  requestRelations: {
    list: ["scale", "respondents", "evaluatee", "evaluatee_candidate"],
    item: ["scale", "respondents", "responsible", "evaluatee", "evaluatee_candidate"],
  },
  commandPermissions: { delete: { required: Object.values(runKeys.delete), compare: "some" } },
  // neither condition is met if the evaluated person was deleted
  isAllowed: (_, { evaluateeId, evaluatee_candidateId }, can) =>
    (!!evaluateeId && can(runKeys.delete.users)) || (!!evaluatee_candidateId && can(runKeys.delete.candidates)),
  event: "surveys:evaluation.result.update",
});
