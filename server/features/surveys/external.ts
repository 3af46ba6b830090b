/*
 * Turns the token of a survey link into the form behind it. openLink finds the link, checks that
 * it is open, and gathers the form, its questions, the scale and, for a link from an evaluation,
 * the run and its respondent. It returns whole records for use on the server, while showForm
 * passes on a chosen subset to the visitor. The evaluated person's name is put into the texts in
 * openLink, so its callers get them ready to show.
 */
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import {
  evaluateeVariable,
  survey,
  surveyScale,
  surveysField,
  surveysFieldGridOption,
  surveysOption,
  type Survey,
  type SurveyField,
  type SurveyGridOption,
  type SurveyOption,
  type SurveyScale,
} from "#common/records/survey.ts";
import {
  surveyEvaluationResult,
  surveyEvaluationResultRespondent,
  type SurveyEvaluationResult,
  type SurveyEvaluationResultRespondent,
} from "#common/records/surveyEvaluation.ts";
import type { Token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import type { OpenCall } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { notFound } from "../../engine/httpError.ts";
import { findToken } from "../../engine/tokens.ts";
import { isOpen } from "../tokens/public.ts";

/** A question as respondents see it. */
export type FormQuestion = Omit<SurveyField, "options" | "gridOptions"> & { options: SurveyOption[]; gridOptions: SurveyGridOption[] };

/** The form that a link opens. */
export type OpenedForm = {
  link: Token;
  form: Survey;
  questions: FormQuestion[];
  scale: SurveyScale | null;
  isAnonymous: boolean;
  /** The evaluation to which the link belongs, if any, and its respondent. */
  run?: SurveyEvaluationResult | undefined;
  respondent?: SurveyEvaluationResultRespondent | undefined;
};

/**
 * Loads options for all questions with one query per kind and groups them in memory, instead of
 * querying for each question. The order from SQL survives, because Map.groupBy keeps the order of
 * rows within each group.
 */
function questionsOf(store: Store, form: Id): FormQuestion[] {
  const questions = store.find(surveysField, "surveyId = ? ORDER BY ordering, _row", form);
  // The ids travel as one JSON parameter that json_each expands, so the SQL stays the same for any
  // number of questions. A form without questions gives [], which matches no rows.
  const ids = JSON.stringify(questions.map(({ id }) => id));
  // Ends with ORDER BY on purpose: each query below must append its own sort columns.
  const ofQuestions = "fieldId IN (SELECT value FROM json_each(?)) ORDER BY";
  // unlike in other lists, the first option has the highest `ordering`
  const options = Map.groupBy(store.find(surveysOption, `${ofQuestions} ordering DESC, _row`, ids), ({ fieldId }) => fieldId);
  const gridOptions = Map.groupBy(store.find(surveysFieldGridOption, `${ofQuestions} ordering, _row`, ids), ({ fieldId }) => fieldId);
  // Questions without options have no group in the maps, so they get empty arrays and callers can
  // map over them without a check.
  return questions.map((question) => ({
    ...question,
    options: options.get(question.id) ?? [],
    gridOptions: gridOptions.get(question.id) ?? [],
  }));
}

/** Returns the evaluated person's name, which questions can contain. */
function evaluateeNameOf(store: Store, { evaluateeId, evaluatee_candidateId: candidateId }: SurveyEvaluationResult): string {
  const employee = evaluateeId && store.get(user, evaluateeId);
  // The candidate is tried when no employee is set and also when the employee's record cannot be
  // found.
  const person = employee || (candidateId && store.get(candidate, candidateId));
  // An empty string still counts as a name in openLink, so the variable disappears from the texts
  // instead of being shown to the respondent.
  return person ? `${person.firstName} ${person.lastName}` : "";
}

/** Returns the form that a link opens. Unknown, used and ended links are not found. */
export function openLink(store: Store, tokenText: string, now: Date): OpenedForm {
  const link = findToken(store, "surveyAccess", tokenText, now) ?? findToken(store, "surveyAccessReusable", tokenText, now);
  const form = link?.surveyId ? store.get(survey, link.surveyId) : undefined;
  if (!link || !form || !isOpen(store, link)) throw notFound();
  const respondent = link.respondentId ? store.get(surveyEvaluationResultRespondent, link.respondentId) : undefined;
  const run = respondent && store.get(surveyEvaluationResult, respondent.evaluationResultsId);
  const name = run && evaluateeNameOf(store, run);
  // Outside an evaluation the name is undefined and texts stay as written. The replacement is a
  // function because replaceAll gives patterns such as $& a special meaning in a replacement
  // string; this way a name that contains them is inserted literally.
  const insertName = <T extends string | null>(template: T) =>
    name === undefined ? template : (template?.replaceAll(evaluateeVariable, () => name) as T);
  // A run has a scale of its own, and the form's scale is not used as a substitute for it. The
  // result is null if no row matches.
  const [scale = null] = run ? store.find(surveyScale, "evaluationResultId = ?", run.id) : store.find(surveyScale, "surveyId = ?", form.id);
  return {
    link,
    form: { ...form, description: insertName(form.description) },
    questions: questionsOf(store, form.id).map((question) => ({ ...question, question: insertName(question.question) })),
    scale,
    isAnonymous: link.isAnonymous || form.isAnonymous || !!run?.isAnonymous,
    run,
    respondent,
  };
}

/** Responds with the form for a visitor, who sees no names except the evaluated person's. */
export function showForm({ store, params, now }: OpenCall) {
  // Fields are copied one by one, so a property added to a record later stays out of this response
  // until it is named here. Options carry no ordering, so their position in the array is what
  // tells the client their order.
  const { form, questions, scale, isAnonymous } = openLink(store, params.token!, now);
  return {
    data: {
      id: form.id,
      name: form.name,
      description: form.description,
      isAnonymous,
      scale: scale && { id: scale.id, type: scale.type, payload: scale.payload },
      fields: questions.map(({ id, fieldType, question, isRequired, verify, ordering, options, gridOptions }) => ({
        id,
        fieldType,
        question,
        isRequired,
        verify,
        ordering,
        options: options.map((option) => ({ id: option.id, text: option.text })),
        gridOptions: gridOptions.map((option) => ({
          id: option.id,
          type: option.type,
          label: option.label,
          ordering: option.ordering,
        })),
      })),
    },
  };
}
