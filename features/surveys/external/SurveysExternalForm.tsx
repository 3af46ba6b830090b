import Button from "@mui/material/Button";
import { memo, useEffect, useMemo } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CardStack } from "#kit/card/CardStack.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { AnswerField } from "./AnswerField.tsx";
import { beginAnswers, checkAnswers, toAnswersBody, type AnswersBody, type ExternalSurvey } from "./answers.ts";
import { QuestionCard } from "./QuestionCard.tsx";

type SurveysExternalFormProps = {
  data: Pick<ExternalSurvey, "fields" | "scale">;
  /** Answers can be tried out, and go nowhere. */
  preview?: boolean;
  /** Tells whether the answers have arrived. Until then they stay, to be sent again. */
  onSubmit?: (body: AnswersBody) => Promise<unknown>;
};

/** The questions of a form, to be answered. */
export function SurveysExternalForm({ data: { fields, scale }, preview = false, onSubmit }: SurveysExternalFormProps) {
  const { t } = useTranslation("surveys");
  const resolver = useMemo(() => checkAnswers(fields), [fields]);
  const methods = useForm({ mode: "all", defaultValues: beginAnswers(fields), resolver });
  const { isSubmitting } = methods.formState;
  // others may change the questions while somebody answers them
  useEffect(() => methods.reset(beginAnswers(fields, methods.getValues())), [fields]);
  const submit = methods.handleSubmit((values) => onSubmit?.(toAnswersBody(values)));

  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-col gap-4">
      <Questions fields={fields} scale={scale} />
      {!preview && (
        <>
          {fields.some(({ isRequired }) => isRequired) && <RequiredFieldsInfo />}
          <Button type="submit" variant="contained" size="large" loading={isSubmitting} className="w-full md:w-fit">
            {t("surveys:components.externalForm.submitButton")}
          </Button>
        </>
      )}
    </FormWrapper>
  );
}

/** Apart from the button below them, which turns while they stay as they are. */
const Questions = memo(function Questions({ fields, scale }: SurveysExternalFormProps["data"]) {
  return (
    <CardStack className="gap-3">
      {fields.map((question, index) => (
        <QuestionCard key={question.id} {...question} number={index + 1} disablePadding={question.fieldType.endsWith("grid")}>
          {(questionId) => <AnswerField question={question} at={`answers.${index}`} scale={scale} labelledBy={questionId} />}
        </QuestionCard>
      ))}
    </CardStack>
  );
});
