/*
 * Shows one answer with an input for its rating, which is kept in the surrounding form under the
 * id of the answer. The card reads it with `useWatch` and writes it with `setValue`, so it has to
 * be rendered inside a form provider. The stored rating determines the icon and the marker color
 * even while the input still hides it.
 */
import { CheckmarkCircleFilled, CircleRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { isRating, type Scale } from "#common/scales.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { FieldLabel } from "#kit/form/FieldLabel.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { conflictErrorType, useFieldState } from "#kit/form/useFieldState.ts";
import { markerColor } from "#kit/list/colors.ts";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { QuestionCard } from "../external/QuestionCard.tsx";
import { SurveysScaleInput } from "../scale/SurveysScaleInput.tsx";
import { AnswerText } from "./AnswerView.tsx";
import type { AnswerEntry } from "./rules.ts";

const ratingStates = {
  waiting: { icon: CircleRegular, color: "amber", statusKey: "inReview" },
  rated: { icon: CheckmarkCircleFilled, color: "lime", statusKey: "completed" },
} as const;
/**
 * The strip takes its color from `--tick`, which the card sets as an inline style, because the
 * color depends on the rating.
 */
const markerClassName =
  "relative before:absolute before:top-3 before:left-0 sm:before:top-2.5 before:h-5 before:w-1 before:rounded-r-sm before:bg-(--tick)";

type RatingCardProps = { number: number; answer: AnswerEntry; scale?: Scale | null };

/** Shows an answer and lets the reviewer rate it. */
export function RatingCard({ number, answer, scale }: RatingCardProps) {
  const { t } = useTranslation("surveys");
  const { id } = answer;
  const { setValue } = useFormContext();
  const rating: unknown = useWatch({ name: id });
  const { error, isDirty } = useFieldState(id);
  // `isDirty` is not enough to reveal a choice: selecting the stored value again, such as 0.5 over
  // 0.5, leaves the field equal to its default, and the input would stay empty.
  const [isSelected, setSelected] = useState(false);
  const isContested = error?.type === conflictErrorType;
  // Conflicts are kept apart from invalid ratings: a conflict passes the id of the field to
  // `useErrorScroll`, while an invalid rating sets its first argument.
  const isInvalid = !!error && !isContested;
  const ratingRef = useErrorScroll<HTMLDivElement>(isInvalid, isContested ? id : undefined);
  const { icon, color, statusKey } = ratingStates[isRating(rating) ? "rated" : "waiting"];
  return (
    <QuestionCard
      number={number}
      question={answer.question}
      cardProps={{ className: markerClassName, style: { "--tick": markerColor(color) } as React.CSSProperties }}
      action={<ActionIcon icon={icon} color={color} title={t(`surveys:constants.resultStatus.${statusKey}`)} />}
    >
      {(questionId) => (
        <>
          <AnswerText answer={answer} />
          <div ref={ratingRef} role="group" aria-labelledby={questionId} className="flex flex-col gap-3">
            <LineTitle>
              <span>
                <FieldLabel required>{t("surveys.results:pages.info.divider.rating")}</FieldLabel>
              </span>
            </LineTitle>
            <SurveysScaleInput
              scale={scale}
              // hides an earlier rating, so that it does not influence the reviewer, until they select it again
              value={isDirty || isSelected ? (rating as number) : undefined}
              aria-labelledby={questionId}
              onChange={(value) => {
                setSelected(true);
                // A cleared input reports undefined, which is stored as null like any other
                // missing rating. Validation runs only if the field already has an error, so a
                // correction removes the message at once, while a first choice triggers no check.
                setValue(id, value ?? null, { shouldDirty: true, shouldTouch: true, shouldValidate: !!error });
              }}
            />
          </div>
        </>
      )}
    </QuestionCard>
  );
}
