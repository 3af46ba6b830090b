import { useTranslation } from "react-i18next";
import type { AnalyticsEnpsDiagramData } from "#common/analyticsResults.ts";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";
import { SwitchableChart } from "./SwitchableChart.tsx";
import { PlainChart } from "./PlainChart.tsx";
import { formatValue } from "./values.ts";

const texts = "analytics:components.reportsEnpsDiagramBlock";

const categoryColors: Record<string, string> = { detractors: "#FF0000", passives: "#FFFF00", promoters: "#008000" };
/** Colours of the scores from 0 to 10. */
const scoreColors = [
  "#FF0000",
  "#FF1515",
  "#FF2A2A",
  "#FF4040",
  "#FF5555",
  "#FF6A6A",
  "#FF7F7F",
  "#FFBF40",
  "#FFFF00",
  "#80C000",
  "#008000",
];

/** Outlines shapes and legend, because yellow is hard to see on white, and dark green on black. */
const outlined = "[&_[data-index]:is(rect,path)]:stroke-muted [&_[data-index]:is(rect,path)]:stroke-1 [&_i]:ring-1 [&_i]:ring-muted";

type AnalyticsEnpsDiagramBlockProps = { data: AnalyticsEnpsDiagramData; typeChart: ChartType };

/** Shows how likely people are to recommend the company, by category or by score. */
export function AnalyticsEnpsDiagramBlock({ data, typeChart }: AnalyticsEnpsDiagramBlockProps) {
  const { t } = useTranslation("analytics");
  const { enps, engagementRate, categories, rating } = data;
  const viewName = (view: string) => t(`${texts}.button.variant.${view}`);
  // a pie starts at the top, with the highest score
  const isReversed = typeChart === "pie";
  const points = isReversed ? rating.toReversed() : rating;
  const colors = isReversed ? scoreColors.toReversed() : scoreColors;
  return (
    <div className={`flex flex-col gap-4 ${outlined}`}>
      <p className="text-center text-ink">
        {t(`${texts}.title.enps`)}: <b className="font-semibold">{formatValue(enps)}</b>; {t(`${texts}.title.engagementRate`)}:{" "}
        <b className="font-semibold">{formatValue(engagementRate)}</b>
      </p>
      <SwitchableChart views={{ categories: viewName("categories"), rating: viewName("rating") }}>
        {(view) =>
          view === "categories" ? (
            <PlainChart
              kind={typeChart}
              data={categories}
              // the order of the categories depends on the server
              options={{ translate: `${texts}.chart`, colors: categories.map(({ name }) => categoryColors[name]!) }}
            />
          ) : (
            <PlainChart kind={typeChart} data={points} options={{ colors }} />
          )
        }
      </SwitchableChart>
    </div>
  );
}
