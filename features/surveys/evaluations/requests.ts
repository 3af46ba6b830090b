import type { Id } from "#common/api.ts";
import type { SurveyEvaluateeField } from "#common/records/surveyEvaluation.ts";
import { post } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { surveyEvaluations } from "../store.ts";

export type Assignment = {
  evaluable: { entityId: Id; entityType: SurveyEvaluateeField };
  /** Somebody for each place; an optional one may stay empty. */
  respondents: { surveyId: Id; userId?: Id; ordering: number }[];
};

export const { useRequests: useEvaluationRequests } = declareRequests(
  "surveys.evaluations.requests",
  {
    /** Starts a run of an evaluation, and gives its id. */
    assign: async ({ id, ...body }: Assignment & { id: Id }) => {
      const { entities } = await post(["surveys", "evaluations", id], body);
      return Object.keys(entities.surveyEvaluationResult ?? {});
    },
  },
  { tells: { assign: () => "" }, tell: surveyEvaluations.store.item.actions.touchResponse },
);
