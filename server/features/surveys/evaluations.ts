/*
 * Defines evaluations as a resource: respondents who each fill in a form, plus a scale for rating.
 * On a write, readBody drops the scale when the evaluation already exists, and check works out
 * which forms would remain after the change before it judges them. Reads add a cached count of
 * runs and whether answers need rating. Both paths use needRating, because a form with a question
 * marked verify calls for a reviewer.
 */
import type { Id } from "#common/api.ts";
import { survey, surveysField } from "#common/records/survey.ts";
import { surveyEvaluation, surveyEvaluationRespondent, type SurveyEvaluation } from "#common/records/surveyEvaluation.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import { oneOf } from "../../engine/filters.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { invalidFields, type FieldErrors } from "../../engine/httpError.ts";
import { resource } from "../../engine/resource.ts";
import { assignEvaluation } from "./assign.ts";
import { checkScale } from "./check.ts";

const path = "/surveys/evaluations";

const messages = {
  noRespondents: {
    en: "An evaluation needs at least one respondent",
    ua: "Оцінюванню потрібен хоча б один респондент",
    ru: "Для оценивания нужен хотя бы один респондент",
  },
  wrongFormType: {
    en: "Respondents of an evaluation fill in forms of the type “Evaluation”",
    ua: "Респонденти оцінювання заповнюють опитування типу «Оцінювання»",
    ru: "Респонденты оценивания заполняют опросы типа «Оценивание»",
  },
};

/**
 * An aggregate without GROUP BY returns a row even when nothing matches, with a total of 0, so the
 * non-null assertion holds.
 */
const countRuns = (store: Store, id: Id): number =>
  store.remember(
    `runs of ${id}`,
    () => store.first<{ total: number }>("SELECT count(*) AS total FROM surveyEvaluationResult WHERE evaluationId = ?", id)!.total,
  );

/** Checks whether answers to these forms have to be rated. */
const needRating = (store: Store, forms: unknown[]): boolean =>
  store.find(surveysField, "verify AND surveyId IN (SELECT value FROM json_each(?)) LIMIT 1", JSON.stringify(forms)).length > 0;

const storedForms = (store: Store, id: Id) =>
  store.find(surveyEvaluationRespondent, "evaluationId = ?", id).map(({ surveyId }) => surveyId);

/** Returns the evaluation's forms after a change. */
function formsAfter(store: Store, { rows }: Change<typeof surveyEvaluation>, record?: SurveyEvaluation) {
  const existing = record ? store.find(surveyEvaluationRespondent, "evaluationId = ?", record.id) : [];
  const formOf = (id?: Id) => existing.find((respondent) => respondent.id === id)?.surveyId;
  // Undefined means that the row did not send a form, so the stored one is kept; null passes
  // through and fails in check. If r1 has form A and r2 has form B, a change that lists r1 without
  // surveyId and a new row with form C gives [A, C]. A change without respondents gives [A, B].
  return (
    rows.respondents?.map(({ id, change }) => (change.values.surveyId === undefined ? formOf(id) : change.values.surveyId)) ??
    existing.map(({ surveyId }) => surveyId)
  );
}

function check({ store }: Call, change: Change<typeof surveyEvaluation>, record?: SurveyEvaluation): void {
  const { rows, values } = change;
  const errors: FieldErrors = {};
  if (!record && !rows.scale?.length) errors.scale = [{ message: "required" }];
  checkScale(rows.scale, errors);
  const forms = formsAfter(store, change, record);
  if (rows.respondents || !record) {
    // The order matters: missing ids are ruled out before the lookup that asserts them. A form
    // that cannot be found also fails the type test, since its type is then undefined.
    if (forms.length === 0) errors.respondents = [{ message: messages.noRespondents }];
    else if (forms.some((id) => !id)) errors.respondents = [{ message: "required" }];
    else if (forms.some((id) => store.get(survey, id!)?.type !== "evaluation")) errors.respondents = [{ message: messages.wrongFormType }];
  }
  // Sent values override stored ones, so an explicit null removes the reviewer, which fails below
  // if the forms need rating.
  const { responsibleId } = { ...record, ...values };
  // an evaluation whose reviewer was deleted can still be edited
  const hasLostReviewer = record && !record.responsibleId && needRating(store, storedForms(store, record.id));
  if (needRating(store, forms) && !responsibleId && !hasLostReviewer) errors.responsibleId = [{ message: "required" }];
  // Thrown only at the end, so that one response can name several wrong fields.
  if (Object.keys(errors).length > 0) throw invalidFields(errors);
}

export const surveyEvaluations = resource({
  path,
  record: surveyEvaluation,
  permissions: { read: "surveys.evaluation.read", write: "surveys.evaluation.write" },
  event: "surveys:evaluation.update",
  orderBy: ["name", "status", "updated_at"],
  filters: { status: oneOf("status") },
  derive: ({ id }, { store }) => ({ assigmentCount: countRuns(store, id), isRated: needRating(store, storedForms(store, id)) }),
  fieldAliases: { responsible: "responsibleId" },
  // the scale cannot change, since results depend on it
  readBody: ({ scale, ...body }, _, record) => (record ? body : { ...body, scale }),
  check,
  rows: [{ record: surveyEvaluationRespondent, included: ["survey"] }],
  routes: [userRoute("POST", `${path}/:id`, idempotent(assignEvaluation))],
});
