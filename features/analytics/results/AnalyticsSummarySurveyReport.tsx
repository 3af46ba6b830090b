/*
 * Renders the summary of survey answers as an expandable group by walking over the entries of the
 * parsed object. The scale type decides how an entry looks: mood and choice summaries have
 * percentages for each option, custom ones a list of labelled percentages, and the others single
 * numbers. ScaleSummary draws the scale itself and Result the figures on it; both derive the
 * scale's positions from the same type and payload.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { AnalyticsSurveySummary } from "#common/analyticsResults.ts";
import { positions } from "#common/scales.ts";
import { surveyIconicIcons, surveyMoodFaceIcons, surveyScaleTypeIcons } from "#features/surveys/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { Figure, FoldedFigures } from "./Figures.tsx";
import { formatValue } from "./values.ts";

const texts = "analytics:components.summarySurveyReport";
const resultNames = ["min", "max", "avg"];
/** Whether the results are percentages for each option of the scale, rather than numbers on the scale. */
const hasPercentages = ({ type }: AnalyticsSurveySummary) => type === "mood" || type === "choice";

type AnalyticsSummarySurveyReportProps = { parsedValue: AnalyticsSurveySummary; title: string; icon?: ReactNode };

/** Shows the summarised answers to a form on its scale. */
export function AnalyticsSummarySurveyReport({ parsedValue, ...figure }: AnalyticsSummarySurveyReportProps) {
  const { t } = useTranslation("analytics");
  // An empty summary or a type without an icon hides the whole group, because the code below looks
  // up icons and texts by type. The return has to stay after the hook call, so that each render
  // calls the same hooks.
  if (!parsedValue || !(parsedValue.type in surveyScaleTypeIcons)) return null;
  const resultTexts = hasPercentages(parsedValue) ? texts : `${texts}.average`;
  // On a rating scale "min" is looked up under "average.min", on a mood scale directly under
  // "min". The second argument makes the property name the fallback text.
  const labelOf = (property: string) => t(`${resultNames.includes(property) ? resultTexts : texts}.${property}`, property);

  function renderProperty([property, value]: [string, unknown]) {
    // The payload only describes the scale, which ScaleSummary already shows in the line for
    // "type".
    if (property === "payload") return null;
    if (property === "type")
      return (
        <Figure key={property} title={t(`${texts}.scale`)}>
          <ScaleSummary summary={parsedValue} />
        </Figure>
      );
    // One entry becomes several lines here. The index keeps their keys distinct even if two labels
    // are the same.
    if (property === "data" && parsedValue.type === "custom")
      return parsedValue.data?.map(({ label, value: percent }, index) => (
        <Figure key={`${property}${index}`} title={label}>
          {formatValue(percent)}%
        </Figure>
      ));
    return (
      <Figure key={property} title={labelOf(property)}>
        {resultNames.includes(property) && parsedValue.type !== "custom" ? (
          <Result summary={parsedValue} value={value} />
        ) : (
          JSON.stringify(value)
        )}
      </Figure>
    );
  }
  return <FoldedFigures {...figure}>{Object.entries(parsedValue).map(renderProperty)}</FoldedFigures>;
}

const scalePositions = ({ type, payload }: AnalyticsSurveySummary) => positions({ type, payload });

/** Returns a function that translates the options of a scale such as "yes-no". */
export function useChoiceLabel() {
  const { t } = useTranslation("analytics");
  return (position: string | number) => t(`analytics:constants.scale.choice.${position}`);
}

/** Shows the scale read-only. */
function ScaleSummary({ summary }: { summary: AnalyticsSurveySummary }) {
  const { t } = useTranslation(["analytics", "surveys"]);
  const choiceLabel = useChoiceLabel();
  const { type, payload } = summary;
  const typeIcon = <ActionIcon icon={surveyScaleTypeIcons[type]} title={t(`analytics:constants.scale.type.${type}`, "")} />;
  switch (type) {
    case "mood":
      return scalePositions(summary).map(({ position }) => (
        <ActionIcon
          key={position}
          icon={surveyMoodFaceIcons[Number(position)]?.icon}
          title={t(`surveys:components.scale.mood.${position}`)}
        />
      ));
    case "choice":
      return scalePositions(summary)
        .map(({ position }) => choiceLabel(position))
        .join(" / ");
    case "iconic":
      return (
        <span className="flex items-center gap-1.5">
          {payload.max} <ScaleIcon summary={summary} isEmpty />
        </span>
      );
    case "custom":
      return t(`${texts}.custom`);
    default:
      // With a payload from 1 to 5, a rating scale shows "1-5", and the other types that end up
      // here show "0-5".
      return (
        <span className="flex items-center gap-1.5">
          {type === "rating" ? payload.min : 0}-{payload.max} {typeIcon}
        </span>
      );
  }
}

function ScaleIcon({ summary: { payload }, isEmpty = false }: { summary: AnalyticsSurveySummary; isEmpty?: boolean }) {
  // Only a null or undefined icon falls back to the star; other names must be keys of
  // surveyIconicIcons, or the destructuring throws.
  const { icon, filled, color } = surveyIconicIcons[payload.icon ?? "star"];
  return <ActionIcon icon={isEmpty ? icon : filled} color={isEmpty ? undefined : color} />;
}

/** Shows a percentage for each face or option, or a number on a numeric scale. */
function Result({ summary, value }: { summary: AnalyticsSurveySummary; value: unknown }) {
  const { t } = useTranslation(["analytics", "surveys"]);
  const choiceLabel = useChoiceLabel();
  if (!hasPercentages(summary))
    return (
      <span className="flex items-center gap-1.5">
        {formatValue(value) || 0} {summary.type === "iconic" && <ScaleIcon summary={summary} />}
      </span>
    );
  // Anything but an object counts as having no percentages, so nothing is drawn for it.
  const percents = value && typeof value === "object" ? (value as Record<string, number>) : {};
  // Object.keys puts whole numbers first and leaves fractional or negative keys in insertion
  // order: {"1": 20, "0.5": 80} yields "1", "0.5". Sorting by number restores the order of the
  // scale.
  const sortedValues = Object.keys(percents).toSorted((one, other) => Number(one) - Number(other));
  return sortedValues.map((scaleValue) => {
    // The keys are values on the scale, but faces and labels are chosen by position, so each value
    // is first matched to its position. Values that the scale does not contain are left out.
    const scalePosition = scalePositions(summary).find((one) => one.value === Number(scaleValue));
    if (!scalePosition) return null;
    const face = summary.type === "mood" && surveyMoodFaceIcons[Number(scalePosition.position)];
    return (
      <span key={scaleValue} className="flex items-center gap-1.5">
        {face ? (
          <ActionIcon icon={face.icon} color={face.color} title={t(`surveys:components.scale.mood.${scalePosition.position}`)} />
        ) : (
          <span className="font-medium text-text">{choiceLabel(scalePosition.position)}</span>
        )}
        {formatValue(percents[scaleValue])}%
      </span>
    );
  });
}
