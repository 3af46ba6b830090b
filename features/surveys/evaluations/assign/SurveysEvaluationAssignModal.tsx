/*
 * Shows the dialog that starts an evaluation run. The outer component reloads the evaluation and
 * mounts the form once that has succeeded, so the form starts with current respondent slots. The
 * form submits through `useDialogForm`, reports success with `onAssigned`, and then either lets
 * the dialog close or replaces the fields with a notice and a button that opens the run.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useEffect, useState } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import type { SurveyEvaluateeField } from "#common/records/surveyEvaluation.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { CandidatesSingleSelectField } from "#features/candidates/public.ts";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { surveyEvaluations, type SurveyEvaluationEntry } from "../../store.ts";
import { useEvaluationRequests } from "../requests.ts";
import { RespondentField } from "./RespondentField.tsx";
import { assignSchema, hasMissingSurvey, updateRespondentSlots, respondentSlotsOf, toAssignment, type AssignValues } from "./rules.ts";

const texts = "surveys:modals.evaluationAssign";

type AssignProps = {
  evaluationId: Id;
  /** Property of the run for the evaluated person: `evaluatee` for an employee, `evaluatee_candidate` for a candidate. */
  evaluable: SurveyEvaluateeField;
  /**
   * Called after a successful request, whether or not there is a run to open.
   */
  onAssigned: () => void;
};

/** Starts an evaluation run: selects the evaluated person and the respondents. */
export function SurveysEvaluationAssignModal(props: AssignProps) {
  const { item, status, load } = surveyEvaluations.hooks.useItemById(props.evaluationId);
  // Holds the form back even if `item` is already there from an earlier load. It is never set back
  // to false, so later reloads do not unmount the form and lose its input.
  const [isRefreshed, setRefreshed] = useState(false);
  async function refresh() {
    // After a failed load the flag stays false, and the retry button of the error message runs
    // this function again.
    if (await load()) setRefreshed(true);
  }
  // respondent slots may have changed since the list was loaded
  useMountEffect(() => void refresh());
  if (item && isRefreshed) return <AssignForm {...props} evaluation={item} />;
  return status === "error" ? <LoadErrorMessage retry={refresh} /> : <Spinner className="mx-auto my-10" />;
}

function AssignForm({ evaluationId, evaluable, onAssigned, evaluation }: AssignProps & { evaluation: SurveyEvaluationEntry }) {
  const { t } = useTranslation("surveys");
  const { update, actions, close } = useCurrentModal();
  const { assign } = useEvaluationRequests();
  const navigate = useNavigate();
  const [isAssigned, setAssigned] = useState(false);
  const methods = useForm<AssignValues>({
    resolver: formResolver(assignSchema),
    defaultValues: { entityId: "", respondents: respondentSlotsOf(evaluation) },
  });
  const { errors } = methods.formState;
  // Watched so that a selection in one slot updates the others. With employees a and b in the
  // first two of three slots, the first excludes b, the second a, and the third both.
  const respondents = useWatch({ control: methods.control, name: "respondents" });
  const isSurveyMissing = hasMissingSurvey(respondents);
  // Default values are read once, so a later change of `evaluation` has to be written into the
  // form. Employees stay selected where slot and survey are unchanged; right after mounting this
  // yields the defaults again.
  useEffect(
    () => methods.setValue("respondents", updateRespondentSlots(evaluation, methods.getValues("respondents"))),
    [evaluation, methods],
  );

  useDialogForm(methods, async (values) => {
    // The schema does not check for deleted surveys and the alert below does not block submitting.
    // `toAssignment` relies on each slot having a survey id, so this check must come first.
    if (hasMissingSurvey(values.respondents)) return false;
    const runs = await assign({ id: evaluationId, ...toAssignment(values, evaluable) });
    // Returning false keeps the dialog open with its input, and `onAssigned` is not called.
    if (!runs) return false;
    onAssigned();
    const [runId] = runs;
    // the response has no run that the user may read, so the dialog closes instead of offering to open the run
    if (!runId) return true;
    setAssigned(true);
    // The key `redirect` must match the `action` of the button set below.
    actions({
      redirect() {
        close();
        void navigate(`/forms/evaluations/results/${runId}`);
      },
    });
    update({ buttons: [{ title: t(`${texts}.button.redirect`), action: "redirect", variant: "contained" }], mergeStrategy: "rewrite" });
    // Keeps the dialog open although the request succeeded, so that the user can see the notice
    // and use the button.
    return false;
  });

  // Comes after all the hooks, since an earlier return would change their order between renders.
  if (isAssigned)
    return (
      <Alert severity="info" className="mx-5 mb-5">
        {t(`${texts}.alert.linkSuccess`)}
      </Alert>
    );
  const evaluateeProps = { name: "entityId", required: true, label: t(`${texts}.fieldLabel.evaluatee`) };
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      {evaluable === "evaluatee" ? <UsersSingleSelectField {...evaluateeProps} /> : <CandidatesSingleSelectField {...evaluateeProps} />}
      {respondents.map((slot, index) => (
        <RespondentField
          key={index}
          slot={slot}
          name={`respondents.${index}.userId`}
          takenIds={respondents.flatMap(({ userId }, otherIndex) => (userId && otherIndex !== index ? userId : []))}
        />
      ))}
      {errors.respondents?.root && <Alert severity="error">{t(errors.respondents.root.message ?? "")}</Alert>}
      {isSurveyMissing && <Alert severity="error">{t(`${texts}.alert.respondents.survey`)}</Alert>}
    </FormWrapper>
  );
}
