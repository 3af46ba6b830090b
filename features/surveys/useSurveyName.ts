import { useCallback } from "react";
import { useTranslation } from "react-i18next";

/** Returns a function that names the survey of a result or respondent, even if it was deleted. */
export function useSurveyName() {
  const { t } = useTranslation("surveys");
  return useCallback(
    ({ survey }: { survey?: { name: string } | null }) =>
      survey?.name ?? t("surveys:components.evaluationResultRespondentBox.text.deletedSurvey"),
    [t],
  );
}
