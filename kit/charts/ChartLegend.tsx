type ChartLegendProps = {
  labels: string[];
  /** One colour, or one per label. */
  color: string | string[];
  /** Label of the hovered shape. */
  active?: string;
  className?: string;
};

/** Reserves the width of bold text, so that highlighting does not move other labels. */
const spaceForBold = "after:invisible after:block after:h-0 after:overflow-hidden after:font-bold after:content-[attr(title)]";

/** Horizontal legend of a chart. */
export const ChartLegend = ({ labels, color, active, className = "" }: ChartLegendProps) => (
  <ul className={`flex flex-wrap gap-x-4 gap-y-1 text-[11px]/4 text-muted ${className}`}>
    {labels.map((label, index) => (
      <li key={index} className={`flex max-w-[250px] min-w-0 items-center gap-2 ${label === active ? "font-bold text-ink" : ""}`}>
        <i className="size-2.5 shrink-0 rounded-[2px]" style={{ background: typeof color === "string" ? color : color[index] }} />
        <span title={label} className={`truncate ${spaceForBold}`}>
          {label}
        </span>
      </li>
    ))}
  </ul>
);
