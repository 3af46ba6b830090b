/*
 * Sends the list through a deferred value to a memoized component, which slices out the visible
 * range and passes records with their index in the whole list to `renderRow`.
 */
import { memo, useDeferredValue, useMemo, type ReactNode } from "react";
import { useRowFocus } from "./useRowFocus.ts";
import { useVisibleRows } from "./useVisibleRows.ts";

type LongListProps<T> = { list: T[]; renderRow: (record: T, index: number) => ReactNode; tag?: "ul" | "tbody"; className?: string };

/** Virtual list: only rows near the viewport render. Updates are deferred, so that typing in a search stays fast. */
export function LongList<T>({ list, renderRow, tag, className }: LongListProps<T>) {
  // Both values are deferred as one object, so that rows never combine a new list with an old
  // function. Without `useMemo`, the object would differ in every render.
  const rows = useDeferredValue(useMemo(() => ({ list, renderRow }), [list, renderRow]));
  return <MemoizedRows {...rows} tag={tag} className={className} />;
}

function Rows<T>({ list, renderRow, tag: Tag = "ul", className }: LongListProps<T>) {
  const { ref, first, last, style } = useVisibleRows<HTMLUListElement & HTMLTableSectionElement>(list.length);
  useRowFocus(ref, list);
  return (
    <Tag ref={ref} style={style} className={className}>
      {list.slice(first, last).map((record, index) => renderRow(record, first + index))}
    </Tag>
  );
}
const MemoizedRows = memo(Rows) as typeof Rows;
