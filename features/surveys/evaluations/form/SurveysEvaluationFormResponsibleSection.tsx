/*
 * Watches the chosen surveys and shows the reviewer field once `useNeedsReviewer` returns true.
 * That hook also loads the questions into the store, where the form's validation and request look
 * them up. For false, and for undefined while questions are missing, nothing is rendered.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { useNeedsReviewer } from "./useNeedsReviewer.ts";
import type { RespondentValues } from "./values.ts";

/**
 * Reduces the watched value to the survey ids, so typing a slot's name or note does not change it.
 */
const surveyIdsOf = (respondents: RespondentValues[]) => respondents.map(({ surveyId }) => surveyId);

/** Selects the reviewer, if any of the surveys needs one. */
export function SurveysEvaluationFormResponsibleSection() {
  const { t } = useTranslation("surveys.evaluations");
  const needsReviewer = useNeedsReviewer(useWatch({ name: "respondents", compute: surveyIdsOf }));
  const title = t("surveys.evaluations:components.form.sectionTitle.responsible");
  return (
    needsReviewer && (
      <FormCard title={title} required>
        <UsersSingleSelectField name="responsibleId" label="" dialogTitle={title} markDirty />
      </FormCard>
    )
  );
}
