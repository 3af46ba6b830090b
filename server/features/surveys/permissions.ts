import type { Id } from "#common/api.ts";
import { keysForSubject, resultKeys, runKeys, subjectOf, type KeysByKind, type Subject } from "#common/permissions/surveyKeys.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluationResult, type SurveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import type { SurveyResult } from "#common/records/surveyResult.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { canSeeCandidate, visibleCandidates } from "../candidates/public.ts";

const hasPermission = (person: Person, keys: KeysByKind, subject: Subject) => person.canAny(keysForSubject(keys, subject));

const canSeeSubject = (person: Person, { candidateId }: Subject, store: Store) => canSeeCandidate(person, candidateId, store);

/**
 * Condition for the results or evaluations that the user may see, by the permissions for employees and candidates. Undefined if the user may
 * see all of them.
 */
function visible(context: Context, { users, candidates }: KeysByKind, userColumn: string, candidateColumn: string): Sql | undefined {
  const [canReadUsers, canReadCandidates] = [context.person.can(users), context.person.can(candidates)];
  if (!canReadCandidates) return { sql: canReadUsers ? `${candidateColumn} IS NULL` : "false", values: [] };
  const conditions: Sql[] = [];
  if (!canReadUsers) conditions.push({ sql: `${userColumn} IS NULL`, values: [] });
  const candidateCondition = visibleCandidates(context);
  if (candidateCondition)
    conditions.push({
      sql: `(${candidateColumn} IS NULL OR ${candidateColumn} IN (SELECT id FROM candidate WHERE ${candidateCondition.sql}))`,
      values: candidateCondition.values,
    });
  if (conditions.length === 0) return undefined;
  return { sql: conditions.map(({ sql }) => sql).join(" AND "), values: conditions.flatMap(({ values }) => values) };
}

export const visibleResults = (context: Context) => visible(context, resultKeys.list, "userId", "candidateId");
export const visibleRuns = (context: Context) => visible(context, runKeys.read, "evaluateeId", '"evaluatee_candidateId"');

export const canListResults = (person: Person) => person.canAny(Object.values(resultKeys.list));
export const canListRuns = (person: Person) => person.canAny(Object.values(runKeys.read));

/** Returns the evaluations to which a result belongs. */
export const runsOf = (store: Store, result: Id): SurveyEvaluationResult[] =>
  store.find(
    surveyEvaluationResult,
    "id IN (SELECT evaluationResultsId FROM surveyEvaluationResultRespondent WHERE surveyResultId = ?)",
    result,
  );

/** Returns the person responsible for rating the answers: that of the evaluation, if the result belongs to one, else that of the form. */
export function responsibleFor(store: Store, { id, surveyId }: Partial<SurveyResult>): Id | null {
  const [run] = id ? runsOf(store, id) : [];
  return run ? run.responsibleId : ((surveyId && store.get(survey, surveyId)?.responsibleId) ?? null);
}

const isResponsible = (person: Person, result: Partial<SurveyResult>, store: Store) => responsibleFor(store, result) === person.id;

export const canReadByPermission = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  hasPermission(person, resultKeys.read, result) && canSeeSubject(person, result, store);

/** People can read their own answers, those that they rate, and those of evaluations that they can read. */
export const canReadResult = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  canReadByPermission(person, result, store) ||
  (result.id !== undefined &&
    (result.userId === person.id ||
      isResponsible(person, result, store) ||
      runsOf(store, result.id).some((run) => canReadRun(person, run, store))));

/** Checks whether a person can change a result's review status. Respondents only can if they are responsible for rating the answers. */
export const canReview = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  result.userId === person.id ? isResponsible(person, result, store) : canReadResult(person, result, store);

export const canRate = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  person.canAny(["surveys.users.other.assign", "surveys.candidates.assign"]) ||
  isResponsible(person, result, store) ||
  (result.id !== undefined && runsOf(store, result.id).some((run) => hasPermission(person, runKeys.rate, subjectOf(run))));

export const canDeleteResult = (person: Person, result: Partial<SurveyResult>): boolean =>
  result.userId === person.id ? person.can("surveys.results.self.delete") : hasPermission(person, resultKeys.delete, result);

export const canReadRun = (person: Person, run: Partial<SurveyEvaluationResult>, store: Store): boolean =>
  (hasPermission(person, runKeys.read, subjectOf(run)) && canSeeSubject(person, subjectOf(run), store)) ||
  (run.id !== undefined && run.responsibleId === person.id);

export const canDeleteRun = (person: Person, run: Partial<SurveyEvaluationResult>): boolean =>
  hasPermission(person, runKeys.delete, subjectOf(run));
