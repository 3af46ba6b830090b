import { Fragment, useEffect, useLayoutEffect, useRef, useState, type MouseEvent, type ReactNode } from "react";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { ChipLabel } from "./ChipLabel.tsx";
import { fitChips } from "./fitChips.ts";
import { useSameValue } from "./useSameValue.ts";

type ChipRecord = { id: string; name?: string | null; color?: string | null };

type ChipListProps<T> = {
  list: T[];
  /** Shows as many chips as fit, and "+N" for the rest. */
  slice?: boolean;
  itemRender?: (record: T) => ReactNode;
  /** Measures again after the width has changed. */
  isResizing?: boolean;
};

/** Prevents activating a surrounding link. */
function keepFromLink(event: MouseEvent<HTMLElement>) {
  event.stopPropagation();
  const link = (event.target as Element).closest("a");
  if (link?.contains(event.currentTarget)) event.preventDefault();
}

/** Single line of chips. */
export function ChipList<T extends ChipRecord>({ list: given, slice = true, itemRender, isResizing = false }: ChipListProps<T>) {
  const list = useSameValue(given);
  const row = useRef<HTMLDivElement>(null);
  // Undefined while measuring.
  const [fitting, setFitting] = useState<number>();
  const [measured, setMeasured] = useState(list);
  if (measured !== list) {
    setMeasured(list);
    setFitting(undefined);
  }

  useLayoutEffect(() => {
    if (!slice || fitting !== undefined) return;
    const widths = [...row.current!.children].map((chip) => (chip as HTMLElement).offsetWidth);
    const moreWidth = widths.pop();
    setFitting(fitChips(widths, row.current!.clientWidth, moreWidth));
  }, [slice, fitting]);

  useEffect(() => {
    if (!slice || !isResizing) return;
    let timer: ReturnType<typeof setTimeout>;
    let width = row.current!.clientWidth;
    const observer = new ResizeObserver(([entry]) => {
      const next = Math.round(entry!.contentRect.width);
      if (next === width) return;
      width = next;
      clearTimeout(timer);
      timer = setTimeout(setFitting, 400, undefined);
    });
    observer.observe(row.current!);
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [slice, isResizing]);

  const draw = (record: T) => (
    <Fragment key={record.id}>
      {itemRender ? itemRender(record) : <ChipLabel size="small" disableMargin label={record.name} bgColor={record.color} />}
    </Fragment>
  );
  const shown = slice ? list.slice(0, fitting) : list;
  const rest = slice ? list.slice(fitting ?? 0) : [];
  return (
    <div
      ref={row}
      role="presentation"
      data-own
      onClick={keepFromLink}
      className={`flex min-w-0 gap-0.5 overflow-hidden *:flex-none ${slice && fitting === undefined ? "invisible" : ""}`}
    >
      {shown.map(draw)}
      {rest.length > 0 && (
        <ClampedTooltip disableLineClamp title={<span className="flex flex-col items-start gap-0.5">{rest.map(draw)}</span>}>
          <span className="flex">
            <ChipLabel size="small" disableMargin label={`+${rest.length}`} />
          </span>
        </ClampedTooltip>
      )}
    </div>
  );
}
