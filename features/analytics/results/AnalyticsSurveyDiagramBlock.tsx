/*
 * Draws the distribution of survey ratings as a chart with three views: average, lowest and
 * highest. SwitchableChart holds the selected view and passes it to renderChart, which hands the
 * points of that view to PlainChart, or an empty list if they are undefined.
 */
import { useTranslation } from "react-i18next";
import type { AnalyticsSurveyDiagram } from "#common/analyticsResults.ts";
import type { ChartDatum, LabelRenderer } from "#kit/charts/data.ts";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";
import { SwitchableChart } from "./SwitchableChart.tsx";
import { PlainChart } from "./PlainChart.tsx";
import { useScaleLabel } from "./useScaleLabel.tsx";

type AnalyticsSurveyDiagramBlockProps = { data: AnalyticsSurveyDiagram; typeChart: ChartType };

/** Shows how many submitted forms have each mean, lowest or highest rating. */
export function AnalyticsSurveyDiagramBlock({ data, typeChart }: AnalyticsSurveyDiagramBlockProps) {
  const { t } = useTranslation("analytics");
  const { customLabel, nameOf, labelLength } = useScaleLabel(data);
  const viewName = (view: string) => t(`analytics:components.reportsSurveyDiagramBlock.button.variant.${view}`);
  function renderChart(points: ChartDatum[] = []) {
    if (typeChart !== "pie")
      return <PlainChart kind={typeChart} data={points} labelLength={labelLength} options={{ customLabel, type: data.type }} />;
    // the legend of a pie contains the names as text
    const namedPoints = points.map(({ name, value }) => ({ name: nameOf(name), value }));
    // The pie receives translated names, but customLabel has to parse the scale value out of the
    // name. The original point is therefore put back by index: a slice named "Yes" gets its datum
    // with a name such as "1" again.
    const tooltip: LabelRenderer = (label) => customLabel({ ...label, datum: points[label.index]! });
    return <PlainChart kind="pie" data={namedPoints} options={{ customLabel: tooltip }} />;
  }
  return (
    <SwitchableChart views={{ avg: viewName("avg"), min: viewName("min"), max: viewName("max") }}>
      {(view) => renderChart(data[view])}
    </SwitchableChart>
  );
}
