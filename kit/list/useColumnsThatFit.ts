import { useLayoutEffect, useMemo, useRef, useState } from "react";
import { countDropped, dropColumns, type CommonTableColumn } from "./columns.ts";

/** Leaves out the columns for which a table has no room; there are none until it has been measured. */
export function useColumnsThatFit<T>(columns: CommonTableColumn<T>[]) {
  const ref = useRef<HTMLDivElement>(null);
  const [dropped, setDropped] = useState<number>();
  useLayoutEffect(() => {
    const element = ref.current!;
    const measure = () => setDropped(countDropped(columns, element.clientWidth));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [columns]);
  return { ref, shown: useMemo(() => (dropped === undefined ? undefined : dropColumns(columns, dropped)), [columns, dropped]) };
}
