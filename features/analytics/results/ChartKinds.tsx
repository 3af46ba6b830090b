import type { AnalyticsOptions } from "#common/records/analyticSchema.ts";
import { chartTypeOptions, type ChartType } from "#kit/constants/chartTypeOptions.ts";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";

/** Returns the chart types in which a figure can be shown. */
export const kindsOf = (options?: AnalyticsOptions | null): ChartType[] => [options?.diagramType ?? []].flat();

/** Returns the chart type shown first. Figures that offer only bars also start as a pie. */
export const defaultKind = (kinds: ChartType[]): ChartType => (kinds.includes("funnel") ? "funnel" : "pie");

type ChartKindsProps = { kinds: ChartType[]; selected: ChartType; onChange: (kind: ChartType) => void };

/** Buttons to switch between chart types. */
export const ChartKinds = ({ kinds, selected, onChange }: ChartKindsProps) => (
  <div className="ml-auto flex flex-none gap-0.5">
    {chartTypeOptions
      .filter(({ type }) => kinds.includes(type))
      .map((option) => (
        <IconToggleButton key={option.type} config={option} isActive={option.type === selected} onClick={() => onChange(option.type)} />
      ))}
  </div>
);
