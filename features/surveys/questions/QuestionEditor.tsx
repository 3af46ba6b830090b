/*
 * Edits one question of a survey form in two stages. While the question has no kind, it shows
 * buttons to choose one; after that it shows the fields for that kind. The values live in the
 * surrounding react-hook-form context, so the components exchange them through field paths instead
 * of props. The type of the whole survey also matters, as it decides which kinds are offered and
 * which extra fields appear.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { isGrid, isGroup, type SurveyFieldType, type SurveyType } from "#common/records/survey.ts";
import { SkillsSingleSelectField } from "#features/skills/public.ts";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { GridCreatorField } from "#kit/grid/GridCreatorField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { surveyFieldTypeIcons } from "../constants.tsx";
import { useEvaluateeVariable } from "../useEvaluateeVariable.tsx";
import { canBeRated, kindsFor, newGrid } from "./questions.ts";
import { SurveysQuestionOptionsField } from "./SurveysQuestionOptionsField.tsx";

const texts = "surveys:components.formQuestionsField";
const gridTexts = "surveys:components.forms.validation.fields.grid";

/** Selects the kind of a new question, which determines its other fields. */
function QuestionKind({ path, type }: { path: string; type: SurveyType }) {
  const { t } = useTranslation("surveys");
  const { setValue } = useFormContext();
  // Choosing a grid kind also stores a new grid under the question, so the grid editor has a value
  // to start from. Other kinds skip this, because `isGrid` is false for them.
  return (
    <TypeSelectField
      name={`${path}.fieldType`}
      columns={3}
      typeButtons={kindsFor(type).map((kind) => ({
        type: kind,
        icon: surveyFieldTypeIcons[kind],
        title: `${texts}.buttons.${kind}`,
        color: "blue",
      }))}
      alert={t(`${texts}.validation.fieldType.required`)}
      onSelect={(kind) => isGrid(kind) && setValue(`${path}.grid`, newGrid(), { shouldDirty: true })}
    />
  );
}

/**
 * Kept outside the component, so each render passes the same object.
 */
const titleProps = { required: true };

/** Edits a question with the fields of its kind. */
export const QuestionEditor = memo(function QuestionEditor({ index, markDirty }: { index: number; markDirty: boolean }) {
  const { t } = useTranslation("surveys");
  // Index 2 gives "fields.2", so the question's text is stored at "fields.2.question" and its kind
  // at "fields.2.fieldType".
  const path = `fields.${index}`;
  // Watching these two values makes the editor render again when either changes, even though memo
  // skips renders with the same props. This is how choosing a kind leads to the second stage. An
  // empty kind means that none has been chosen.
  const [type, kind]: [SurveyType, SurveyFieldType | ""] = useWatch({ name: ["type", `${path}.fieldType`] });
  const variable = useEvaluateeVariable();
  const title = (name: string) => t(`${texts}.titles.${name}`);

  // This return must stay below the hooks, since their number may not change when a kind is
  // chosen.
  if (!kind) return <QuestionKind path={path} type={type} />;
  return (
    <>
      <TextEditor
        fieldName={`${path}.question`}
        title={title("question")}
        titleProps={titleProps}
        markDirty={markDirty}
        customToolbarIcon={type === "evaluation" ? [variable] : undefined}
      />
      {type === "evaluation" && <SkillsSingleSelectField name={`${path}.skillId`} required autoload={false} markDirty={markDirty} />}
      <div className="flex flex-wrap gap-x-6 gap-y-2">
        {type === "enps" ? (
          <RequiredNote path={path} />
        ) : (
          <SwitchField name={`${path}.isRequired`} label={title("requiredAnswer")} markDirty={markDirty} />
        )}
        {canBeRated(type, kind) && <SwitchField name={`${path}.verify`} label={title("verify")} markDirty={markDirty} />}
      </div>
      {isGroup(kind) && (
        <div className="flex flex-col gap-3">
          <LineTitle>{title("answers")}</LineTitle>
          <SurveysQuestionOptionsField rootIndex={index} markDirty={markDirty} />
        </div>
      )}
      {isGrid(kind) && (
        <GridCreatorField
          mode={kind === "radio-grid" ? "radio" : "checkbox"}
          parentName={path}
          rowsErrorText={t(`${gridTexts}.rows.min`)}
          columnsErrorText={t(`${gridTexts}.columns.min`)}
        />
      )}
    </>
  );
});

/**
 * In "enps" surveys this note takes the place of the switch, so the user sees whether an answer is
 * required but cannot change it here.
 */
function RequiredNote({ path }: { path: string }) {
  const { t } = useTranslation("surveys");
  // Watched in this small component, so a change renders the note again and not the whole editor.
  const isRequired: boolean = useWatch({ name: `${path}.isRequired` });
  return isRequired && <p className="text-muted">{t(`${texts}.titles.requiredAnswer`)}</p>;
}
