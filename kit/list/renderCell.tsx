import type { ReactNode } from "react";
import { Link } from "react-router";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { CommonTableColumn } from "./columns.ts";
import { Cover } from "./Cover.tsx";
import { renderDate } from "./DateCell.tsx";

type Cell<T> = {
  column: CommonTableColumn<T>;
  item: T;
  content: ReactNode | DateValue;
  /** Id of the cell's text, which labels the row if the cell is the first one, and the button of a clickable cell. */
  id: string;
  isFirst: boolean;
  target?: string;
  timezone?: string;
  locale: string;
};

/** Checks for text that the cell can truncate by itself. */
export const isPlainText = <T,>({ type, noTypography }: CommonTableColumn<T>, content: unknown): content is string =>
  type === "text" && !noTypography && typeof content !== "object";

/**
 * Renders a cell, whose text is positioned on top of the row's link. A function instead of a component, because a table contains hundreds of
 * cells and components take twice as long.
 */
export function renderCell<T>({ column, item, content, id, isFirst, target, timezone, locale }: Cell<T>) {
  const { type, url, state, noTypography, onClick } = column;
  const rowLabelId = isFirst ? id : undefined;
  if (type === "date") return renderDate({ id: rowLabelId, value: content as DateValue, timezone, locale });

  const text = content as ReactNode;
  const textClassName = `relative block w-fit max-w-full ${noTypography ? "" : "truncate"}`;
  if (type === "text")
    return (
      <div id={rowLabelId} className={textClassName}>
        {text}
      </div>
    );
  if (type === "url")
    return (
      <Link
        id={rowLabelId}
        to={url?.(item) ?? ""}
        state={state}
        target={target}
        className={`font-semibold text-ink hover:underline ${textClassName}`}
      >
        {text}
      </Link>
    );
  if (type !== "action") return null;
  // `data-own` keeps clicks in this cell from opening the row.
  return (
    <div data-own className="flex h-full items-center justify-center [--menu-icon:16px]">
      {onClick && <Cover onClick={() => onClick(item)} labelledBy={id} />}
      {onClick ? (
        <div id={id} className="relative">
          {text}
        </div>
      ) : (
        text
      )}
    </div>
  );
}
