import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { AnalyticsSurveySummary } from "#common/analyticsResults.ts";
import { positions } from "#common/scales.ts";
import { surveyIconicIcons, surveyMoodFaceIcons, surveyScaleTypeIcons } from "#features/surveys/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { Figure, FoldedFigures } from "./Figures.tsx";
import { written } from "./values.ts";

const texts = "analytics:components.summarySurveyReport";
const results = ["min", "max", "avg"];
const isDistributed = ({ type }: AnalyticsSurveySummary) => type === "mood" || type === "choice";

type AnalyticsSummarySurveyReportProps = { parsedValue: AnalyticsSurveySummary; title: string; mark?: ReactNode };

/** Shows the summarised answers to a form on its scale. */
export function AnalyticsSummarySurveyReport({ parsedValue: summary, ...figure }: AnalyticsSummarySurveyReportProps) {
  const { t } = useTranslation("analytics");
  if (!summary || !(summary.type in surveyScaleTypeIcons)) return null;
  const labelOf = (property: string) =>
    t(`${texts}.${results.includes(property) && !isDistributed(summary) ? "average." : ""}${property}`, property);

  function draw([property, value]: [string, unknown]) {
    if (property === "payload") return null;
    if (property === "type")
      return (
        <Figure key={property} title={t(`${texts}.scale`)}>
          <ScaleOf summary={summary} />
        </Figure>
      );
    if (property === "data" && summary.type === "custom")
      return summary.data?.map(({ label, value: percent }, index) => (
        <Figure key={`${property}${index}`} title={label}>
          {written(percent)}%
        </Figure>
      ));
    return (
      <Figure key={property} title={labelOf(property)}>
        {results.includes(property) && summary.type !== "custom" ? <Result summary={summary} value={value} /> : JSON.stringify(value)}
      </Figure>
    );
  }
  return <FoldedFigures {...figure}>{Object.entries(summary).map(draw)}</FoldedFigures>;
}

const placesOf = ({ type, payload }: AnalyticsSurveySummary) => positions({ type, payload });

/** Returns the labels of a scale with two options. */
export function useChoiceLabel() {
  const { t } = useTranslation("analytics");
  return (word: string | number) => t(`analytics:constants.scale.choice.${word}`);
}

/** Shows the scale without letting the user select a value. */
function ScaleOf({ summary }: { summary: AnalyticsSurveySummary }) {
  const { t } = useTranslation(["analytics", "surveys"]);
  const wordOf = useChoiceLabel();
  const { type, payload } = summary;
  const kind = <ActionIcon icon={surveyScaleTypeIcons[type]} title={t(`analytics:constants.scale.type.${type}`, "")} />;
  switch (type) {
    case "mood":
      return placesOf(summary).map(({ position }) => (
        <ActionIcon
          key={position}
          icon={surveyMoodFaceIcons[Number(position)]?.icon}
          title={t(`surveys:components.scale.mood.${position}`)}
        />
      ));
    case "choice":
      return placesOf(summary)
        .map(({ position }) => wordOf(position))
        .join(" / ");
    case "iconic":
      return (
        <span className="flex items-center gap-1.5">
          {payload.max} <IconOf summary={summary} isEmpty />
        </span>
      );
    case "custom":
      return t(`${texts}.custom`);
    default:
      return (
        <span className="flex items-center gap-1.5">
          {type === "rating" ? payload.min : 0}-{payload.max} {kind}
        </span>
      );
  }
}

function IconOf({ summary: { payload }, isEmpty = false }: { summary: AnalyticsSurveySummary; isEmpty?: boolean }) {
  const { icon, filled, color } = surveyIconicIcons[payload.icon ?? "star"];
  return <ActionIcon icon={isEmpty ? icon : filled} color={isEmpty ? undefined : color} />;
}

/** Shows the percentage for each face or label, or the average on a numeric scale. */
function Result({ summary, value }: { summary: AnalyticsSurveySummary; value: unknown }) {
  const { t } = useTranslation(["analytics", "surveys"]);
  const wordOf = useChoiceLabel();
  if (!isDistributed(summary))
    return (
      <span className="flex items-center gap-1.5">
        {written(value) || 0} {summary.type === "iconic" && <IconOf summary={summary} />}
      </span>
    );
  const percents = value && typeof value === "object" ? (value as Record<string, number>) : {};
  const byWorth = Object.keys(percents).toSorted((one, other) => Number(one) - Number(other));
  return byWorth.map((worth) => {
    const place = placesOf(summary).find((one) => one.value === Number(worth));
    if (!place) return null;
    const face = summary.type === "mood" && surveyMoodFaceIcons[Number(place.position)];
    return (
      <span key={worth} className="flex items-center gap-1.5">
        {face ? (
          <ActionIcon icon={face.icon} color={face.color} title={t(`surveys:components.scale.mood.${place.position}`)} />
        ) : (
          <span className="font-medium text-text">{wordOf(place.position)}</span>
        )}
        {written(percents[worth])}%
      </span>
    );
  });
}
