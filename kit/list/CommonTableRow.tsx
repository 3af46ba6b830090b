/*
 * Renders one record as a table row that can be clicked as a whole. The first cell also holds the
 * cover, a link or button stretched over the row, and the handlers on the row pass clicks on plain
 * content to it. Plain text goes straight into its cell, while other content goes through
 * `renderCell`. The exported row is memoized and compares props by reference, so callers must keep
 * objects and functions such as `columns`, `state` and `onClickRow` stable.
 */
import { memo } from "react";
import type { To } from "react-router";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";
import { renderCover, coveredRow } from "./Cover.tsx";
import { cellClasses, rowGrid, type CommonTableColumn, type ListMarker } from "./columns.ts";
import { markerColor } from "./colors.ts";
import { renderCell, isPlainText } from "./renderCell.tsx";

export type CommonTableRowProps<T> = {
  /** Id of the cell that labels the row. */
  id: string;
  item: T;
  columns: CommonTableColumn<T>[];
  /** Grid classes of the row. */
  classes?: string;
  /**
   * If both this and `onClickRow` are missing, the row gets no handlers, tooltip or cover.
   */
  url?: To;
  state?: unknown;
  /** Target of the links in the row. */
  target?: string;
  /** Tooltip of the row. */
  rowTooltip?: string;
  onClickRow?: (item: T) => void;
  timezone?: string;
};

function Row<T>({ id, item, columns, classes = rowGrid, url, state, target, rowTooltip, onClickRow, timezone }: CommonTableRowProps<T>) {
  // Read once per row and passed on, because cells are rendered by plain function calls in a loop,
  // where a hook must not depend on the number of columns.
  const locale = useDateLocale();
  const isClickable = url !== undefined || !!onClickRow;
  // Props spread last replace handlers of the same name, so the tooltip is also given
  // `coveredRow`.
  const clickProps = rowTooltip ? { ...coveredRow, ...lightTooltip(rowTooltip, coveredRow) } : coveredRow;
  return (
    <tr
      {...(isClickable && clickProps)}
      className={`group/row relative min-h-11 items-center border-b border-line-soft text-text last:border-transparent hover:bg-hover has-aria-expanded:bg-hover ${isClickable ? "cursor-pointer" : ""} ${classes}`}
    >
      {columns.map((column, index) => {
        // The first cell is not positioned, so the cover in it stretches to the `relative` row.
        // Later cells are positioned and come after the cover, so they are painted above it.
        const isFirst = index === 0;
        const content = column.content?.(item);
        // The first cell never takes the short path, because its content needs the id that labels
        // the cover.
        const isText = !isFirst && isPlainText(column, content);
        return (
          <td
            key={index}
            className={`${cellClasses(column)} ${isFirst ? "" : "relative"} ${isText ? "truncate" : ""} ${column.type === "action" ? "self-stretch" : ""}`}
          >
            {isFirst && renderCover({ url, state, target, onClick: onClickRow && (() => onClickRow(item)), labelledBy: id })}
            {column.line && renderMarker(column.line(item))}
            {isText
              ? content
              : renderCell({ column, item, content, id: isFirst ? id : `${id}${index}`, isFirst, target, timezone, locale })}
          </td>
        );
      })}
    </tr>
  );
}

/** Table row. Re-renders only when its record or the columns change. */
export const CommonTableRow = memo(Row) as typeof Row;

function renderMarker(marker?: ListMarker | null | false) {
  if (!marker) return null;
  return (
    <i
      style={{ background: markerColor(marker.color ?? "blue") }}
      className="absolute inset-y-2.5 left-0 w-1 rounded-r-sm transition-[top,bottom] duration-80 group-hover/row:inset-y-0 group-hover/row:rounded-none group-has-aria-expanded/row:inset-y-0 group-has-aria-expanded/row:rounded-none"
    />
  );
}
