/*
 * Turns one column definition and one record into the content of a cell, chosen by the column's
 * type. `content` is called before the type is checked and its result is then cast, so a "date"
 * column has to return a date and the others something React can render. Actions get their own
 * wrapper, and a column without a type renders nothing.
 */
import { useId, type ReactNode } from "react";
import { Link } from "react-router";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { CommonTableColumn } from "./columns.ts";
import { Cover } from "./Cover.tsx";
import { DateCell } from "./DateCell.tsx";

type TableCellProps<T> = { id?: string; column: CommonTableColumn<T>; item: T; target?: string; timezone?: string };

/** The content of a cell, above the link of its row. */
export function TableCell<T>({ id, column, item, target, timezone }: TableCellProps<T>) {
  const content = column.content?.(item);
  if (column.type === "date") return <DateCell id={id} value={content as DateValue} timezone={timezone} />;

  const text = content as ReactNode;
  // `w-fit` keeps the box as narrow as its text, which leaves the rest of the cell to the row's
  // link.
  const shape = `relative block w-fit max-w-full ${column.noTypography ? "" : "truncate"}`;
  if (column.type === "text")
    return (
      <div id={id} className={shape}>
        {text}
      </div>
    );
  if (column.type === "url")
    return (
      <Link
        id={id}
        to={column.url?.(item) ?? ""}
        state={column.state}
        target={target}
        className={`font-semibold text-ink hover:underline ${shape}`}
      >
        {text}
      </Link>
    );
  // The handler is wrapped only if the column has one, because ActionCell decides by its presence
  // whether to render a Cover.
  return column.type === "action" ? <ActionCell onClick={column.onClick && (() => column.onClick?.(item))}>{text}</ActionCell> : null;
}

/** A cell that answers by itself: what is pressed in it does not open the row. */
function ActionCell({ onClick, children }: { onClick?: () => void; children: ReactNode }) {
  const id = useId();
  return (
    <div data-own className="flex h-full items-center justify-center [--menu-icon:16px]">
      {onClick && <Cover onClick={onClick} labelledBy={id} />}
      <div id={id} className="relative">
        {children}
      </div>
    </div>
  );
}
