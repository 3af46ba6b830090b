/*
 * Summarises the ratings of a reviewed result. The component takes the scale and the ratings from
 * the item, stops if there is nothing to summarise, and otherwise passes both to the function from
 * `useSummary`. That function returns counts by position for mood, choice and custom scales, and
 * the maximum, minimum and average for the others.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { countPositions, rangeOf, type Scale, type ScaleCount } from "#common/scales.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { surveyScaleTypeIcons } from "../constants.tsx";
import { hasScaleAndReviewer } from "../questions/questions.ts";
import { surveyIconicIcons, surveyMoodFaceIcons } from "../scale/icons.tsx";
import type { SurveyResultEntry } from "../store.ts";
import { ratingsOf, scaleOf } from "./rules.ts";

const texts = "surveys:components.resultRatingBox";

/** Returns a function that summarises ratings by the type of their scale. */
function useSummary() {
  const { t } = useTranslation("surveys");
  const scaleRow = (text: ReactNode): InfoBoxRow => ({
    text: (
      <>
        {t(`${texts}.text.scale`)}: {text}
      </>
    ),
  });
  // A count of 2 with a percentage of 50 becomes "2 (50%)".
  const countOf = ({ count, percent }: ScaleCount) => `${count} (${formatNumber(percent)}%)`;

  return (scale: Scale, ratings: number[]): InfoBoxRow[] => {
    const { type, payload } = scale;
    const counts = countPositions(scale, ratings);
    const positionLabel = ({ position }: ScaleCount) => t(`surveys:constants.scale.choice.${position}`);
    // The position of a mood is an index into the list of faces, hence the conversion to a number.
    // `toReversed` returns a copy, so the faces run from the last position to the first without
    // changing `counts`.
    if (type === "mood")
      return counts.toReversed().map((one) => {
        const { filled, color } = surveyMoodFaceIcons[Number(one.position)]!;
        return { icon: <ActionIcon icon={filled} color={color} />, text: countOf(one) };
      });
    if (type === "choice")
      return [
        scaleRow(counts.map(positionLabel).join(" / ")),
        ...counts.map((one) => ({ text: `${positionLabel(one)}: ${countOf(one)}` })),
      ];
    // The labels of custom options come with the counts and are shown without translation, unlike
    // those of a choice scale.
    if (type === "custom")
      return [scaleRow(t(`${texts}.text.custom`)), ...counts.map((one) => ({ text: `${one.label}: ${countOf(one)}` }))];

    const range = rangeOf(scale, ratings);
    const symbol = payload.icon && surveyIconicIcons[payload.icon];
    // Without a range, or with an icon that `surveyIconicIcons` does not contain, no rows are
    // returned. The box then shows only its line about the number of answers.
    if (!range || (type === "iconic" && !symbol)) return [];
    // A scale with a symbol shows its maximum, such as 10 and a heart. The others show their
    // range, in which a missing `min` counts as 0: a slider with a maximum of 100 gives "0-100".
    return [
      scaleRow(
        <span className="inline-flex items-center gap-1.5">
          {symbol ? payload.max : `${payload.min ?? 0}-${payload.max}`}
          {symbol ? (
            <ActionIcon icon={symbol.filled} color={symbol.color} />
          ) : (
            <ActionIcon icon={surveyScaleTypeIcons[type]} color="blue" title={t(`surveys:constants.scale.type.${type}`)} />
          )}
        </span>,
      ),
      ...(["max", "min", "average"] as const).map((name) => ({ text: t(`${texts}.text.iconic.${name}`, { [name]: range[name] }) })),
    ];
  };
}

/** Shows the distribution of a survey's ratings after the review is completed. */
export function SurveysResultRatingBox({ item }: { item: SurveyResultEntry }) {
  const { t } = useTranslation("surveys");
  const summary = useSummary();
  const { reviewStatus, survey, answers } = item;
  const scale = scaleOf(item);
  const ratings = ratingsOf(item);
  // Results of the type "evaluation" never get this box, even after their review, because
  // `hasScaleAndReviewer` accepts only "survey".
  const isRated = reviewStatus === "completed" && hasScaleAndReviewer(survey?.type) && ratings.length > 0;
  if (!scale || !isRated) return null;
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      listClassName="grid-cols-1"
      list={[
        { text: t(`${texts}.answerInfo`, { answers: answers?.length, count: ratings.length }), primaryTextClassName: "text-muted" },
        ...summary(scale, ratings),
      ]}
    />
  );
}
