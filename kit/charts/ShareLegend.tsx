import { useEffect, useLayoutEffect, useRef, type LiHTMLAttributes } from "react";
import { writeNumber } from "#core/i18n/numbers.ts";
import { formatShare, sumOf, toNumber, type ChartDatum } from "./data.ts";

type ShareLegendProps = {
  data: ChartDatum[];
  colors: string[];
  active?: number;
  /** Joins an entry to the shape of its datum. */
  pointAt: (index: number) => LiHTMLAttributes<HTMLLIElement>;
  withShares?: boolean;
  /** Where there is no room for names, the values stand alone. */
  nameOf?: (datum: ChartDatum) => string | undefined;
  className?: string;
};

/** Names, values and shares, one below the other; the entry of the shape under the pointer comes into view. */
export function ShareLegend(props: ShareLegendProps) {
  const { data, colors, active, pointAt, withShares, nameOf = ({ name }) => name, className = "" } = props;
  const list = useRef<HTMLUListElement>(null);
  const total = sumOf(data);
  useEffect(() => {
    if (active !== undefined) list.current?.children[active]?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  }, [active]);
  useLayoutEffect(() => {
    // the keyboard scrolls it too, where there is something to scroll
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
            {...pointAt(index)}
            className={`flex min-w-0 items-center gap-1 py-1.5 leading-4 ${active === index ? "font-bold text-ink" : ""}`}
          >
            <i className="mr-1 size-2.5 flex-none rounded-full" style={{ background: colors[index] }} />
            {name && <span className="truncate">{name}:</span>}
            <b className="font-semibold text-ink">{writeNumber(value)}</b>
            {withShares && <span className="text-muted">({formatShare(value, total)})</span>}
          </li>
        );
      })}
    </ul>
  );
}
