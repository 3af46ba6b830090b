import { Fragment, useEffect, useLayoutEffect, useRef, useState, type MouseEvent, type ReactNode } from "react";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { ChipLabel } from "./ChipLabel.tsx";
import { fitChips } from "./fitChips.ts";
import { useStableValue } from "./useStableValue.ts";

type ChipRecord = { id: string; name?: string | null; color?: string | null };

type ChipListProps<T> = {
  list: T[];
  /** Shows as many chips as fit, and "+N" for the rest. */
  slice?: boolean;
  itemRender?: (record: T) => ReactNode;
  /** Adapts the number of chips when the width changes. */
  isResizing?: boolean;
};

/** Delay in milliseconds before the chips are measured again, so that they are measured once per resize. */
const resizeDelay = 400;

/** Prevents activating a surrounding link. */
function preventLinkClick(event: MouseEvent<HTMLElement>) {
  event.stopPropagation();
  const link = (event.target as Element).closest("a");
  if (link?.contains(event.currentTarget)) event.preventDefault();
}

/** Single line of chips. */
export function ChipList<T extends ChipRecord>({ list: records, slice = true, itemRender, isResizing = false }: ChipListProps<T>) {
  const list = useStableValue(records);
  const row = useRef<HTMLDivElement>(null);
  // Undefined until the chips are measured.
  const [visibleCount, setVisibleCount] = useState<number>();
  const [measuredList, setMeasuredList] = useState(list);
  if (measuredList !== list) {
    setMeasuredList(list);
    setVisibleCount(undefined);
  }

  const isMeasuring = slice && visibleCount === undefined;

  useLayoutEffect(() => {
    if (!isMeasuring) return;
    const widths = [...row.current!.children].map((chip) => (chip as HTMLElement).offsetWidth);
    // While measuring, the last chip is "+N".
    const moreWidth = widths.pop();
    setVisibleCount(fitChips(widths, row.current!.clientWidth, moreWidth));
  }, [isMeasuring]);

  useEffect(() => {
    if (!slice || !isResizing) return;
    let timer: ReturnType<typeof setTimeout>;
    let width = row.current!.clientWidth;
    const observer = new ResizeObserver(([entry]) => {
      const next = Math.round(entry!.contentRect.width);
      if (next === width) return;
      width = next;
      clearTimeout(timer);
      timer = setTimeout(() => setVisibleCount(undefined), resizeDelay);
    });
    observer.observe(row.current!);
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [slice, isResizing]);

  const renderChip = (record: T) => (
    <Fragment key={record.id}>
      {itemRender ? itemRender(record) : <ChipLabel size="small" disableMargin label={record.name} bgColor={record.color} />}
    </Fragment>
  );
  // While measuring, all chips and "+N" are in the row, but invisible.
  const visible = slice ? list.slice(0, visibleCount) : list;
  const rest = slice ? list.slice(visibleCount ?? 0) : [];
  return (
    <div
      ref={row}
      role="presentation"
      // Keeps middle clicks from opening the surrounding row in a new tab.
      data-own
      onClick={preventLinkClick}
      className={`flex min-w-0 gap-0.5 overflow-hidden *:flex-none ${isMeasuring ? "invisible" : ""}`}
    >
      {visible.map(renderChip)}
      {rest.length > 0 && (
        <ClampedTooltip disableLineClamp title={<span className="flex flex-col items-start gap-0.5">{rest.map(renderChip)}</span>}>
          <span className="flex">
            <ChipLabel size="small" disableMargin label={`+${rest.length}`} />
          </span>
        </ClampedTooltip>
      )}
    </div>
  );
}
