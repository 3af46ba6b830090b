/*
 * Binds the options editor to one question of the form: `rootIndex` is that question's position in
 * the `fields` array.
 */
import { TextOptionsField } from "#kit/editors/TextOptionsField.tsx";

const texts = "surveys:components";

export const SurveysQuestionOptionsField = ({ rootIndex, markDirty = false }: { rootIndex: number; markDirty?: boolean }) => (
  <TextOptionsField
    name={`fields.${rootIndex}.options`}
    label={`${texts}.formQuestionsField.titles.answer`}
    errorKey={`${texts}.forms.validation.fields.options.min`}
    markDirty={markDirty}
  />
);
