type ChartLegendProps = {
  labels: string[];
  /** One for all, or one for each label. */
  color: string | string[];
  /** The label whose shape is under the pointer. */
  active?: string;
  className?: string;
};

/** Names the colours of a chart, in a row that wraps. */
export const ChartLegend = ({ labels, color, active, className = "" }: ChartLegendProps) => (
  <ul className={`flex flex-wrap gap-x-4 gap-y-1 text-[11px]/4 text-muted ${className}`}>
    {labels.map((label, index) => (
      <li
        key={index}
        title={label}
        className={`flex max-w-[250px] min-w-0 items-center gap-2 ${label === active ? "font-bold text-ink" : ""}`}
      >
        <i className="size-2.5 shrink-0 rounded-[2px]" style={{ background: typeof color === "string" ? color : color[index] }} />
        <span className="truncate">{label}</span>
      </li>
    ))}
  </ul>
);
