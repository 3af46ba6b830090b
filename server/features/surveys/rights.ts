/*
 * Decides who may list, read, review, rate and delete survey results and evaluations. Two kinds of
 * rule work side by side: SQL conditions that narrow whole lists, and checks of a single record
 * for one person. Both combine permission keys, chosen by whether the subject is an employee or a
 * candidate, with the question whether the person may know that candidate. The single checks also
 * let in people by their role, as respondent or as the one responsible.
 */
import type { Id } from "#common/api.ts";
import { keysTo, resultKeys, runKeys, subjectOf, type KeysByKind, type Subject } from "#common/permissions/surveyKeys.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluationResult, type SurveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import type { SurveyResult } from "#common/records/surveyResult.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { knowsCandidate, visibleCandidates } from "../candidates/public.ts";

const holds = (person: Person, keys: KeysByKind, subject: Subject) => person.mayAny(keysTo(keys, subject));

const knows = (person: Person, { candidateId }: Subject, store: Store) => knowsCandidate(person, candidateId, store);

/** Of which records somebody may know, in SQL. */
function visible(context: Context, { users, candidates }: KeysByKind, user: string, candidate: string): Sql | undefined {
  const { person } = context;
  // Without the permission for candidates, at most the employees' records remain; without either
  // permission, "false" matches no row.
  if (!person.may(candidates)) return { sql: person.may(users) ? `${candidate} IS NULL` : "false", values: [] };
  const known = visibleCandidates(context);
  // Each condition removes one group of rows. Somebody with only the candidates' permission and a
  // limited view of them gets `userId IS NULL AND (candidateId IS NULL OR candidateId IN (...))`.
  const conditions: Sql[] = [
    ...(person.may(users) ? [] : [{ sql: `${user} IS NULL`, values: [] }]),
    ...(known
      ? [{ sql: `(${candidate} IS NULL OR ${candidate} IN (SELECT id FROM candidate WHERE ${known.sql}))`, values: known.values }]
      : []),
  ];
  // Undefined means no restriction, unlike "false" above.
  if (conditions.length === 0) return undefined;
  // Texts and values are joined in the same order, so that each placeholder meets its own value.
  return { sql: conditions.map(({ sql }) => sql).join(" AND "), values: conditions.flatMap(({ values }) => values) };
}

/**
 * Column names go into the SQL as they stand, so they have to be constants like these.
 */
export const visibleResults = (context: Context) => visible(context, resultKeys.list, "userId", "candidateId");
export const visibleRuns = (context: Context) => visible(context, runKeys.read, "evaluateeId", '"evaluatee_candidateId"');

/**
 * One of the two permissions is enough to open the list; `visibleResults` then limits its rows.
 */
export const mayListResults = (person: Person) => person.mayAny(Object.values(resultKeys.list));
export const mayListRuns = (person: Person) => person.mayAny(Object.values(runKeys.read));

/** The evaluations to which a result belongs. */
export const runsOf = (store: Store, result: Id): SurveyEvaluationResult[] =>
  store.find(
    surveyEvaluationResult,
    "id IN (SELECT evaluationResultsId FROM surveyEvaluationResultRespondent WHERE surveyResultId = ?)",
    result,
  );

/** Who is to rate the answers: for an evaluation the one whom that names. */
export function responsibleFor(store: Store, { id, surveyId }: Partial<SurveyResult>): Id | null {
  // Once an evaluation is found, its `responsibleId` counts even if it is null: a form whose
  // responsible person is 7 gives null here, not 7. If there are several evaluations, the first
  // one found decides.
  const [run] = id ? runsOf(store, id) : [];
  return run ? run.responsibleId : ((surveyId && store.get(survey, surveyId)?.responsibleId) ?? null);
}

const isResponsible = (person: Person, result: Partial<SurveyResult>, store: Store) => responsibleFor(store, result) === person.id;

export const mayReadOthers = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  holds(person, resultKeys.read, result) && knows(person, result, store);

/** People read what they have answered, and what they are to rate. */
export const mayReadResult = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  mayReadOthers(person, result, store) ||
  (result.id !== undefined && (result.userId === person.id || isResponsible(person, result, store)));

/** To say how far the rating of answers has come. Having given them is no ground for it. */
export const mayReview = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  result.userId !== person.id ? mayReadResult(person, result, store) : isResponsible(person, result, store);

/**
 * The two assign permissions apply to any result. The last rule goes by the person evaluated, not
 * by the respondent.
 */
export const mayRate = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  person.mayAny(["surveys.users.other.assign", "surveys.candidates.assign"]) ||
  isResponsible(person, result, store) ||
  (result.id !== undefined && runsOf(store, result.id).some((run) => holds(person, runKeys.rate, subjectOf(run))));

/**
 * For their own result, people need the separate permission; the general ones to delete results do
 * not help them.
 */
export const mayDeleteResult = (person: Person, result: Partial<SurveyResult>): boolean =>
  result.userId === person.id ? person.may("surveys.results.self.delete") : holds(person, resultKeys.delete, result);

/**
 * The responsible person needs neither a permission nor sight of the candidate, but only for an
 * evaluation that has an id.
 */
export const mayReadRun = (person: Person, run: Partial<SurveyEvaluationResult>, store: Store): boolean =>
  (holds(person, runKeys.read, subjectOf(run)) && knows(person, subjectOf(run), store)) ||
  (run.id !== undefined && run.responsibleId === person.id);

/**
 * Being responsible for an evaluation is not enough to delete it.
 */
export const mayDeleteRun = (person: Person, run: Partial<SurveyEvaluationResult>): boolean =>
  holds(person, runKeys.delete, subjectOf(run));
