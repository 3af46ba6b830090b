/*
 * Draws one figure as a chart and keeps the selected chart type in local state. The buttons change
 * this state, and the next render passes it to whichever chart component the figure's property
 * selects. Survey and eNPS results have components of their own, while other results are reduced
 * to named points for the plain chart.
 */
import { useState } from "react";
import type { AnalyticsEnpsDiagramData, AnalyticsResultItem, AnalyticsSurveyDiagram } from "#common/analyticsResults.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { FigureEntry } from "../store.ts";
import { AnalyticsEnpsDiagramBlock } from "./AnalyticsEnpsDiagramBlock.tsx";
import { AnalyticsSurveyDiagramBlock } from "./AnalyticsSurveyDiagramBlock.tsx";
import { ChartKinds, defaultKind, kindsOf } from "./ChartKinds.tsx";
import { PlainChart } from "./PlainChart.tsx";
import { useFigureTitle, useItemTexts } from "./useFigureTitle.tsx";
import { sortItems, readResult } from "./values.ts";

/** Shows a figure as a chart, with buttons for other chart types. */
export function AnalyticsDiagramBlock({ figure }: { figure: FigureEntry }) {
  const { chartLabelOf } = useItemTexts();
  const { title } = useFigureTitle(figure);
  const property = figure.field?.property ?? "";
  const kinds = kindsOf(figure.field?.options);
  // The default counts only for the first render; afterwards the user's choice is kept.
  const [kind, setKind] = useState(defaultKind(kinds));
  const data = readResult(figure.value)?.data ?? [];

  // The special diagrams have their whole result in the first item of `data`. Other properties
  // match no case and continue below the switch.
  function renderChart() {
    switch (property) {
      case "summarySurveyReportDiagramInstance":
      case "summarySurveyReportDiagramPeriod":
        return <AnalyticsSurveyDiagramBlock data={data[0] as AnalyticsSurveyDiagram} typeChart={kind} />;
      case "enpsDiagramPeriod":
        return <AnalyticsEnpsDiagramBlock data={data[0] as AnalyticsEnpsDiagramData} typeChart={kind} />;
    }
    // Here each item is one point, so they are sorted before their labels and values are read.
    const points = sortItems(data as AnalyticsResultItem[]).map((item) => ({ name: chartLabelOf(item), value: item.value as number }));
    return <PlainChart kind={kind} data={points} />;
  }
  return (
    <div className="px-4 pb-4 sm:px-5 sm:pb-5">
      <div className="-mr-2 flex min-h-11 items-center gap-4 py-1.5">
        <OverflowText component="h3" className="font-semibold text-ink max-sm:whitespace-normal">
          {title}
        </OverflowText>
        <ChartKinds kinds={kinds} selected={kind} onChange={setKind} />
      </div>
      {renderChart()}
    </div>
  );
}
