/*
 * Connects one evaluation record to its input fields, its validation and its request.
 * `toEvaluationFormValues` turns the scale and respondents into form values, the fields edit them
 * by name, `evaluationSchema` checks them, and `toEvaluationPayload` builds the body. Schema and
 * body share one reviewer check, which reads survey questions from the store. Those questions are
 * loaded by the responsible section below, so it has to stay mounted even while it shows nothing.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { surveyStatuses } from "#common/records/survey.ts";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { SurveysScaleField } from "../../scale/SurveysScaleField.tsx";
import type { SurveyEvaluationEntry } from "../../store.ts";
import { useEvaluateeVariable } from "../../useEvaluateeVariable.tsx";
import { evaluationSchema } from "./rules.ts";
import { SurveysEvaluationFormRespondentsField } from "./SurveysEvaluationFormRespondentsField.tsx";
import { SurveysEvaluationFormResponsibleSection } from "./SurveysEvaluationFormResponsibleSection.tsx";
import { useReviewerCheck } from "./useNeedsReviewer.ts";
import { newRespondent, toEvaluationFormValues, toEvaluationPayload, type EvaluationRows } from "./values.ts";

const texts = "surveys.evaluations:components.form";
const empty: EvaluationRows = { scale: null, respondents: [] };
/**
 * The reviewer is edited as `responsibleId` but sent as `responsible`, hence the mapping between
 * the two names.
 */
const draftFields = { responsibleId: "responsible", respondents: { row: newRespondent } };

/** Edits an evaluation: its respondents with their surveys, and the scale. */
export function SurveysEvaluationForm(props: RecordFormProps<SurveyEvaluationEntry>) {
  const { t } = useTranslation(["surveys.evaluations", "surveys"]);
  const { mode, item } = props;
  // A copy counts as new: it shows the scale field and sends its scale, which an edit does not.
  const isNew = mode !== "edit";
  const variable = useEvaluateeVariable();
  // This is a function, not a result. It reads the store when called, so validation and the
  // request also see questions that were loaded after the last render.
  const surveysNeedReviewer = useReviewerCheck();
  /** Whether the evaluation needs a reviewer, but has none because the employee was deleted. */
  const hasLostReviewer = !isNew && !!item?.isRated && !item.responsibleId;
  const schema = useMemo(() => evaluationSchema({ surveysNeedReviewer, hasLostReviewer }), [surveysNeedReviewer, hasLostReviewer]);
  const label = (name: string) => t(`${texts}.fieldLabel.${name}`);
  const title = (name: string) => t(`${texts}.sectionTitle.${name}`);

  return (
    <RecordForm
      {...props}
      schema={schema}
      rows={{ empty, of: (evaluation) => toEvaluationFormValues(evaluation, { isCopy: mode === "copy" }) }}
      alwaysSent="all"
      draftFields={draftFields}
      toBody={(values: Partial<EvaluationRows>) => {
        // The check can return undefined: if one survey is loaded without a question to verify and
        // another is not loaded yet, the body gets no `responsible` key. With no respondents it
        // returns false, and `responsible` becomes null.
        const surveyIds = (values.respondents ?? []).map(({ surveyId }) => surveyId);
        return toEvaluationPayload(values, { isNew, needsReviewer: surveysNeedReviewer(surveyIds) });
      }}
    >
      <FormCard title={title("mainInfo")}>
        <div className="grid gap-5 md:grid-cols-3">
          <InputTextField name="name" required markDirty label={label("name")} />
          <InputSelectField
            name="status"
            markDirty
            label={label("status")}
            options={surveyStatuses.map((value) => ({ value, label: t(`surveys:constants.status.${value}`) }))}
          />
          <SwitchField name="isAnonymous" markDirty label={label("isAnonymous")} className="md:mt-5" />
        </div>
      </FormCard>
      {isNew && <SurveysScaleField />}
      <FormCard title={title("description")}>
        <TextEditor fieldName="description" markDirty aria-label={title("description")} customToolbarIcon={[variable]} />
      </FormCard>
      <WhenLoaded>
        <SurveysEvaluationFormRespondentsField />
        <SurveysEvaluationFormResponsibleSection />
      </WhenLoaded>
    </RecordForm>
  );
}
