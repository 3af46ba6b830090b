import { useMediaQuery, type Theme } from "@mui/material";
import { arc, pie } from "d3-shape";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { ScaleType } from "#common/kinds.ts";
import { ChartTip, placeOf, type TipPlace } from "./ChartTip.tsx";
import { chartPalette, formatValue, toNumber, type ChartDatum, type LabelPainter } from "./data.ts";
import { fade, shapeStyle } from "./shapes.ts";
import { ShareLegend } from "./ShareLegend.tsx";
import { useSize } from "./useSize.ts";

type PieChartOptions = { colors?: string[]; customLabel?: LabelPainter; type?: ScaleType; translate?: string; percentage?: boolean };
type PieChartProps = { data: ChartDatum[]; options?: PieChartOptions; container?: { className?: string } };

export function PieChart({ data, options = {}, container }: PieChartProps) {
  const { colors = chartPalette, customLabel, type, translate, percentage } = options;
  const { t } = useTranslation();
  const { ref, width, height } = useSize<HTMLDivElement>();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const [active, setActive] = useState<{ index: number; at?: TipPlace }>();

  const radius = Math.max(0, Math.min(width, height) / (isPhone ? 2.5 : 2) - 2);
  const nameOf = ({ name }: ChartDatum) => (translate ? t(`${translate}.${name}`) : name);
  const colorOf = (index: number) => colors[index % colors.length]!;
  const slices = useMemo(() => {
    const shape = arc<{ startAngle: number; endAngle: number }>().innerRadius(0).outerRadius(radius).cornerRadius(4);
    return pie<ChartDatum>()
      .value(({ value }) => toNumber(value))(data)
      .filter(({ value }) => value > 0)
      .map((slice) => ({ index: data.indexOf(slice.data), path: shape(slice)! }));
  }, [data, radius]);
  const shown = active?.at && data[active.index];

  return (
    <div
      data-chart
      className={`relative flex items-center gap-4 ${container?.className ?? "w-full"}`}
      style={{ height: container?.className?.includes("h-") ? undefined : `${data.length > 24 ? data.length + 0.5 : 24}rem` }}
    >
      <ShareLegend
        className="w-1/3"
        data={data}
        colors={data.map((_, index) => colorOf(index))}
        withShares={percentage}
        nameOf={nameOf}
        active={active?.index}
        onActive={(index) => setActive(index === undefined ? undefined : { index })}
      />
      <div ref={ref} className="h-full min-w-[60%] flex-1">
        <svg
          width={width}
          height={height}
          role="img"
          aria-label={data.map((datum) => `${nameOf(datum)}: ${datum.value}`).join(", ")}
          className="block"
        >
          <g transform={`translate(${width / 2} ${height / 2})`}>
            {slices.map(({ index, path }) => (
              <path
                key={index}
                d={path}
                strokeWidth={2}
                strokeLinejoin="round"
                className="stroke-surface"
                style={shapeStyle(colorOf(index), fade(active?.index, index))}
                onPointerMove={(event) => setActive({ index, at: placeOf(event) })}
                onPointerLeave={() => setActive(undefined)}
              />
            ))}
          </g>
        </svg>
      </div>
      {shown && (
        <ChartTip at={active.at!}>
          {customLabel ? customLabel({ datum: shown, index: active.index, place: "tooltip", type }) : `${nameOf(shown)}: `}
          {formatValue(toNumber(shown.value))}
        </ChartTip>
      )}
    </div>
  );
}
