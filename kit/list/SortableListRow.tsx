import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { OverflowText } from "../text/OverflowText.tsx";
import { markOf } from "./colors.ts";
import type { SortableRecord } from "./SortableList.tsx";

export type SortableListRowProps<T extends SortableRecord> = {
  record: T;
  canOpen: boolean;
  isDraggable?: boolean;
  itemClick?: (record: T) => void;
  itemUrl?: (record: T) => string;
  /** What the link hands to the page that it leads to. */
  linkState?: (record: T) => object;
  icon?: (record: T) => ReactNode;
  title?: (record: T) => ReactNode;
  itemEndElement?: (record: T) => ReactNode;
};

// the link or button covers the row, below what stands at the row's end
const cover =
  "after:absolute after:inset-0 focus-visible:outline-0 focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-accent-focus";

function Row<T extends SortableRecord>(props: SortableListRowProps<T>) {
  const { record, canOpen, isDraggable, itemClick, itemUrl, linkState, icon, title, itemEndElement } = props;
  const { t } = useTranslation("core");
  const name = title?.(record) ?? (record.name?.trim() || <i>{t("core:components.commonListItem.text.nameNotSet")}</i>);
  const text = <OverflowText className="text-inherit">{name}</OverflowText>;
  const opens = canOpen && !isDraggable;

  return (
    <li
      style={{ "--m": markOf(record.color) } as object}
      className={`group relative flex h-11 items-center gap-3 border-b border-line-soft pr-2 pl-5 text-ink [--menu-icon:16px] before:absolute before:inset-y-2.5 before:left-0 before:w-1 before:rounded-r-sm before:bg-(--m) before:transition-[top,bottom] before:duration-80 hover:bg-hover hover:before:inset-y-0 hover:before:rounded-none ${isDraggable ? "cursor-grab" : ""}`}
    >
      {icon?.(record)}
      {!opens ? (
        <div className="min-w-0">{text}</div>
      ) : itemClick ? (
        <button type="button" className={`min-w-0 text-left ${cover}`} onClick={() => itemClick(record)}>
          {text}
        </button>
      ) : (
        <Link to={itemUrl?.(record) ?? `${record.id}/edit`} state={linkState?.(record)} className={`min-w-0 ${cover}`}>
          {text}
        </Link>
      )}
      {itemEndElement && <div className="relative ml-auto flex flex-none items-center gap-4 text-muted">{itemEndElement(record)}</div>}
    </li>
  );
}

/** One row; it is drawn again only when its record or what the list does with it changes. */
export const SortableListRow = memo(Row) as typeof Row;
