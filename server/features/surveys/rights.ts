import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluationResult, type SurveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import type { SurveyResult } from "#common/records/surveyResult.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { knowsCandidate, visibleCandidates } from "../candidates/rights.ts";

/** The keys to records about employees and to those about candidates. Where nobody is named, either is enough. */
type Keys = { users: Permission; candidates: Permission };

const toList: Keys = { users: "surveys.results.users.other.read", candidates: "surveys.results.candidates.read" };
const toRead: Keys = { users: "surveys.information.users.results.other.read", candidates: "surveys.information.candidates.results.read" };
const toDelete: Keys = { users: "surveys.results.users.delete", candidates: "surveys.results.candidates.delete" };
const toReadRuns: Keys = { users: "surveys.evaluation.results.user.read", candidates: "surveys.evaluation.results.candidate.read" };
const toDeleteRuns: Keys = { users: "surveys.evaluation.results.user.delete", candidates: "surveys.evaluation.results.candidate.delete" };
const toRateRuns: Keys = {
  users: "surveys.evaluation.results.user.verification",
  candidates: "surveys.evaluation.results.candidate.verification",
};

type Subject = { userId?: Id | null; candidateId?: Id | null };
const holds = (person: Person, { users, candidates }: Keys, { userId, candidateId }: Subject) =>
  person.mayAny(userId ? [users] : candidateId ? [candidates] : [users, candidates]);

const knows = (person: Person, { candidateId }: Subject, store: Store) => knowsCandidate(person, candidateId, store);

const evaluated = ({ evaluateeId, evaluatee_candidateId }: Partial<SurveyEvaluationResult>): Subject => ({
  userId: evaluateeId ?? null,
  candidateId: evaluatee_candidateId ?? null,
});

/** The same for lists. */
function visible(context: Context, { users, candidates }: Keys, user: string, candidate: string): Sql | undefined {
  const { person } = context;
  if (!person.may(candidates)) return { sql: person.may(users) ? `${candidate} IS NULL` : "false", values: [] };
  const known = visibleCandidates(context);
  const conditions: Sql[] = [
    ...(person.may(users) ? [] : [{ sql: `${user} IS NULL`, values: [] }]),
    ...(known
      ? [{ sql: `(${candidate} IS NULL OR ${candidate} IN (SELECT id FROM candidate WHERE ${known.sql}))`, values: known.values }]
      : []),
  ];
  if (conditions.length === 0) return undefined;
  return { sql: conditions.map(({ sql }) => sql).join(" AND "), values: conditions.flatMap(({ values }) => values) };
}

export const visibleResults = (context: Context) => visible(context, toList, "userId", "candidateId");
export const visibleRuns = (context: Context) => visible(context, toReadRuns, "evaluateeId", '"evaluatee_candidateId"');

export const mayListResults = (person: Person) => person.mayAny(Object.values(toList));
export const mayListRuns = (person: Person) => person.mayAny(Object.values(toReadRuns));

/** The evaluations to which a result belongs. */
export const runsOf = (store: Store, result: Id): SurveyEvaluationResult[] =>
  store.find(
    surveyEvaluationResult,
    "id IN (SELECT evaluationResultsId FROM surveyEvaluationResultRespondent WHERE surveyResultId = ?)",
    result,
  );

/** Who is to rate the answers: for an evaluation the one whom that names. */
export function responsibleFor(store: Store, { id, surveyId }: Partial<SurveyResult>): Id | null {
  const [run] = id ? runsOf(store, id) : [];
  return run ? run.responsibleId : ((surveyId && store.get(survey, surveyId)?.responsibleId) ?? null);
}

const isResponsible = (person: Person, result: Partial<SurveyResult>, store: Store) => responsibleFor(store, result) === person.id;

export const mayReadOthers = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  holds(person, toRead, result) && knows(person, result, store);

/** People read what they have answered, and what they are to rate. */
export const mayReadResult = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  mayReadOthers(person, result, store) ||
  (result.id !== undefined && (result.userId === person.id || isResponsible(person, result, store)));

export const mayRate = (person: Person, result: Partial<SurveyResult>, store: Store): boolean =>
  person.mayAny(["surveys.users.other.assign", "surveys.candidates.assign"]) ||
  isResponsible(person, result, store) ||
  (result.id !== undefined && runsOf(store, result.id).some((run) => holds(person, toRateRuns, evaluated(run))));

export const mayDeleteResult = (person: Person, result: Partial<SurveyResult>): boolean =>
  result.userId === person.id ? person.may("surveys.results.self.delete") : holds(person, toDelete, result);

export const mayReadRun = (person: Person, run: Partial<SurveyEvaluationResult>, store: Store): boolean =>
  (holds(person, toReadRuns, evaluated(run)) && knows(person, evaluated(run), store)) ||
  (run.id !== undefined && run.responsibleId === person.id);

export const mayDeleteRun = (person: Person, run: Partial<SurveyEvaluationResult>): boolean => holds(person, toDeleteRuns, evaluated(run));
