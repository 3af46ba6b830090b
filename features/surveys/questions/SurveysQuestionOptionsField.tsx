import { TextOptionsField } from "#kit/editors/TextOptionsField.tsx";

const texts = "surveys:components";

/** Edits the options of a question. */
export const SurveysQuestionOptionsField = ({ rootIndex, markDirty = false }: { rootIndex: number; markDirty?: boolean }) => (
  <TextOptionsField
    name={`fields.${rootIndex}.options`}
    label={`${texts}.formQuestionsField.titles.answer`}
    fault={`${texts}.forms.validation.fields.options.min`}
    markDirty={markDirty}
  />
);
