import { memo, useDeferredValue, useMemo, type ReactNode } from "react";
import { useVisibleRows } from "./useVisibleRows.ts";

type LongListProps<T> = { list: T[]; row: (record: T) => ReactNode };

/** A list of any length. Only rows near the window are drawn, and a key press that narrows the list need not wait for them. */
export function LongList<T>({ list, row }: LongListProps<T>) {
  const rows = useDeferredValue(useMemo(() => ({ list, row }), [list, row]));
  return <DrawnRows {...rows} />;
}

function Rows<T>({ list, row }: LongListProps<T>) {
  const { ref, first, last, style } = useVisibleRows<HTMLUListElement>(list.length);
  return (
    <ul ref={ref} style={style}>
      {list.slice(first, last).map((record) => row(record))}
    </ul>
  );
}
const DrawnRows = memo(Rows) as typeof Rows;
