/*
 * Renders the form that creates, copies or edits a survey, with RecordForm holding the state and
 * submitting it. A stored survey passes through rowsOf to become form values; surveySchema checks
 * these on the way out and turns them into request values, and toBody adjusts the result for
 * sending. The cards between share that one form state by field name, so a change of "type" in one
 * of them shows or hides parts of others.
 */
import { useMemo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { hasScaleAndReviewer } from "../../questions/questions.ts";
import { SurveysQuestionsField } from "../../questions/SurveysQuestionsField.tsx";
import { SurveysScaleField } from "../../scale/SurveysScaleField.tsx";
import { surveys, type SurveyEntry } from "../../store.ts";
import { useEvaluateeVariable } from "../../useEvaluateeVariable.tsx";
import { SurveysApplicationBlocksField } from "./application/SurveysApplicationBlocksField.tsx";
import { MainCard } from "./MainCard.tsx";
import { surveySchema } from "./rules.ts";
import { SurveysResponsibleField } from "./SurveysResponsibleField.tsx";
import { draftFields, rowsOf, toBody } from "./values.ts";

/**
 * Both lists are arrays from the start, because the schema and the cards read their length. With
 * no blocks, the section for application blocks renders nothing.
 */
const empty = { scale: null, fields: [], applicationBlocks: [] };

/** Edits the scale, if surveys of the selected type have one. */
function ScaleField() {
  // Watching the type here, inside RecordForm, re-renders only this part when the type changes.
  return hasScaleAndReviewer(useWatch({ name: "type" })) && <SurveysScaleField markDirty />;
}

/**
 * The variable's toolbar button appears for evaluations only, but its hook runs for every type,
 * since hooks cannot be called conditionally.
 */
function Description({ label }: { label: string }) {
  const isEvaluation = useWatch({ name: "type" }) === "evaluation";
  const variable = useEvaluateeVariable();
  return <TextEditor fieldName="description" aria-label={label} markDirty customToolbarIcon={isEvaluation ? [variable] : undefined} />;
}

export function SurveysForm(props: RecordFormProps<SurveyEntry>) {
  const { mode, status } = props;
  const { t } = useTranslation("surveys");
  const { load } = surveys.hooks.useItem();
  const title = (name: string) => t(`surveys:components.form.sectionTitle.${name}`);
  const isNew = mode !== "edit";
  // when editing, the form waits for the full record: a survey from a list has no questions
  const item = isNew || props.item?.fields ? props.item : undefined;
  // Looks at the stored questions, not at the edited ones, so switching on verification in the
  // form does not change it.
  const needsReviewer = !!item?.fields?.some(({ verify }) => verify);
  /** Whether the survey needs a reviewer, but has none because the employee was deleted. */
  const hasLostReviewer = !isNew && needsReviewer && !item?.responsibleId;
  // The schema is rebuilt only when the flag flips, for example once the full record arrives
  // without a reviewer.
  const schema = useMemo(() => surveySchema({ hasLostReviewer }), [hasLostReviewer]);

  // A failed load replaces the form only while there is no full record to edit; new surveys and
  // copies never end up here.
  if (!isNew && !item && status === "error") return <LoadErrorMessage retry={load} />;
  return (
    <RecordForm
      {...props}
      item={item}
      schema={schema}
      toBody={toBody}
      draftFields={draftFields}
      rows={{ empty, of: (survey) => rowsOf(survey, { isCopy: mode === "copy" }) }}
    >
      <FormCard title={title("mainInfo")}>
        <MainCard isNew={isNew} />
      </FormCard>
      {/* an existing survey keeps its scale, since results depend on it */}
      {isNew && <ScaleField />}
      <FormCard title={title("description")}>
        <Description label={title("description")} />
      </FormCard>
      <SurveysApplicationBlocksField />
      <WhenLoaded>
        <SurveysQuestionsField />
      </WhenLoaded>
      <SurveysResponsibleField />
    </RecordForm>
  );
}
