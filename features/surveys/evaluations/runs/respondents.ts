import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import type { SurveyEvaluationRespondentStatus } from "#common/records/surveyEvaluation.ts";

type WithUser = { user?: { name: string } | null };

/** Returns a function that names respondents. Anonymous and deleted ones are numbered. */
export function useRespondentNames(isAnonymous: boolean | null | undefined) {
  const { t } = useTranslation("surveys");
  return useCallback(
    ({ user }: WithUser, index: number) =>
      user?.name ??
      `${t(`surveys:components.evaluationResultRespondentBox.text.${isAnonymous ? "anonymous" : "deletedUser"}`)} ${index + 1}`,
    [t, isAnonymous],
  );
}

type Finisher = { status: SurveyEvaluationRespondentStatus; updatedAt: string };

/** Returns the respondent who finished last. If two finished at the same time, the first in the list is returned. */
export const lastFinisher = <R extends Finisher>(respondents: readonly R[]) =>
  respondents
    .filter(({ status }) => status === "completed")
    .reduce<R | undefined>((last, one) => (last && Date.parse(last.updatedAt) >= Date.parse(one.updatedAt) ? last : one), undefined);
