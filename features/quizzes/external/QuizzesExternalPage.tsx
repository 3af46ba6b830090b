/*
 * Renders one attempt at a quiz opened by link and passes the respondent's actions on to it.
 * `useAttempt` supplies the state, `content` picks the view for its status, and the handlers call
 * the attempt's methods, whose state updates cause the next render. No component here stores
 * answers: the form hands them to the handlers or straight to `attempt.saveAnswer`.
 */
import { CheckmarkCircleRegular, ErrorCircleRegular, TimerRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { useConfirmNavigation } from "#kit/form/useConfirmNavigation.tsx";
import { LinkMessage, LinkPage, LinkText } from "#kit/page/LinkPage.tsx";
import type { AttemptState, QuizExternalAnswer } from "./attempt.ts";
import { QuizzesExternalForm } from "./QuizzesExternalForm.tsx";
import { useAttempt } from "./useAttempt.ts";
import { useSelectionLock } from "./useSelectionLock.ts";

const pageId = "external-quiz-page";
const texts = "quizzes:pages.external";

/** Shows a test to respondents who open its link. No account is needed. */
export function QuizzesExternalPage() {
  const { token = "" } = useParams();
  // another link opens another attempt
  return <Attempt key={token} token={token} />;
}

/** Shows the remaining minutes. They pulse during the last tenth of the time, and are red during the last twentieth. */
function TimeLeft({ minutes = 0, total }: { minutes?: number; total: number }) {
  const { t } = useTranslation("quizzes");
  // Both limits are strict and `minutes` is whole: with a total of 60, pulsing starts at 5 minutes
  // and red at 2. With a total of 10, both start only at 0.
  const colorStyle = `${minutes < total * 0.1 ? "animate-pulse" : ""} ${minutes < total * 0.05 ? "text-error" : "text-muted"}`;
  return (
    <p role="timer" className={`-mt-2 pb-4 text-center font-semibold ${colorStyle}`}>
      {t(`${texts}.timeLeft`, { timer: minutes })}
    </p>
  );
}

/** Shows the score, unless a person rates the answers. */
function Outcome({ outcome: { showMessage, grade } }: Pick<AttemptState, "outcome">) {
  const { t } = useTranslation("quizzes");
  // Tests the type rather than truthiness, so a grade of 0 is still shown while null or undefined
  // hides the line.
  if (!showMessage || typeof grade !== "number") return null;
  // For example, 0.66667 becomes 6666.7, is rounded to 6667, and gives 66.67.
  const percent = Math.round(grade * 10_000) / 100; // with two decimals
  return <p className="font-semibold text-ink">{t(`${texts}.resultInfo`, { percent })}</p>;
}

function Attempt({ token }: { token: string }) {
  const { t } = useTranslation("quizzes");
  // The hook creates its attempt in a `useState` initializer, so a changed token alone would keep
  // the old attempt. The `key` set by the parent is what forces a new one.
  const { attempt, status, quiz, questions, initialProgress, minutes, isFinishing, outcome } = useAttempt(token);
  const preventCopying = useSelectionLock(pageId);
  const text = (key: string) => t(`${texts}.${key}`);
  // leaving needs a confirmation: the time keeps running, and the link opened in another tab starts with the first question
  useConfirmNavigation({ confirm: status === "started" });

  function start() {
    preventCopying();
    // The promise can be dropped because `start` turns its own failures into the status "error".
    void attempt.start();
  }
  function submitAndContinue(answer: QuizExternalAnswer, index: number) {
    preventCopying();
    // Of three questions, index 2 finishes the attempt. After `finish`, the attempt ignores
    // further answers, so a second press sends nothing.
    if (index === questions.length - 1) attempt.finish(answer);
    else attempt.answer(answer);
  }
  // Uses `answer` even on the last question, so going back from there sends the answer without
  // ending the attempt.
  function submitAndReturn(answer: QuizExternalAnswer) {
    preventCopying();
    attempt.answer(answer);
  }
  function content() {
    switch (status) {
      case "loading":
        return <div aria-busy className="h-60 animate-pulse rounded-lg bg-skeleton" />;
      // Both statuses share one view, so the introduction stays in place while the button shows
      // that the start is loading.
      case "ready":
      case "starting":
        return (
          <>
            <LinkText text={quiz?.description} />
            <Alert severity="info">
              <strong className="block">{text("notice.header")}</strong>
              <span className="whitespace-pre-line">{text("notice.description")}</span>
            </Alert>
            <Button
              variant="contained"
              size="large"
              loading={status === "starting"}
              className="w-full md:w-fit md:self-center"
              onClick={start}
            >
              {text("start")}
            </Button>
          </>
        );
      case "started":
        // `quiz` is set here because the attempt changes to "started" and sets the quiz in the
        // same update.
        return (
          <QuizzesExternalForm
            entity={quiz!}
            initialProgress={initialProgress}
            {...{ questions, isFinishing }}
            onNext={submitAndContinue}
            onPrev={submitAndReturn}
            onChange={attempt.saveAnswer}
          />
        );
      case "error":
        return (
          <LinkMessage icon={<ErrorCircleRegular />} isFailed title={text("error")}>
            {text("errorDescription")}
          </LinkMessage>
        );
      // Only "ended" and the time-is-up status get here. A status added later without its own case
      // would be shown as time being up.
      default: {
        const isInTime = status === "ended";
        const icon = isInTime ? <CheckmarkCircleRegular className="text-success" /> : <TimerRegular />;
        return (
          <LinkMessage icon={icon} title={text(isInTime ? "success" : "timeIsUp")}>
            {text(isInTime ? "successDescription" : "timeIsUpDescription")}
            <Outcome outcome={outcome} />
          </LinkMessage>
        );
      }
    }
  }
  return (
    <LinkPage
      id={pageId}
      name={status === "error" ? undefined : quiz?.name}
      subtitle={status === "started" && !!quiz?.time && <TimeLeft minutes={minutes} total={quiz.time} />}
    >
      {content()}
    </LinkPage>
  );
}
