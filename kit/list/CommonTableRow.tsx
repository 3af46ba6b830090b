import { memo } from "react";
import type { To } from "react-router";
import { tip } from "../feedback/tips.tsx";
import { useDateLocale } from "../text/useDateLocale.ts";
import { cover, coveredRow } from "./Cover.tsx";
import { cellClasses, rowGrid, type CommonTableColumn, type ListMarker } from "./columns.ts";
import { markOf } from "./colors.ts";
import { renderCell, isPlainText } from "./drawCell.tsx";

export type CommonTableRowProps<T> = {
  /** Of the cell that names the row. */
  id: string;
  item: T;
  columns: CommonTableColumn<T>[];
  /** The grid of the row. */
  classes?: string;
  url?: To;
  state?: unknown;
  /** Of the links of the row and of its cells. */
  target?: string;
  /** Says what a press on the row does. */
  rowTip?: string;
  onClickRow?: (item: T) => void;
  timezone?: string;
};

function Row<T>({ id, item, columns, classes = rowGrid, url, state, target, rowTip, onClickRow, timezone }: CommonTableRowProps<T>) {
  const locale = useDateLocale();
  const opens = url !== undefined || !!onClickRow;
  return (
    <tr
      {...(opens && { ...coveredRow, ...(rowTip && tip(rowTip, coveredRow)) })}
      className={`group/row relative min-h-11 items-center border-b border-line-soft text-text last:border-transparent hover:bg-hover has-aria-expanded:bg-hover ${opens ? "cursor-pointer" : ""} ${classes}`}
    >
      {columns.map((column, index) => {
        const content = column.content?.(item);
        const isText = index > 0 && isPlainText(column, content);
        return (
          <td
            key={index}
            className={`${cellClasses(column)} ${index ? "relative" : ""} ${isText ? "truncate" : ""} ${column.type === "action" ? "self-stretch" : ""}`}
          >
            {!index && cover({ url, state, target, onClick: onClickRow && (() => onClickRow(item)), labelledBy: id })}
            {column.line && drawMark(column.line(item))}
            {isText
              ? content
              : renderCell({ column, item, content, id: index ? `${id}${index}` : id, isFirst: !index, target, timezone, locale })}
          </td>
        );
      })}
    </tr>
  );
}

/** A row of a table; it is drawn again only when its record or the columns change. */
export const CommonTableRow = memo(Row) as typeof Row;

function drawMark(marker?: ListMarker | null | false) {
  if (!marker) return null;
  return (
    <i
      style={{ background: markOf(marker.color ?? "blue") }}
      className="absolute inset-y-2.5 left-0 w-1 rounded-r-sm transition-[top,bottom] duration-80 group-hover/row:inset-y-0 group-hover/row:rounded-none group-has-aria-expanded/row:inset-y-0 group-has-aria-expanded/row:rounded-none"
    />
  );
}
