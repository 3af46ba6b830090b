import Button from "@mui/material/Button";
import { memo, use, useCallback, useEffect, useRef, useState, type FormEvent } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { readFromTab, saveInTab } from "#core/lib/tabStorage.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { withoutEnter } from "#kit/form/enterKey.ts";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { AnswerField } from "./AnswerField.tsx";
import {
  normalizeAnswer,
  savedAnswersKey,
  findAnswerError,
  toAnswersBody,
  type Answer,
  type Answers,
  type AnswersBody,
  type ExternalQuestion,
  type ExternalSurvey,
} from "./answers.ts";
import { QuestionCard } from "./QuestionCard.tsx";

type SurveysExternalFormProps = {
  data: Pick<ExternalSurvey, "fields" | "scale">;
  /** Token of the link. Without it, answers can be tried out, but are neither saved nor sent. */
  token?: string;
  /** Sends the answers. The form keeps them, so that the user can try again after an error. */
  onSubmit?: (body: AnswersBody) => Promise<unknown>;
};

/**
 * Shows the questions of a survey and collects the answers. It manages its own state, so that the public page does not load the form
 * library.
 */
export function SurveysExternalForm({ data: { fields, scale }, token, onSubmit }: SurveysExternalFormProps) {
  const { t } = useTranslation("surveys");
  const form = useRef<HTMLFormElement>(null);
  const [answers, setAnswers] = useState<Answers>(() => (token && readFromTab<Answers>(savedAnswersKey(token))) || {});
  const [failedAttempts, setFailedAttempts] = useState(0);
  const [isSending, setSending] = useState(false);
  const setAnswer = useCallback((id: Id, answer: Answer) => setAnswers((current) => ({ ...current, [id]: answer })), []);

  useEffect(() => {
    if (token) saveInTab(savedAnswersKey(token), answers);
  }, [token, answers]);

  const { block } = use(NavigationBlockContext);
  const hasAnswers = !!token && Object.keys(answers).length > 0;
  // asks before leaving the page, because closing the tab discards the answers
  useEffect(() => (hasAnswers ? block() : undefined), [hasAnswers, block]);

  // after an attempt to submit, scrolls to the first question whose answer is missing or too long
  useEffect(() => {
    const invalidQuestion = failedAttempts > 0 && form.current?.querySelector("[data-wrong]");
    if (!invalidQuestion) return;
    invalidQuestion.scrollIntoView({ behavior: "smooth", block: "center" });
    invalidQuestion.querySelector<HTMLElement>("input, textarea, button")?.focus({ preventScroll: true });
  }, [failedAttempts]);

  async function submit(event: FormEvent) {
    event.preventDefault();
    if (isSending) return;
    const hasError = (question: ExternalQuestion) => !!findAnswerError(question, normalizeAnswer(question, answers[question.id]));
    if (fields.some(hasError)) return setFailedAttempts((count) => count + 1);
    setSending(true);
    await onSubmit?.(toAnswersBody(fields, answers));
    setSending(false);
  }

  return (
    <form ref={form} noValidate onSubmit={submit} {...withoutEnter} className="flex flex-col gap-4">
      <div inert={isSending} className="flex flex-col gap-3">
        {fields.map((question, index) => (
          <Question
            key={question.id}
            number={index + 1}
            rawAnswer={answers[question.id]}
            showsError={failedAttempts > 0}
            {...{ question, scale, setAnswer }}
          />
        ))}
      </div>
      {token && (
        <>
          {fields.some(({ isRequired }) => isRequired) && <RequiredFieldsInfo />}
          <Button type="submit" variant="contained" size="large" loading={isSending} className="w-full md:w-fit">
            {t("surveys:components.externalForm.submitButton")}
          </Button>
        </>
      )}
    </form>
  );
}

type QuestionProps = {
  question: ExternalQuestion;
  number: number;
  scale: ExternalSurvey["scale"];
  rawAnswer?: Answer;
  showsError: boolean;
  setAnswer: (id: Id, answer: Answer) => void;
};

/** Memoized so that it renders only when its own answer changes: a survey may have a hundred questions. */
const Question = memo(function Question({ question, number, scale, rawAnswer, showsError, setAnswer }: QuestionProps) {
  const { t } = useTranslation("surveys");
  const answer = normalizeAnswer(question, rawAnswer);
  const error = showsError ? findAnswerError(question, answer) : undefined;
  return (
    <QuestionCard {...question} number={number} error={error && t(error)} isWide={question.fieldType.endsWith("grid")}>
      {(questionId) => (
        <AnswerField
          labelledBy={questionId}
          hasError={!!error}
          onChange={(next) => setAnswer(question.id, next)}
          {...{ question, answer, scale }}
        />
      )}
    </QuestionCard>
  );
});
