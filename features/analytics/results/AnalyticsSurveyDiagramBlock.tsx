import { useTranslation } from "react-i18next";
import type { AnalyticsSurveyDiagram } from "#common/analyticsResults.ts";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";
import { SwitchableChart } from "./SwitchableChart.tsx";
import { PlainChart } from "./PlainChart.tsx";
import { useScaleLabel } from "./useScaleLabel.tsx";

type AnalyticsSurveyDiagramBlockProps = { data: AnalyticsSurveyDiagram; typeChart: ChartType };

/** Shows how many submitted forms have each mean, lowest or highest rating. */
export function AnalyticsSurveyDiagramBlock({ data, typeChart }: AnalyticsSurveyDiagramBlockProps) {
  const { t } = useTranslation("analytics");
  const { customLabel, labelLength } = useScaleLabel(data);
  const viewName = (view: string) => t(`analytics:components.reportsSurveyDiagramBlock.button.variant.${view}`);
  return (
    <SwitchableChart views={{ avg: viewName("avg"), min: viewName("min"), max: viewName("max") }}>
      {(view) => (
        <PlainChart kind={typeChart} data={data[view] ?? []} labelLength={labelLength} options={{ customLabel, type: data.type }} />
      )}
    </SwitchableChart>
  );
}
