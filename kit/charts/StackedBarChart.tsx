/*
 * Draws one horizontal bar whose segments are sized by their share of a total, with an optional
 * legend below. The series are first turned into start and end positions by a running sum. These
 * positions yield the segment widths, the tooltip text and the place of the tooltip. What the
 * segments leave free shows the bar's own background.
 */
import { memo } from "react";
import { formatNumber } from "#core/i18n/numbers.ts";
import { isSame } from "#core/lib/same.ts";
import { ChartLegend } from "./ChartLegend.tsx";
import { colorsByName } from "./data.ts";
import { useActiveDatum } from "./useActiveDatum.ts";

/**
 * Both ends are in the unit of the data, not in percent.
 */
type Segment = [start: number, end: number];
type StackedBarChartProps = {
  data: { series: Record<string, number>; total: number };
  width?: string | number;
  height?: number;
  options?: { getTooltipText?: (segment: Segment) => string; showLegend?: boolean; colors?: string[] };
};

/**
 * Fixed height of the bar in pixels; the height prop only sets the minimum height of the whole
 * component.
 */
const barHeight = 30;

/** Single bar with shares of a total; the remainder is grey. */
export const StackedBarChart = memo(function StackedBarChart({ data, width = "100%", height, options = {} }: StackedBarChartProps) {
  // The text is also handed to useActiveDatum for each segment, so a custom function runs for all
  // of them on every render, not just on hover.
  const { getTooltipText = ([start, end]) => formatNumber(end - start), showLegend, colors } = options;
  const { series, total } = data;
  const palette = colorsByName(Object.keys(series), colors);
  // A total of 0 gives empty segments instead of a division by zero.
  const percentOf = (value: number) => (total ? (value / total) * 100 : 0);
  // End of the previous segment. Sizes 18.4 and 11.2 give the segments 0 to 18.4 and 18.4 to 29.6;
  // with a total of 64, the second is 17.5% wide.
  let sum = 0;
  const segments = Object.entries(series).map(([name, size]) => {
    const start = sum;
    sum += size;
    return { name, segment: [start, sum] as Segment };
  });
  const { active, pointerProps, chartProps } = useActiveDatum(segments.map(({ name, segment }) => `${name}: ${getTooltipText(segment)}`));
  const activeSegment = active && segments[active.index];
  // Limited to 100, because the series may add up to more than the total. At 25%, the tooltip
  // starts a quarter along the bar and moves back by a quarter of its own width.
  const activeEnd = activeSegment ? Math.min(100, percentOf(activeSegment.segment[1])) : 0;

  return (
    <div className="flex flex-col justify-center gap-3" style={{ width, minHeight: height }}>
      <div data-chart className="relative">
        <div
          {...chartProps}
          className="flex not-focus-visible:outline-none overflow-hidden rounded-sm bg-press"
          style={{ height: barHeight }}
        >
          {segments.map(({ name, segment: [from, to] }, index) => (
            <i
              key={name}
              {...pointerProps(index)}
              className={`origin-left animate-[grow-right_200ms_ease-out] border-r-2 border-surface transition-opacity duration-200 ${index === active?.index ? "opacity-50" : ""}`}
              // Minimum width, so that the smallest share is visible and can be hovered.
              style={{ width: `${percentOf(to - from)}%`, minWidth: to > from ? 8 : 0, background: palette.get(name) }}
            />
          ))}
        </div>
        {activeSegment && (
          <span
            role="status"
            className="pointer-events-none absolute bottom-full mb-2 rounded-md bg-tip px-2.5 py-1.5 text-xs whitespace-nowrap text-tip-text shadow-float"
            // At the end of the segment. The translation keeps the tooltip within the bar.
            style={{ left: `${activeEnd}%`, translate: `-${activeEnd}%` }}
          >
            {getTooltipText(activeSegment.segment)}
          </span>
        )}
      </div>
      {showLegend && <ChartLegend labels={[...palette.keys()]} color={[...palette.values()]} active={activeSegment?.name} />}
    </div>
  );
}, isSame);
