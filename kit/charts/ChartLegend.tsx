type ChartLegendProps = {
  labels: string[];
  /** One for all, or one for each label. */
  color: string | string[];
  /** The label whose shape is under the pointer. */
  active?: string;
  className?: string;
};

/** So that the others keep their places when one turns bold. */
const roomForBold = "after:invisible after:block after:h-0 after:overflow-hidden after:font-bold after:content-[attr(title)]";

/** Names the colours of a chart, in a row that wraps. */
export const ChartLegend = ({ labels, color, active, className = "" }: ChartLegendProps) => (
  <ul className={`flex flex-wrap gap-x-4 gap-y-1 text-[11px]/4 text-muted ${className}`}>
    {labels.map((label, index) => (
      <li key={index} className={`flex max-w-[250px] min-w-0 items-center gap-2 ${label === active ? "font-bold text-ink" : ""}`}>
        <i className="size-2.5 shrink-0 rounded-[2px]" style={{ background: typeof color === "string" ? color : color[index] }} />
        <span title={label} className={`truncate ${roomForBold}`}>
          {label}
        </span>
      </li>
    ))}
  </ul>
);
