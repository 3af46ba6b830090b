import type { Id } from "#common/api.ts";
import type { AssignTreadEntry, ProcessAssignEntry } from "../store.ts";

export type ProcessSteps = ProcessAssignEntry["assignTreads"];

export const stepsInOrder = <T extends Pick<AssignTreadEntry, "ordering">>(steps: readonly T[] | null | undefined): T[] =>
  (steps ?? []).toSorted((one, other) => (one.ordering ?? 0) - (other.ordering ?? 0));

type Viewer = { id: Id | null; canCompleteAny: boolean };

/** Checks whether the user can complete a step now. The service repeats the check. */
export function canComplete({ strict, userId }: ProcessAssignEntry, step: AssignTreadEntry, { id, canCompleteAny }: Viewer): boolean {
  if (step.status === "success" || (strict && step.status !== "pending")) return false;
  const isAllowed = (userId === id && step.selfApproved) || step.responsible?.some(({ user }) => user?.id === id);
  return canCompleteAny || !!isAllowed;
}

export type FormOrTest = {
  id: Id;
  /** URL where the employee answers. */
  link: string | null;
  name: string;
  /** Id of the form or test itself, whereas `id` belongs to its use in the step. */
  itemId: Id;
  /** Status of the result, if there is one. */
  state?: string | undefined;
};

/** Returns the forms or tests of a step with the status of their results. */
export function formsOrTestsOf({ type, relSurveys, relQuizzes, surveyResults, quizzesResults }: AssignTreadEntry): FormOrTest[] {
  if (type === "form")
    return (relSurveys ?? []).map(({ id, link, surveyId, survey }) => {
      const result = surveyResults?.find((one) => one.surveyId === surveyId);
      return { id, link, name: survey?.name ?? "", itemId: surveyId, state: result?.reviewStatus };
    });
  if (type === "test")
    return (relQuizzes ?? []).map(({ id, link, quizId, quiz }) => {
      const result = quizzesResults?.find((one) => one.quizId === quizId);
      return { id, link, name: quiz?.name ?? "", itemId: quizId, state: result?.status };
    });
  return [];
}
