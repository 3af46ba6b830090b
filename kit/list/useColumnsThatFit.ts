import { useLayoutEffect, useMemo, useRef, useState } from "react";
import { flushSync } from "react-dom";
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
    // told between layout and paint: a wrong guess is never seen, and a right one costs no layout of its own
    const observer = new ResizeObserver(([entry]) => {
      lastRoom = entry!.contentRect.width;
      flushSync(() => setDropped(countDropped(columns, lastRoom!)));
    });
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, [columns]);
  return { ref, shown: useMemo(() => dropColumns(columns, dropped), [columns, dropped]) };
}
