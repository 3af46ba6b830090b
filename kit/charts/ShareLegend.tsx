import { useEffect, useLayoutEffect, useRef, type LiHTMLAttributes } from "react";
import { formatNumber } from "#core/i18n/numbers.ts";
import { formatShare, sumOf, toNumber, type ChartDatum } from "./data.ts";

type ShareLegendProps = {
  data: ChartDatum[];
  colors: string[];
  /** Index of the hovered shape. */
  active?: number;
  /** Returns the handlers that highlight the shape of an entry. */
  pointerProps: (index: number) => LiHTMLAttributes<HTMLLIElement>;
  withShares?: boolean;
  /** Defaults to the datum's own name. Entries without a name show only their value. */
  nameOf?: (datum: ChartDatum) => string | undefined;
  className?: string;
};

/** Vertical legend with names, values and shares. Scrolls to the entry of the hovered shape. */
export function ShareLegend(props: ShareLegendProps) {
  const { data, colors, active, pointerProps, withShares, nameOf = ({ name }) => name, className = "" } = props;
  const list = useRef<HTMLUListElement>(null);
  const total = sumOf(data);
  useEffect(() => {
    if (active !== undefined) list.current?.children[active]?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  }, [active]);
  useLayoutEffect(() => {
    // Focusable if it can scroll, so that the keyboard can scroll it.
    const { scrollHeight, clientHeight } = list.current!;
    list.current!.tabIndex = scrollHeight > clientHeight ? 0 : -1;
  });
  return (
    <ul ref={list} className={`max-h-full overflow-y-auto text-text ${className}`}>
      {data.map((datum, index) => {
        const name = nameOf(datum);
        const value = toNumber(datum.value);
        return (
          <li
            key={index}
            {...pointerProps(index)}
            className={`flex min-w-0 items-center gap-1 py-1.5 leading-4 ${active === index ? "font-bold text-ink" : ""}`}
          >
            <i className="mr-1 size-2.5 flex-none rounded-full" style={{ background: colors[index] }} />
            {name && <span className="truncate">{name}:</span>}
            <b className="font-semibold text-ink">{formatNumber(value)}</b>
            {withShares && <span className="text-muted">({formatShare(value, total)})</span>}
          </li>
        );
      })}
    </ul>
  );
}
