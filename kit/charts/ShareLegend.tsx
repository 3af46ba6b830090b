import { useEffect, useRef } from "react";
import { formatShare, formatValue, type ChartDatum } from "./data.ts";

type ShareLegendProps = {
  data: ChartDatum[];
  colors: string[];
  active?: number;
  withShares?: boolean;
  nameOf?: (datum: ChartDatum) => string;
  onActive?: (index?: number) => void;
  className?: string;
};

/** Names, values and shares, one below the other; the entry of the shape under the pointer comes into view. */
export function ShareLegend({ data, colors, active, withShares, nameOf = ({ name }) => name, onActive, className = "" }: ShareLegendProps) {
  const list = useRef<HTMLUListElement>(null);
  const total = data.reduce((sum, { value }) => sum + value, 0);
  useEffect(() => {
    if (active !== undefined) list.current?.children[active]?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  }, [active]);
  return (
    <ul ref={list} className={`flex max-h-full flex-col gap-3 overflow-y-auto text-text ${className}`} onPointerLeave={() => onActive?.()}>
      {data.map((datum, index) => (
        <li
          key={index}
          title={nameOf(datum)}
          onPointerEnter={() => onActive?.(index)}
          className={`flex min-w-0 flex-none items-center gap-1 leading-4 ${active === index ? "font-bold text-ink" : ""}`}
        >
          <i className="mr-1 size-2.5 flex-none rounded-full" style={{ background: colors[index] }} />
          <span className="truncate max-sm:hidden">{nameOf(datum)}:</span>
          <b className="font-semibold text-ink">{formatValue(datum.value)}</b>
          {withShares && <span className="text-muted">({formatShare(datum.value, total)})</span>}
        </li>
      ))}
    </ul>
  );
}
