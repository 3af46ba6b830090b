import { memo, useDeferredValue, useMemo, type ReactNode } from "react";
import { useVisibleRows } from "./useVisibleRows.ts";

type LongListProps<T> = { list: T[]; row: (record: T, index: number) => ReactNode; tag?: "ul" | "tbody"; className?: string };

/** A list of any length. Only rows near the window are drawn, and a key press that narrows the list need not wait for them. */
export function LongList<T>({ list, row, tag, className }: LongListProps<T>) {
  const rows = useDeferredValue(useMemo(() => ({ list, row }), [list, row]));
  return <DrawnRows {...rows} tag={tag} className={className} />;
}

function Rows<T>({ list, row, tag: Tag = "ul", className }: LongListProps<T>) {
  const { ref, first, last, style } = useVisibleRows<HTMLUListElement & HTMLTableSectionElement>(list.length);
  return (
    <Tag ref={ref} style={style} className={className}>
      {list.slice(first, last).map((record, index) => row(record, first + index))}
    </Tag>
  );
}
const DrawnRows = memo(Rows) as typeof Rows;
