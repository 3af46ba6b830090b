/*
 * Takes the user through a test one question at a time, with one answer kept for each question.
 * The form owns the answers and the current index, both of which start from `initialProgress`, and
 * reports changes and navigation through callbacks. `AnswerCard` holds no answer itself: it sends
 * partial changes, which the form merges into the answer at the current index. Moving on without
 * an answer needs a confirmation first.
 */
import { ArrowLeft20Regular, ArrowRight20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useEffect, useId, useRef, useState, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { QuizzesMultiVariantsField, QuizzesOpenAnswerField, QuizzesSingleVariantsField } from "./AnswerInputs.tsx";
import { emptyProgress, type ExternalQuestion, type Progress, type QuizExternalAnswer } from "./attempt.ts";

type AnswerHandler = (answer: QuizExternalAnswer, index: number) => void;
/**
 * `index` is that of the question being left, not of the one that appears next.
 */
type NavigationHandler = (answer: QuizExternalAnswer, index: number, direction: "next" | "prev") => void;

type QuizzesExternalFormProps = {
  /**
   * Without `backtrack` there is no back button, and an empty element fills its grid column so
   * that the counter stays in the middle.
   */
  entity: { backtrack: boolean };
  questions: ExternalQuestion[];
  /** Progress to continue from. */
  initialProgress?: Progress;
  /** Called with the current answer before the next question appears, and after the last question. */
  onNext?: NavigationHandler;
  /** Called with the current answer before the previous question appears. */
  onPrev?: NavigationHandler;
  /** Called when the current answer or question changes. */
  onChange?: AnswerHandler;
  /** Whether the last answer is being sent. The form is disabled then. */
  isFinishing?: boolean;
};

const texts = "quizzes:components.externalForm";

type AnswerCardProps = {
  question: ExternalQuestion;
  answer: QuizExternalAnswer;
  /** Id for the title, which is also the label of the inputs. */
  labelId: string;
  onChange: (changes: Partial<QuizExternalAnswer>) => void;
};

/** Edits the answer to a question: a text, or the selected options. */
function AnswerCard({ question: { id, type, optionsType, options }, answer, labelId, onChange }: AnswerCardProps) {
  const { t } = useTranslation("quizzes");
  const frameProps = (titleKey: string) => ({
    isOpen: true,
    title: (
      <span id={labelId} className="text-sm font-semibold text-ink">
        {t(`${texts}.fields.${titleKey}`)}
      </span>
    ),
  });
  // Comes before the check of `optionsType`, which therefore has no effect on open questions.
  if (type === "open")
    return (
      <CardFrame {...frameProps("answers")}>
        <QuizzesOpenAnswerField key={id} labelledBy={labelId} value={answer.text} onChange={(text) => onChange({ text })} />
      </CardFrame>
    );
  if (optionsType === "no-options") return null;
  const isMulti = optionsType === "multi";
  const Variants = isMulti ? QuizzesMultiVariantsField : QuizzesSingleVariantsField;
  // The key gives each question its own inputs, so nothing they hold internally carries over when
  // two questions of the same kind follow each other.
  return (
    <CardFrame {...frameProps(isMulti ? "multiVariants" : "singleVariants")}>
      <Variants
        key={id}
        labelledBy={labelId}
        options={options}
        value={answer.options}
        onChange={(selectedIds) => onChange({ options: selectedIds })}
      />
    </CardFrame>
  );
}

/**
 * Any text that is not empty counts, even a single space.
 */
const isAnswered = ({ text, options }: QuizExternalAnswer) => !!text || options.length > 0;

/** Shows the questions of a test one by one. */
export function QuizzesExternalForm(props: QuizzesExternalFormProps) {
  const { entity, questions, initialProgress = emptyProgress(questions), onNext, onPrev, onChange, isFinishing = false } = props;
  const { t } = useTranslation("quizzes");
  const { confirm, close } = useModalManager();
  // The initial progress is read only on the first render. Passing a different one later does not
  // move the form or replace its answers.
  const [answers, setAnswers] = useState(initialProgress.answers);
  const [index, setIndex] = useState(initialProgress.index);
  const heading = useRef<HTMLHeadingElement>(null);
  const id = useId();
  // Relies on `answers` having an entry for each question in the same order, and on at least one
  // question.
  const [question, answer] = [questions[index]!, answers[index]!];
  const isLast = index === questions.length - 1;
  const text = (key: string) => t(`${texts}.${key}`);

  // A change of question also changes `answer`, so this one dependency covers both cases. Editing
  // replaces only the current answer object, and the others stay the same.
  useEffectOn(() => onChange?.(answer, index), [answer]);
  useEffectOn(() => {
    // Leaves the focus alone on the first question while nothing is answered. An attempt continued
    // at index 2 does move it to the heading.
    const isJustOpened = index === 0 && !answers.some(isAnswered);
    if (isJustOpened) return;
    // The scrolling that comes with focus is suppressed, so that "nearest" decides: the page moves
    // only as far as needed, and not at all if the heading is already in view.
    heading.current?.focus({ preventScroll: true });
    heading.current?.scrollIntoView({ block: "nearest" });
  }, [index]);

  // A ref, since the cleanup below has to read the id of the latest confirmation at the time it
  // runs, which is when `isFinishing` changes or the form is removed.
  const confirmId = useRef("");
  // closes the confirmation when the time is up, since it would cover the message
  useEffect(() => () => close(confirmId.current), [isFinishing, close]);

  const updateAnswer = (changes: Partial<QuizExternalAnswer>) =>
    setAnswers((current) => current.map((one, answerIndex) => (answerIndex === index ? { ...one, ...changes } : one)));
  // On the last question the index stays, and only `onNext` tells the caller that the test is
  // over. With 5 questions, it gets index 4 while question 5 remains visible.
  function showNext() {
    if (!isLast) setIndex(index + 1);
    onNext?.(answer, index, "next");
  }
  function handleNext({ detail: clicks }: MouseEvent) {
    // the second click of a double click is already on the next question: it must not skip the question or finish the test
    const isDoubleClick = clicks > 1;
    // Dropping the click where there is no answer also keeps the confirmation from opening by
    // accident. On an answered question before the last one, the second click still counts, so
    // earlier answers can be passed quickly.
    if (isDoubleClick && (isLast || !isAnswered(answer))) return;
    if (isAnswered(answer)) return showNext();
    // `showNext` runs only if the user confirms; otherwise the question and its empty answer stay
    // as they are.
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
  // Without tags this is an empty text, which leaves out the icon in the header.
  const tags = question.tags.map(({ name }) => name).join(", ");
  return (
    <fieldset disabled={isFinishing} className="m-0 flex min-w-0 flex-col gap-3 border-0 p-0">
      <CardFrame
        isOpen
        title={
          <h2 ref={heading} tabIndex={-1} className="text-sm font-semibold text-ink outline-none">
            {text("fields.question")} {index + 1}
          </h2>
        }
        headerProps={{ action: tags && <TooltipIcon title={tags} /> }}
      >
        <MarkdownViewer key={question.id} text={question.text ?? ""} className="text-base/6 wrap-anywhere" />
      </CardFrame>
      <AnswerCard {...{ question, answer }} labelId={`${id}-${index}`} onChange={updateAnswer} />
      <footer className="grid grid-cols-[1fr_auto_1fr] items-center gap-3 py-1">
        {entity.backtrack ? (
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
