/*
 * Builds the form for creating, copying and editing a test. `RecordForm` receives the schema and
 * two converters from the rules: `rowsOf` turns a record into form values, and `toBody` turns form
 * values into the request. The cards inside bind to the fields by name, so those names must match
 * the schema. The grading alert watches the same form values and combines them with question
 * records from the store.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { isGradedAutomatically } from "#common/quizScore.ts";
import { quizStatuses } from "#common/records/quiz.ts";
import type { QuizQuestion } from "#common/records/quizQuestion.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { questions, type QuizEntry } from "../store.ts";
import { AutoTestAlert } from "./AutoTestAlert.tsx";
import { QuestionsField } from "./QuestionsField.tsx";
import { ResponsibleField } from "./ResponsibleField.tsx";
import { newQuestionRow, newResponsible, quizSchema, rowsOf, toBody, type QuestionRow } from "./rules.ts";

const texts = "quizzes:components.form";
/**
 * Uses the same blank rows that the list editors take for new entries, so both start from the same
 * shape.
 */
const draftFields = { responsible: { row: newResponsible }, questions: { row: newQuestionRow } };
const maxMinutes = 600;
/**
 * Matches the upper bound of `passGrade` in `quizSchema`. The form works in percent and `toBody`
 * divides by 100, so an entered 75 is sent as 0.75.
 */
const maxPercent = 100;

function MainCard() {
  const { t } = useTranslation("quizzes");
  // Derives the label key from the field name, so a renamed field also needs a renamed text.
  const field = (name: string) => ({ name, label: t(`${texts}.fieldLabel.${name}`), markDirty: true });
  return (
    <FormCard title={t(`${texts}.sectionTitle.mainInfo`)}>
      <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
        <InputTextField {...field("name")} required className="md:col-span-2" />
        <InputSelectField
          {...field("status")}
          required
          needUnregister={false}
          options={quizStatuses.map((value) => ({ value, label: t(`quizzes:constants.status.${value}`) }))}
        />
        <InputNumberField {...field("time")} InputProps={{ inputProps: { min: 0, max: maxMinutes, step: 1 } }} />
        <InputNumberField {...field("passGrade")} InputProps={{ inputProps: { min: 0, max: maxPercent, step: 1 } }} />
        <div className="md:col-span-full">
          <SwitchField {...field("backtrack")} />
        </div>
      </div>
    </FormCard>
  );
}

/** Shows whether results will be graded automatically with the current form values. */
function GradingAlert() {
  // An empty field holds "", which `Number` below converts to 0, so a blank grade and a grade of 0
  // lead to the same message.
  const passGrade: unknown = useWatch({ name: "passGrade" });
  // joined to a text, so that the component renders only if the questions change
  const ids: string = useWatch({
    name: "questions",
    // Rows with the ids "a" and "b" become "a,b". A comparison of strings sees equal content as
    // equal, which a new array on each run would not. The selector below splits the text again.
    compute: (rows: QuestionRow[] = []) => rows.map(({ quizQuestionId }) => quizQuestionId).join(),
  });
  // Yields a boolean, so store updates cause a render only when the answer flips. A question whose
  // record is not in the store counts as not open. The grading rule then receives ["open"] or an
  // empty list in place of the full list of types.
  const hasOpenQuestions = useAppSelector(({ records }) =>
    ids.split(",").some((id) => (records.quizQuestion?.[id] as QuizQuestion | undefined)?.type === "open"),
  );
  return <AutoTestAlert isAutoTest={isGradedAutomatically(Number(passGrade), hasOpenQuestions ? ["open"] : [])} />;
}

/** Clears the filter that was last used in the question bank, so that the question picker of a new test starts with all collections. */
function ClearCollectionFilter() {
  // The list filters are shared state of the question bank, which is why they outlive the page
  // where they were set.
  const { filters, updateFilters } = questions.hooks.useList();
  useMountEffect(() => {
    // Skips the update when no collection is chosen, and resets this one filter while leaving the
    // others as they are.
    if (filters.collectionId) updateFilters({ collectionId: null });
  });
  return null;
}

/**
 * Modes other than "edit" clear the collection filter first. The fields that depend on the
 * record's lists are placed inside `WhenLoaded`.
 */
export function QuizzesForm(props: RecordFormProps<QuizEntry>) {
  const { t } = useTranslation("quizzes");
  return (
    <RecordForm
      {...props}
      schema={quizSchema}
      rows={{
        empty: { passGrade: "", responsible: [], questions: [] },
        // In copy mode the rows get no ids, so the lists of the new test do not refer to the rows
        // of the source test.
        of: (quiz) => rowsOf(quiz, { isCopy: props.mode === "copy" }),
      }}
      toBody={toBody}
      draftFields={draftFields}
    >
      {props.mode !== "edit" && <ClearCollectionFilter />}
      <MainCard />
      <FormCard title={t(`${texts}.sectionTitle.description`)}>
        <TextEditor fieldName="description" markDirty aria-label={t(`${texts}.sectionTitle.description`)} />
      </FormCard>
      <WhenLoaded>
        <ResponsibleField />
        <QuestionsField />
        <GradingAlert />
      </WhenLoaded>
    </RecordForm>
  );
}
