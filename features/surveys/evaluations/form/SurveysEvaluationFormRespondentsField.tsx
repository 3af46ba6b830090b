/*
 * Edits the form's `respondents` array as a list of boxes. `useEditorList` provides the list and
 * its operations, `content` renders the box at an index, and `RespondentEditor` binds its inputs
 * to paths below that index. The values therefore stay in the surrounding form, and no row is
 * passed down.
 */
import { memo } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { SurveysSingleSelectField } from "../../pickers.tsx";
import { newRespondent } from "./values.ts";

const texts = "surveys:components.evaluationFormResponsibleField";
/**
 * Defined once, so that the picker gets the same array on every render.
 */
const types = ["evaluation"] as const;

/** Edits a respondent slot: its name and the survey to answer. */
const RespondentEditor = memo(function RespondentEditor({ index }: { index: number }) {
  const { t } = useTranslation("surveys");
  // The path for index 2 and `surveyId` is `respondents.2.surveyId`, the one under which the
  // schema reports a missing survey. Both have to change together.
  const fieldName = (property: string) => `respondents.${index}.${property}`;
  return (
    <>
      <div className="grid gap-5 sm:grid-cols-2">
        <InputTextField name={fieldName("name")} required markDirty label={t(`${texts}.fieldLabel.name`)} />
        <SurveysSingleSelectField name={fieldName("surveyId")} required markDirty types={types} />
      </div>
      <SwitchField name={fieldName("required")} markDirty label={t(`${texts}.fieldLabel.required`)} />
      <TextEditor fieldName={fieldName("note")} markDirty title={t(`${texts}.fieldLabel.note`)} />
    </>
  );
});

const content = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <RespondentEditor index={index} />
  </CloneFormWrapper>
);

/** Edits the respondent slots of an evaluation, in the order in which they are shown. */
export function SurveysEvaluationFormRespondentsField() {
  const { t } = useTranslation("surveys");
  const list = useEditorList("respondents", newRespondent);
  // This is also true for an error inside a slot, such as a missing survey. The alert is shown
  // only without slots, though, so its error text about required respondents does not appear next
  // to filled boxes.
  const hasError = !!useFormState({ name: "respondents" }).errors.respondents;
  return (
    <DynamicBoxEditField
      {...list}
      content={content}
      title={(_field, index) => `${index + 1}. ${t(`${texts}.title`)}`}
      showAlert={!list.fields.length}
      alertColor={hasError ? "error" : "info"}
      alert={t(hasError ? `${texts}.validation.respondents.required` : `${texts}.alert`)}
      addButtonText={t(`${texts}.button.addRespondent`)}
    />
  );
}
