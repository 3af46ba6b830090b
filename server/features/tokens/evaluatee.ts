import type { Id } from "#common/api.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import type { Store } from "../../engine/data/store.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";

/** Returns the name of the person evaluated by a respondent's link. */
export function nameOfEvaluatee(store: Store, respondentId: Id | null): string | undefined {
  const respondent = respondentId && store.get(surveyEvaluationResultRespondent, respondentId);
  const run = respondent && store.get(surveyEvaluationResult, respondent.evaluationResultsId);
  if (!run) return undefined;
  const { evaluateeId, evaluatee_candidateId: candidateId } = run;
  if (evaluateeId) return nameOfUser(store, evaluateeId);
  return candidateId ? nameOfCandidate(store, candidateId) : undefined;
}
