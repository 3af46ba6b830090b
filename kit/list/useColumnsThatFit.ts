import { useLayoutEffect, useMemo, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { countDropped, dropColumns, type CommonTableColumn } from "./columns.ts";

/** Usual width in pixels of the content next to a table. */
const besides = 300;
/** Width available to the last table, used as the initial estimate for the next one. */
let lastRoom: number | undefined;

/** Hides columns for which a table has no space. The first render uses an estimate, and is corrected before painting. */
export function useColumnsThatFit<T>(columns: CommonTableColumn<T>[]) {
  const ref = useRef<HTMLDivElement>(null);
  const [dropped, setDropped] = useState(() => countDropped(columns, lastRoom ?? innerWidth - besides));
  useLayoutEffect(() => {
    // Observers run between layout and paint, so a wrong estimate is never visible and a correct one costs no additional layout.
    const observer = new ResizeObserver(([entry]) => {
      lastRoom = entry!.contentRect.width;
      flushSync(() => setDropped(countDropped(columns, lastRoom!)));
    });
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, [columns]);
  return { ref, shown: useMemo(() => dropColumns(columns, dropped), [columns, dropped]) };
}
