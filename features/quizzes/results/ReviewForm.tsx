/*
 * Lets a reviewer judge the answers of one result and save the review. The result is turned into
 * form values with one entry per answer id, and the verdict buttons write straight into those
 * values. The answer boxes and the final result watch the same values, so borders and score follow
 * each click before anything is saved. On submit, the values are converted to a request body and
 * handed to the caller, which does the saving.
 */
import {
  CheckmarkCircle20Filled,
  CheckmarkCircle20Regular,
  DismissCircle20Filled,
  DismissCircle20Regular,
  SubtractCircle20Filled,
  SubtractCircle20Regular,
} from "@fluentui/react-icons";
import { memo, useMemo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { scoreOf } from "#common/quizScore.ts";
import type { AnswerVerdict, QuizResultStatus } from "#common/records/quizResult.ts";
import type { IconComponent } from "#core/feature.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { CardStack } from "#kit/card/CardStack.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { FormCard, FormFrame } from "#kit/form/FormFrame.tsx";
import { InputTextAreaField } from "#kit/form/InputTextAreaField.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { conflictErrorType, useFieldState } from "#kit/form/useFieldState.ts";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { results, type ResultEntry } from "../store.ts";
import { percentOf } from "../tests/rules.ts";
import { AnswerBox, AnswerView, Points, QuestionNote } from "./AnswerBox.tsx";
import { answersOf, reviewOf, reviewSchemaFor, toBody, withVerdicts, type AnswerEntry, type ReviewValues } from "./rules.ts";

const texts = "quizzes.results:components";

/**
 * The color is the middle part of a CSS variable name: "lime" becomes `var(--lime-mark)`. The text
 * is a translation key below the shared prefix.
 */
type Option<V> = { value: V; color: string; selectedIcon: IconComponent; icon: IconComponent; text: string };

/** "any" means partly correct. */
const verdicts: Option<AnswerVerdict>[] = [
  { value: "plus", color: "lime", selectedIcon: CheckmarkCircle20Filled, icon: CheckmarkCircle20Regular, text: "answerField.verdict.plus" },
  { value: "any", color: "orange", selectedIcon: SubtractCircle20Filled, icon: SubtractCircle20Regular, text: "answerField.verdict.any" },
  { value: "minus", color: "red", selectedIcon: DismissCircle20Filled, icon: DismissCircle20Regular, text: "answerField.verdict.minus" },
];
/**
 * Offered only for a test without a pass grade. Until one is clicked, the form keeps the status it
 * was loaded with, for example "finished", and neither button appears pressed.
 */
const outcomes: Option<QuizResultStatus>[] = [
  { value: "passed", color: "lime", selectedIcon: CheckmarkCircle20Filled, icon: CheckmarkCircle20Regular, text: "form.tooltip.passed" },
  { value: "failed", color: "red", selectedIcon: DismissCircle20Filled, icon: DismissCircle20Regular, text: "form.tooltip.failed" },
];
/**
 * Verdicts and outcomes share one map, because answer boxes and the final card both take their
 * border from it. The colors must match those of the buttons above.
 */
const borders: Record<string, string> = { plus: "lime", passed: "lime", any: "orange", minus: "red", failed: "red" };
/**
 * Accepts any form value. One without an entry, such as a null verdict or the status "finished",
 * gives undefined, so the element keeps its normal border.
 */
const borderOf = (value: unknown) => {
  const color = borders[String(value)];
  return color ? { borderColor: `var(--${color}-mark)` } : undefined;
};

/** Selects a verdict as a form value. It can be changed but not removed. */
function VerdictButtons({ name, options }: { name: string; options: Option<string>[] }) {
  const { t } = useTranslation("quizzes.results");
  const { setValue } = useFormContext();
  const selected: unknown = useWatch({ name });
  // Only an error of the conflict type passes the field name to the scroll hook. For any other
  // error the hook gets undefined instead.
  const hasConflict = useFieldState(name).error?.type === conflictErrorType;
  const ref = useErrorScroll<HTMLSpanElement>(false, hasConflict ? name : undefined);
  return (
    <span ref={ref} className="flex items-center gap-2">
      {options.map(({ value, color, selectedIcon, icon, text }) => {
        // Clicking the selected button writes the same value again instead of clearing it, which
        // is why a verdict can be changed but not removed.
        const isSelected = selected === value;
        const Icon = isSelected ? selectedIcon : icon;
        return (
          <TooltipIconButton
            key={value}
            title={t(`${texts}.${text}`)}
            onClick={() => setValue(name, value, { shouldDirty: true })}
            buttonProps={{ size: "small", "aria-pressed": isSelected, style: { color: `var(--${color}-mark)` } }}
          >
            <Icon />
          </TooltipIconButton>
        );
      })}
    </span>
  );
}

/** Shows an answer, and edits its verdict and comment. */
const ReviewedAnswer = memo(function ReviewedAnswer({ answer, index }: { answer: AnswerEntry; index: number }) {
  const { t } = useTranslation("quizzes.results");
  const { id, questionType } = answer;
  // Watches only this answer's verdict. Together with `memo`, this keeps a click in one box from
  // rendering all the others, which matters in a long test. The path relies on the form values
  // being keyed by answer id.
  const verdict: unknown = useWatch({ name: `${id}.status` });
  return (
    <AnswerBox
      {...{ answer, index }}
      style={borderOf(verdict)}
      tools={questionType === "open" ? <VerdictButtons name={`${id}.status`} options={verdicts} /> : <Points answer={answer} />}
    >
      <AnswerView answer={answer} emptyText={t(`${texts}.answerField.empty`)} />
      <QuestionNote question={answer.question} />
      <LineTitle>{t(`${texts}.answer.comment`)}</LineTitle>
      <InputTextAreaField
        name={`${id}.comment`}
        markDirty
        placeholder={t(`${texts}.answerField.placeholder`)}
        aria-label={`${t(`${texts}.answer.comment`)} ${index + 1}`}
      />
    </AnswerBox>
  );
});

/** Shows the score with the current verdicts. If the test has no pass grade, the reviewer selects whether it is passed. */
function FinalResult({ result: { answers, quiz } }: { result: ResultEntry }) {
  const { t } = useTranslation("quizzes.results");
  // Watches the whole form, since the score depends on the verdict of every open answer and the
  // border on the status.
  const values = useWatch() as ReviewValues;
  // Decides who sets the outcome. With a pass grade, the card shows the needed grade and no
  // buttons; without one, the buttons appear and the border follows the selected status.
  const passGrade = quiz?.passGrade;
  // Puts the verdicts from the form over the loaded ones, so that the score includes unsaved
  // changes. Answers that are not loaded count as an empty list.
  const reviewed = withVerdicts(answers, values);
  // Only open questions need a reviewer, so only they count towards the progress. With three open
  // answers judged "plus", "minus" and not at all, the text gets reviewed 2 and all 3.
  const openAnswers = reviewed.filter(({ questionType }) => questionType === "open");
  const text = (name: string, options: Record<string, unknown> = {}) => t(`${texts}.form.text.${name}`, options);
  return (
    <FormCard
      title={t(`${texts}.form.sectionTitle.finalResult`)}
      cardProps={{ style: passGrade ? undefined : borderOf(values.status) }}
      headerProps={{ action: !passGrade && <VerdictButtons name="status" options={outcomes} /> }}
    >
      <ul>
        <li>{text("check", { reviewed: openAnswers.filter(({ status }) => status).length, all: openAnswers.length })}</li>
        <li className="font-semibold text-ink">{text("finalGrade", { finalGrade: formatNumber(percentOf(scoreOf(reviewed))) })}</li>
        {!!passGrade && <li>{text("neededGrade", { neededGrade: formatNumber(percentOf(passGrade)) })}</li>}
      </ul>
      <LineTitle>{text("note")}</LineTitle>
      <InputTextAreaField name="note" markDirty placeholder={t(`${texts}.form.placeholder.note`)} aria-label={text("note")} />
    </FormCard>
  );
}

type ReviewFormProps = {
  item: ResultEntry;
  status: RequestStatus;
  /** Saves the review. Resolves to a value on success. */
  onSubmit: (body: ReturnType<typeof toBody>, baseVersion?: string) => Promise<unknown>;
};

/**
 * Holds no answer entries, because their keys are the ids of a particular result. The status
 * "finished" matches neither outcome button.
 */
const emptyReview = { note: "", status: "finished" } as ReviewValues;

/** Edits the review of a result. */
export function ReviewForm({ item, status, onSubmit }: ReviewFormProps) {
  const { id: viewerId } = useAuth();
  // The schema has one entry per answer id, so it must be rebuilt when the item changes. Memoizing
  // it avoids a new schema on each render.
  const schema = useMemo(() => reviewSchemaFor(item), [item]);
  const form = useRecordForm<ResultEntry, ReviewValues>({
    mode: "edit",
    item,
    status,
    records: results.hooks.useOperations(),
    empty: emptyReview,
    toValues: reviewOf,
    schema,
    // Verdicts are compared with the record that the form passes in, or with the item if there is
    // none. An answer whose verdict differs from that record gets the viewer as its reviewer; the
    // others keep theirs. The base version is passed on unchanged.
    onSubmit: (values, _names, result, baseVersion) => onSubmit(toBody(values, result ?? item, viewerId), baseVersion),
  });
  return (
    <FormFrame form={form} url={results.url}>
      <div className="grid items-start gap-[inherit] lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
        <CardStack>
          {answersOf(item)?.map((answer, index) => (
            <ReviewedAnswer key={answer.id} {...{ answer, index }} />
          ))}
        </CardStack>
        {/* stays visible while the answers scroll */}
        <div className="lg:sticky lg:top-3">
          <FinalResult result={item} />
        </div>
      </div>
    </FormFrame>
  );
}
