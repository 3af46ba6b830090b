import { useCallback } from "react";
import { useTranslation } from "react-i18next";

/** Tells what the form of something is called, also after it was deleted. */
export function useFormName() {
  const { t } = useTranslation("surveys");
  return useCallback(
    ({ survey }: { survey?: { name: string } | null }) =>
      survey?.name ?? t("surveys:components.evaluationResultRespondentBox.text.deletedSurvey"),
    [t],
  );
}
