import { TextOptionsField } from "#kit/editors/TextOptionsField.tsx";

const texts = "surveys:components";

export const SurveysQuestionOptionsField = ({ questionIndex, markDirty = false }: { questionIndex: number; markDirty?: boolean }) => (
  <TextOptionsField
    name={`fields.${questionIndex}.options`}
    label={`${texts}.formQuestionsField.titles.answer`}
    errorKey={`${texts}.forms.validation.fields.options.min`}
    markDirty={markDirty}
  />
);
