import { useLayoutEffect, useMemo, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { countHiddenColumns, hideColumns, type CommonTableColumn } from "./columns.ts";

/** Approximate width in pixels of the content next to a table. */
const surroundingWidth = 300;
/** Width of the table that was measured last, used as the estimate for the next one. */
let lastWidth: number | undefined;

/** Hides columns for which a table has no space. The first render uses an estimate, and is corrected before painting. */
export function useFittingColumns<T>(columns: CommonTableColumn<T>[]) {
  const ref = useRef<HTMLDivElement>(null);
  const [hiddenCount, setHiddenCount] = useState(() => countHiddenColumns(columns, lastWidth ?? innerWidth - surroundingWidth));
  useLayoutEffect(() => {
    // Observers run between layout and paint, so a wrong estimate is never visible and a correct one costs no additional layout.
    const observer = new ResizeObserver(([entry]) => {
      lastWidth = entry!.contentRect.width;
      flushSync(() => setHiddenCount(countHiddenColumns(columns, lastWidth!)));
    });
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, [columns]);
  return { ref, fitting: useMemo(() => hideColumns(columns, hiddenCount), [columns, hiddenCount]) };
}
