import { useLayoutEffect, useMemo, useRef, useState } from "react";
import { countDropped, dropColumns, type CommonTableColumn } from "./columns.ts";

/** What usually lies beside a table. */
const besides = 300;
/** The next table mostly has the same room as the last one, and need not be measured before it is drawn. */
let lastRoom: number | undefined;

/** Leaves out the columns for which a table has no room. The first table guesses, and is drawn again where that was wrong. */
export function useColumnsThatFit<T>(columns: CommonTableColumn<T>[]) {
  const ref = useRef<HTMLDivElement>(null);
  const [dropped, setDropped] = useState(() => countDropped(columns, lastRoom ?? innerWidth - besides));
  useLayoutEffect(() => {
    const element = ref.current!;
    const measure = () => setDropped(countDropped(columns, (lastRoom = element.clientWidth)));
    if (lastRoom === undefined) measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [columns]);
  return { ref, shown: useMemo(() => dropColumns(columns, dropped), [columns, dropped]) };
}
