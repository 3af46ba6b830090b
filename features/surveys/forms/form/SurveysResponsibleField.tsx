/*
 * Shows the reviewer picker while at least one question has verify set and the survey type allows
 * a reviewer. It follows the form's current values, so it comes and goes during editing.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { hasScaleAndReviewer, type QuestionValues } from "../../questions/questions.ts";

/**
 * The default covers a form whose questions have not been set yet.
 */
const needsReviewer = (questions: QuestionValues[] = []) => questions.some(({ verify }) => verify);

/** Selects the reviewer, if the survey needs one for the answers to any question. */
export function SurveysResponsibleField() {
  const { t } = useTranslation("surveys");
  // With compute, typing in a question does not re-render this field; only a change of the boolean
  // does.
  const isNeeded = useWatch({ name: "fields", compute: needsReviewer });
  const type = useWatch({ name: "type" });
  // The schema demands a reviewer under the same two conditions, so a hidden picker cannot block
  // saving.
  if (!isNeeded || !hasScaleAndReviewer(type)) return null;
  return (
    <FormCard title={t("surveys:components.responsibleField.title")}>
      <UsersSingleSelectField name="responsibleId" required markDirty />
    </FormCard>
  );
}
