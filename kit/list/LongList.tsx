import type { ReactNode } from "react";
import { useVisibleRows } from "./useVisibleRows.ts";

type LongListProps<T> = { list: T[]; row: (record: T) => ReactNode; className?: string };

/** A list of any length, of which only the rows near the window are drawn. */
export function LongList<T>({ list, row, className }: LongListProps<T>) {
  const { ref, first, last, style } = useVisibleRows<HTMLUListElement>(list.length);
  return (
    <ul ref={ref} style={style} className={className}>
      {list.slice(first, last).map((record) => row(record))}
    </ul>
  );
}
