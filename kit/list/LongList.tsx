import { memo, useDeferredValue, useMemo, type ReactNode } from "react";
import { useVisibleRows } from "./useVisibleRows.ts";

type LongListProps<T> = { list: T[]; row: (record: T, index: number) => ReactNode; tag?: "ul" | "tbody"; className?: string };

/** Virtual list: only rows near the viewport render. Updates are deferred, so that typing in a search stays fast. */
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
