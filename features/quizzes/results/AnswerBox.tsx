/*
 * Builds the cards that show single answers of a quiz result. `AnswerBox` is the frame with the
 * number, the tags and a slot for tools, while `AnswerView`, `QuestionNote` and `Points` supply
 * parts of the content. `ReadOnlyAnswer` puts them all together and adds the reviewer's comment.
 * Each part is exported on its own and works from its props, without shared state.
 */
import type { CSSProperties, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { verdictWeights } from "#common/quizScore.ts";
import type { AnswerVerdict } from "#common/records/quizResult.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { OptionsView } from "../questions/OptionsView.tsx";
import type { AnswerEntry } from "./rules.ts";

const texts = "quizzes.results:components";

/** Colors of the verdicts: correct, partly correct, wrong, and without points. */
const colors: Record<AnswerVerdict, string> = { plus: "lime", any: "orange", minus: "red", zero: "gray" };

/** Shows the points of an answer, between 0 and 1: those of the reviewer's verdict (`status`), or else the automatic `grade`. */
export function Points({ answer: { grade, status } }: { answer: Pick<AnswerEntry, "grade" | "status"> }) {
  const { t } = useTranslation("quizzes.results");
  // A grade of 0 is a number and is shown; nothing appears only when there is neither a grade nor
  // a verdict.
  if (typeof grade !== "number" && !status) return null;
  // Without a verdict, only a full grade is lime: 1 gives lime, while 0.5 and 0 give red.
  const gradeColor = grade === 1 ? "lime" : "red";
  // A verdict replaces the grade in color and number alike: with `status` "any" and a grade of 1,
  // the box is orange and shows the weight of "any".
  const color = status ? colors[status] : gradeColor;
  return (
    <span
      className="flex-none rounded-sm border px-1.5 text-xs font-semibold"
      style={{ color: `var(--${color}-text)`, background: `var(--${color}-bg)`, borderColor: `var(--${color}-line)` }}
    >
      {t(`${texts}.answer.points`, { grade: status ? verdictWeights[status] : grade })}
    </span>
  );
}

/** Shows a question and its answer. `emptyText` appears if an open question was not answered. */
export function AnswerView({ answer, emptyText }: { answer: AnswerEntry; emptyText: string }) {
  // Text and options show whenever they exist, whatever the question type. The placeholder is
  // limited to open questions, so an unanswered question with options shows just its options.
  const { questionText, questionType, text, options } = answer;
  return (
    <>
      <MarkdownViewer text={questionText ?? ""} className="wrap-anywhere" />
      {text && <p className="rounded-md border border-line-soft bg-sunken px-3 py-2 wrap-anywhere whitespace-pre-wrap">{text}</p>}
      {!!options?.length && <OptionsView list={options} hasTitle={false} />}
      {questionType === "open" && !text && <p className="text-muted">{emptyText}</p>}
    </>
  );
}

/** Shows the question's note for reviewers. */
export function QuestionNote({ question }: Pick<AnswerEntry, "question">) {
  const { t } = useTranslation("quizzes.results");
  if (!question?.note) return null;
  return (
    <>
      <LineTitle>{t(`${texts}.answer.note`)}</LineTitle>
      <MarkdownViewer text={question.note} />
    </>
  );
}

/**
 * `index` counts from 0, and the title adds 1, so the first card starts with "1.".
 */
type AnswerBoxProps = { answer: AnswerEntry; index: number; tools?: ReactNode; style?: CSSProperties; children: ReactNode };

/** Frames an answer in a card. */
export function AnswerBox({ answer, index, tools, style, children }: AnswerBoxProps) {
  // Missing tags give undefined and an empty list gives an empty string, so both leave out the
  // icon.
  const tags = answer.question?.tags?.map(({ name }) => name).join(", ");
  return (
    <CardBox
      title={`${index + 1}. ${answer.questionName}`}
      cardProps={{ style }}
      headerProps={{
        action: (
          <span className="flex flex-none items-center gap-2">
            {tags && <TooltipIcon title={tags} />}
            {tools}
          </span>
        ),
      }}
    >
      {children}
    </CardBox>
  );
}

/** Shows an answer with its points and the reviewer's comment. */
export function ReadOnlyAnswer({ answer, index }: { answer: AnswerEntry; index: number }) {
  const { t } = useTranslation("quizzes.results");
  return (
    <AnswerBox {...{ answer, index }} tools={<Points answer={answer} />}>
      <AnswerView answer={answer} emptyText={t(`${texts}.answer.empty`)} />
      <QuestionNote question={answer.question} />
      {answer.comment && (
        <>
          <LineTitle>{t(`${texts}.answer.comment`)}</LineTitle>
          <p className="wrap-anywhere whitespace-pre-wrap">{answer.comment}</p>
        </>
      )}
    </AnswerBox>
  );
}
