import type { Id } from "#common/api.ts";
import type { SurveyEvaluateeField } from "#common/records/surveyEvaluation.ts";
import { post } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { surveyEvaluations } from "../store.ts";

export type Assignment = {
  evaluable: { entityId: Id; entityType: SurveyEvaluateeField };
  /** Employee for each respondent slot; optional slots may have none. */
  respondents: { surveyId: Id; userId?: Id; ordering: number }[];
};

export const { useRequests: useEvaluationRequests } = declareRequests(
  "surveys.evaluations.requests",
  {
    /** Starts an evaluation run. Returns a list with its id, which is empty if the user cannot read the run. */
    assign: async ({ id, ...body }: Assignment & { id: Id }) => {
      const { entities } = await post(["surveys", "evaluations", id], body);
      return Object.keys(entities.surveyEvaluationResult ?? {});
    },
  },
  // the text of the success message contains no value
  { successMessages: { assign: () => "" }, showMessage: surveyEvaluations.store.item.actions.touchResponse },
);
