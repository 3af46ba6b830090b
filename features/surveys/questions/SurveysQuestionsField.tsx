/*
 * Connects the form's `fields` array to a list of question cards, each drawn by `content` with a
 * `QuestionEditor`. `kindsOf` reduces the watched questions to their kinds, which determine the
 * card titles and whether another question can be added. The type of the survey decides whether
 * the cards get a button for the evaluatee variable and whether the field operations are disabled.
 */
import { useMemo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { evaluateeVariable, type SurveyType } from "#common/records/survey.ts";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { RowButton } from "#kit/editors/RowButton.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { useEvaluateeVariable } from "../useEvaluateeVariable.tsx";
import { QuestionEditor } from "./QuestionEditor.tsx";
import { newQuestion, type QuestionValues } from "./questions.ts";

const texts = "surveys:components.formQuestionsField";

const content = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <QuestionEditor index={index} markDirty />
  </CloneFormWrapper>
);
/**
 * The default gives an empty array while `fields` is undefined, so that `kinds.includes` and
 * `kinds[index]` work from the first render.
 */
const kindsOf = (questions: QuestionValues[] = []) => questions.map(({ fieldType }) => fieldType);

/** Edits the questions of a survey, with a card for each. */
export function SurveysQuestionsField() {
  const { t } = useTranslation("surveys");
  const list = useEditorList("fields", newQuestion);
  // Editing the text of a question leaves the computed kinds equal, as they contain nothing but
  // `fieldType`.
  const kinds = useWatch({ name: "fields", compute: kindsOf });
  const type: SurveyType = useWatch({ name: "type" });
  // The error counts only while the list is empty. Errors inside existing questions are also found
  // under `fields`, but must not scroll to the top of the list.
  const isMissing = useHasError("fields") && !list.fields.length;
  const scrollRef = useErrorScroll<HTMLDivElement>(isMissing);
  const variable = useEvaluateeVariable();
  // For types other than "evaluation" this is `false`, which React renders as nothing.
  const tools = useMemo(
    () =>
      type === "evaluation" && (
        <RowButton label={evaluateeVariable} tooltip={variable.title} onClick={variable.action}>
          {variable.icon}
        </RowButton>
      ),
    [type, variable],
  );
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        content={content}
        title={(_, index) => `${index + 1}. ${t(`${texts}.titles.${kinds[index] || "selectFieldTypeVariant"}`)}`}
        additionalItemButtons={tools}
        // every company has one eNPS survey, whose questions are fixed
        disableFieldOperations={type === "enps"}
        showAddButton
        showAlert={!list.fields.length}
        alertColor={isMissing ? "error" : "info"}
        alert={t(isMissing ? `${texts}.validation.questions.required` : `${texts}.alert`)}
        addButtonText={t(`${texts}.buttons.addQuestion`)}
        // the kind of the last added question has to be selected first
        addButtonDisabled={kinds.includes("")}
      />
    </div>
  );
}
