/*
 * Chooses the text form of one report result. The stored value is parsed first, then the result
 * type decides: custom results go to a view picked by the field's property, lists become an
 * expandable group, and everything else ends as a single line. A result that cannot be read shows
 * "-", whereas a readable one without a value shows "0".
 */
import type { AnalyticsAge, AnalyticsEnps, AnalyticsSurveySummary } from "#common/analyticsResults.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import type { FigureEntry } from "../store.ts";
import { AnalyticsEnpsList } from "./AnalyticsEnpsList.tsx";
import { AnalyticsSummarySurveyReport } from "./AnalyticsSummarySurveyReport.tsx";
import { Figure, FoldedFigures } from "./Figures.tsx";
import { RecordNamesList } from "./RecordNamesList.tsx";
import { useFigureTitle, useItemTexts } from "./useFigureTitle.tsx";
import { sortItems, readResult, formatValue } from "./values.ts";

/** Shows one result of a report as text. */
export function FigureView({ figure }: { figure: FigureEntry }) {
  const { title, details } = useFigureTitle(figure);
  const { listLabelOf, unitOf, translateUnit } = useItemTexts();
  const result = readResult(figure.value);
  // useFigureTitle returns no details when there is a single filter, as its records are then part
  // of the title, so the icon appears only for several filters.
  const icon = result && details.length > 0 && <TooltipIcon title={<RecordNamesList list={details} />} />;
  const figureProps = { title, icon };

  // This branch returns in each case, so custom data never reaches the generic code below. Only
  // the first element is used, and its shape is assumed from the property, not checked.
  if (result?.type === "custom") {
    const [first] = result.data;
    if (!first) return <Figure {...figureProps}>-</Figure>;
    switch (figure.field?.property) {
      case "summarySurveyReportInstance":
      case "summarySurveyReportPeriod":
        return <AnalyticsSummarySurveyReport parsedValue={first as AnalyticsSurveySummary} {...figureProps} />;
      case "enpsPeriod":
        return <AnalyticsEnpsList payload={first as AnalyticsEnps} {...figureProps} />;
      case "calculateAverageCandidateAge":
      case "averageCandidateAge": {
        const { years, months } = first as AnalyticsAge;
        return (
          <Figure {...figureProps}>
            {years} {translateUnit("calculateAverageCandidateAgeYears", years)} {months}{" "}
            {translateUnit("calculateAverageCandidateAgeMonths", months)}
          </Figure>
        );
      }
      default:
        return null;
    }
  }
  // An empty list does not enter here; it falls through to the last return, finds no item and
  // shows "0".
  if (result?.type === "list" && result.data.length > 0)
    return (
      <FoldedFigures {...figureProps}>
        {sortItems(result.data).map((item, index) => (
          <Figure key={index} title={listLabelOf(item)}>
            {formatValue(item.value)} {unitOf(item)}
          </Figure>
        ))}
      </FoldedFigures>
    );
  if (!result) return <Figure {...figureProps}>-</Figure>;
  const [item] = result.type === "value" ? result.data : [];
  return (
    <Figure {...figureProps}>
      {formatValue(item?.value) || "0"} {item && unitOf(item)}
    </Figure>
  );
}
