/*
 * Finds the person whom a respondent evaluates, and that person's name. The path leads from the
 * respondent to the evaluation and on to its subject.
 */
import type { Id } from "#common/api.ts";
import { subjectOf, type Subject } from "#common/permissions/surveyKeys.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import type { Store } from "../../engine/data/store.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";

/** Returns the person evaluated by a respondent's link. */
export function evaluateeOf(store: Store, respondentId: Id | null | undefined): Subject | undefined {
  // Each lookup depends on the one before, so a null id ends in undefined without a query.
  const respondent = respondentId && store.get(surveyEvaluationResultRespondent, respondentId);
  const run = respondent && store.get(surveyEvaluationResult, respondent.evaluationResultsId);
  return run ? subjectOf(run) : undefined;
}

/** Returns the name of the person evaluated by a respondent's link. */
export function nameOfEvaluatee(store: Store, respondentId: Id | null): string | undefined {
  // Without a subject, both ids are undefined and so is the name.
  const { userId, candidateId } = evaluateeOf(store, respondentId) ?? {};
  if (userId) return nameOfUser(store, userId);
  return candidateId ? nameOfCandidate(store, candidateId) : undefined;
}
