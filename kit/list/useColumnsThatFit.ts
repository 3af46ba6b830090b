import { useLayoutEffect, useMemo, useRef, useState } from "react";
import { countDropped, dropColumns, type CommonTableColumn } from "./columns.ts";

/** The next table mostly has the same room as the last one, and need not be measured before it is drawn. */
let lastRoom: number | undefined;

/** Leaves out the columns for which a table has no room; the first table has none until it has been measured. */
export function useColumnsThatFit<T>(columns: CommonTableColumn<T>[]) {
  const ref = useRef<HTMLDivElement>(null);
  const [dropped, setDropped] = useState(() => (lastRoom === undefined ? undefined : countDropped(columns, lastRoom)));
  useLayoutEffect(() => {
    const element = ref.current!;
    const measure = () => setDropped(countDropped(columns, (lastRoom = element.clientWidth)));
    if (lastRoom === undefined) measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [columns]);
  return { ref, shown: useMemo(() => (dropped === undefined ? undefined : dropColumns(columns, dropped)), [columns, dropped]) };
}
