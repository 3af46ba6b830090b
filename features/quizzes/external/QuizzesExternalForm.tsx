import { ArrowLeft20Regular, ArrowRight20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useEffect, useId, useRef, useState, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { QuizzesMultiVariantsField, QuizzesOpenAnswerField, QuizzesSingleVariantsField } from "./AnswerInputs.tsx";
import { emptyProgress, type ExternalQuestion, type Progress, type QuizExternalAnswer } from "./attempt.ts";

type Step = "next" | "prev";
type StepHandler = (answer: QuizExternalAnswer, index: number, step: Step) => void;

type QuizzesExternalFormProps = {
  quiz: { backtrack: boolean };
  questions: ExternalQuestion[];
  /** Progress to continue from. */
  initialProgress?: Progress;
  onNext?: StepHandler;
  onPrev?: StepHandler;
  /** Called when the current answer or question changes. */
  onChange?: (answer: QuizExternalAnswer, index: number) => void;
  /** Whether the last answer is being sent. The form is disabled then. */
  isFinishing?: boolean;
};

const texts = "quizzes:components.externalForm";

/** Shows the questions of a test one by one. */
export function QuizzesExternalForm(props: QuizzesExternalFormProps) {
  const { quiz, questions, initialProgress = emptyProgress(questions), onNext, onPrev, onChange, isFinishing = false } = props;
  const { t } = useTranslation("quizzes");
  const { confirm, close } = useModalManager();
  const [answers, setAnswers] = useState(initialProgress.answers);
  const [index, setIndex] = useState(initialProgress.index);
  const heading = useRef<HTMLHeadingElement>(null);
  const id = useId();
  const [question, answer] = [questions[index]!, answers[index]!];
  const isLast = index === questions.length - 1;
  const text = (key: string) => t(`${texts}.${key}`);

  useChangeEffect(() => onChange?.(answer, index), [answer]);
  useChangeEffect(() => {
    if (index === 0 && !answers.some((one) => one.text || one.options.length > 0)) return;
    heading.current?.focus({ preventScroll: true });
    heading.current?.scrollIntoView({ block: "nearest" });
  }, [index]);

  const confirmId = useRef("");
  // closes the confirmation when the time is up, since it would cover the message
  useEffect(() => () => close(confirmId.current), [isFinishing, close]);

  const updateAnswer = (changes: Partial<QuizExternalAnswer>) =>
    setAnswers((current) => current.map((one, answerIndex) => (answerIndex === index ? { ...one, ...changes } : one)));
  function showNext() {
    if (!isLast) setIndex(index + 1);
    onNext?.(answer, index, "next");
  }
  function handleNext({ detail: clicks }: MouseEvent) {
    const isAnswered = !!answer.text || answer.options.length > 0;
    // the second click of a double click must not skip the next question
    if (clicks > 1 && (isLast || !isAnswered)) return;
    if (isAnswered) return showNext();
    confirmId.current = confirm({
      title: text("confirm.title"),
      message: text("confirm.message"),
      caption: text("confirm.caption"),
      cancelCaption: text("confirm.cancel"),
      color: "error",
      onConfirm: showNext,
    });
  }
  function showPrevious() {
    onPrev?.(answer, index, "prev");
    setIndex(Math.max(0, index - 1));
  }
  const Variants = question.optionsType === "multi" ? QuizzesMultiVariantsField : QuizzesSingleVariantsField;
  const tags = question.tags.map(({ name }) => name).join(", ");
  const labelId = `${id}-${index}`;
  return (
    <fieldset disabled={isFinishing} className="m-0 flex min-w-0 flex-col gap-3 border-0 p-0">
      <CardFrame
        isOpen
        title={
          <h2 ref={heading} tabIndex={-1} className="text-sm font-semibold text-ink outline-none">
            {text("fields.question")} {index + 1}
          </h2>
        }
        headerProps={{
          action: tags && <TooltipIcon title={tags} />,
        }}
      >
        <MarkdownViewer key={question.id} text={question.text ?? ""} className="text-base/6 wrap-anywhere" />
      </CardFrame>
      {question.type === "open" ? (
        <CardFrame
          isOpen
          title={
            <span id={labelId} className="text-sm font-semibold text-ink">
              {text("fields.answers")}
            </span>
          }
        >
          <QuizzesOpenAnswerField
            key={question.id}
            labelledBy={labelId}
            value={answer.text}
            onChange={(typed) => updateAnswer({ text: typed })}
          />
        </CardFrame>
      ) : (
        question.optionsType !== "no-options" && (
          <CardFrame
            isOpen
            title={
              <span id={labelId} className="text-sm font-semibold text-ink">
                {text(question.optionsType === "multi" ? "fields.multiVariants" : "fields.singleVariants")}
              </span>
            }
          >
            <Variants
              key={question.id}
              labelledBy={labelId}
              options={question.options}
              value={answer.options}
              onChange={(options) => updateAnswer({ options })}
            />
          </CardFrame>
        )
      )}
      <footer className="grid grid-cols-[1fr_auto_1fr] items-center gap-3 py-1">
        {quiz.backtrack ? (
          <Button
            className="justify-self-start"
            variant="outlined"
            size="large"
            disabled={index === 0 || isFinishing}
            startIcon={<ArrowLeft20Regular />}
            onClick={showPrevious}
          >
            {text("buttons.back")}
          </Button>
        ) : (
          <span />
        )}
        <span className="text-muted">
          {index + 1}/{questions.length}
        </span>
        <Button
          className="justify-self-end"
          variant="contained"
          size="large"
          color={isLast ? "success" : "primary"}
          loading={isFinishing}
          endIcon={<ArrowRight20Regular />}
          onClick={handleNext}
        >
          {text(isLast ? "buttons.finish" : "buttons.next")}
        </Button>
      </footer>
    </fieldset>
  );
}
