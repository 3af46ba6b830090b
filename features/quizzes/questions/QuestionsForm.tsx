/*
 * Builds the form for a question on top of the shared record form, which receives the schema, the
 * conversions between a question and its form values, and the presets. The cards inside exchange
 * their values through the context of react-hook-form. The type ties them together: changing it in
 * the main card resets the options, and the shuffle switch and the options card are shown for
 * "variants" alone.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { questionTypes } from "#common/records/quizQuestion.ts";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { CollectionsMultiSelectField } from "../collections/CollectionsSelectField.tsx";
import type { QuestionEntry } from "../store.ts";
import { OptionsField } from "./OptionsField.tsx";
import { defaultOptions, newOption, questionSchema, rowsOf, toBody } from "./rules.ts";

/** Navigation state with the collection that was selected in the list, which is the default for a new question. */
export type NewQuestionState = { questionCollectionId?: string | null } | null;

const texts = "quizzes.questions:components.form";
/**
 * Uses the same factory as the button that adds an option, so rows of a draft and new rows start
 * from the same shape.
 */
const draftFields = { options: { row: newOption } };

function MainCard() {
  const { t } = useTranslation(["quizzes.questions", "quizzes"]);
  const { setValue } = useFormContext();
  const hasOptions = useWatch({ name: "type" }) === "variants";
  return (
    <FormCard title={t(`${texts}.sectionTitle.mainInfo`)}>
      <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
        <InputTextField name="name" required markDirty label={t(`${texts}.fieldLabel.name`)} className="md:col-span-2" />
        <InputSelectField
          name="type"
          required
          markDirty
          needUnregister={false}
          label={t(`${texts}.fieldLabel.type`)}
          options={questionTypes.map((value) => ({ value, label: t(`quizzes:constants.questions.type.${value}`) }))}
          onChange={(type, commit) => {
            // Options entered before are lost on a change of type: "variants" starts again with
            // the default options, any other type gets an empty list. This runs before `commit`,
            // so the options already fit the new type when it is called.
            setValue("options", type === "variants" ? defaultOptions : []);
            commit();
          }}
        />
        <div className="md:col-span-full">
          <CollectionsMultiSelectField name="collectionsIds" markDirty />
        </div>
        {hasOptions && (
          <div className="md:col-span-full">
            <SwitchField name="shuffle" markDirty label={t(`${texts}.fieldLabel.shuffle`)} />
          </div>
        )}
      </div>
    </FormCard>
  );
}

/**
 * The settings of the form follow the spread props and so take precedence over them. The mode
 * "copy" is passed on to `rowsOf`, which so can tell a copy from the question itself.
 */
export function QuestionsForm(props: RecordFormProps<QuestionEntry>) {
  const { t } = useTranslation("quizzes.questions");
  // The navigation state is null when the page is opened directly by its URL, hence the empty
  // object. With the state `{ questionCollectionId: "a" }` the preset is `["a"]`; with null or no
  // id it is an empty list.
  const { questionCollectionId } = (useLocation().state as NewQuestionState) ?? {};
  return (
    <RecordForm
      {...props}
      schema={questionSchema}
      rows={{ empty: { options: [], collectionsIds: [] }, of: (question) => rowsOf(question, { isCopy: props.mode === "copy" }) }}
      toBody={toBody}
      draftFields={draftFields}
      presets={{ collectionsIds: questionCollectionId ? [questionCollectionId] : [] }}
    >
      <MainCard />
      <FormCard title={t(`${texts}.sectionTitle.text`)} required>
        <TextEditor fieldName="text" markDirty aria-label={t(`${texts}.sectionTitle.text`)} />
      </FormCard>
      <WhenLoaded>
        <OptionsField />
      </WhenLoaded>
      <FormCard title={t(`${texts}.sectionTitle.note`)}>
        <TextEditor fieldName="note" markDirty aria-label={t(`${texts}.sectionTitle.note`)} />
      </FormCard>
    </RecordForm>
  );
}
