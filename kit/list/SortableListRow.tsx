/*
 * Renders one list row, whose name is a drag handle, plain text, a button or a link. `dragProps`
 * decides first, then `canOpen`, then `itemClick`, and a link is the last choice. The chosen
 * element stretches over the whole row through a pseudo-element, while the end elements are
 * positioned so that they stay clickable above it. The row is memoized, so handlers that are new
 * in each render would make it render again.
 */
import { memo, type ReactNode } from "react";
import { Link } from "react-router";
import { useCoreTranslations } from "#core/i18n/CoreTranslations.tsx";
import { PageLink } from "#core/navigation/PageLink.tsx";
import { markerColor } from "./colors.ts";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import { nameIdOf } from "../menu/nameId.ts";
import { hiddenText } from "../text/OverflowText.tsx";
import { coveredRow } from "./Cover.tsx";
import type { RowDragProps } from "./MovableRows.tsx";
import type { SortableRecord } from "./SortableList.tsx";

export type SortableListRowProps<T extends SortableRecord> = {
  record: T;
  canOpen: boolean;
  /**
   * Takes precedence over `itemUrl`: with both, the row is a button and not a link.
   */
  itemClick?: (record: T) => void;
  itemUrl?: (record: T) => string;
  /** Returns the navigation state of the link. */
  linkState?: (record: T) => object;
  icon?: (record: T) => ReactNode;
  title?: (record: T) => ReactNode;
  itemEndElement?: (record: T) => ReactNode;
  /** Drag state of a sortable row, or "preview" for the copy that follows the pointer. */
  dragProps?: RowDragProps | "preview";
};

// The link or drag handle covers the row below its cells.
const coverClassName =
  "min-w-0 text-left after:absolute after:inset-0 focus-visible:outline-0 focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-accent-focus";
/**
 * The marker takes its color from `--m`, which the row sets inline. It grows to the full row
 * height on hover and while an element inside is expanded, such as an open menu.
 */
const markerClassName =
  "before:absolute before:inset-y-2.5 before:left-0 before:w-1 before:rounded-r-sm before:bg-(--m) before:transition-[top,bottom] before:duration-80 hover:before:inset-y-0 hover:before:rounded-none has-aria-expanded:before:inset-y-0 has-aria-expanded:before:rounded-none";
const rowStyles = {
  row: "border-b border-line-soft hover:bg-hover has-aria-expanded:bg-hover",
  placeholder: "border border-dashed border-accent-focus bg-accent-soft *:opacity-0 before:opacity-0",
  copy: "cursor-grabbing overflow-hidden rounded-lg border border-line-raised bg-raised shadow-float",
};

function Row<T extends SortableRecord>(props: SortableListRowProps<T>) {
  const { record, canOpen, itemClick, itemUrl, linkState, icon, title, itemEndElement, dragProps } = props;
  const { t } = useCoreTranslations();
  // A title replaces the name unless it is null or undefined. A name of only spaces is trimmed to
  // an empty string and shows the "not set" text.
  const name = title?.(record) ?? (record.name?.trim() || <i>{t("core:components.commonListItem.text.nameNotSet")}</i>);
  const text = (
    <span id={nameIdOf(record.id)} className="block truncate" {...lightTooltip(hiddenText)}>
      {name}
    </span>
  );
  const rowDragProps = dragProps === "preview" ? undefined : dragProps;
  // Any drag state turns off opening, including the preview, so that a sortable row has only its
  // handle as the main control.
  const isClickable = canOpen && !dragProps;
  // A URL such as `/users` uses `PageLink`. A relative one, or none at all, uses the router's
  // `Link`.
  const RowLink = itemUrl?.(record).startsWith("/") ? PageLink : Link;
  let stateClassName = rowStyles.row;
  if (rowDragProps?.isPlaceholder) stateClassName = rowStyles.placeholder;
  if (dragProps === "preview") stateClassName = rowStyles.copy;

  function renderName() {
    // The copy has no `rowDragProps` and falls through to plain text, so only the row in the list
    // registers a handle.
    if (rowDragProps)
      return (
        <button
          type="button"
          ref={rowDragProps.handleRef}
          aria-roledescription={t("core:components.actionsMenu.buttons.drag")}
          className={`cursor-grab ${coverClassName}`}
        >
          {text}
        </button>
      );
    if (!isClickable) return <div className="min-w-0">{text}</div>;
    if (itemClick)
      return (
        <button type="button" className={coverClassName} data-cover onClick={() => itemClick(record)}>
          {text}
        </button>
      );
    // Without `itemUrl`, the link is relative: a record with id `7` opens `7/edit`.
    return (
      <RowLink to={itemUrl?.(record) ?? `${record.id}/edit`} state={linkState?.(record)} className={coverClassName} data-cover>
        {text}
      </RowLink>
    );
  }
  return (
    <li
      {...(isClickable && coveredRow)}
      ref={rowDragProps?.ref}
      style={{ "--m": markerColor(record.color) } as object}
      className={`relative flex h-11 items-center gap-3 pr-2 pl-5 text-ink [--menu-icon:16px] ${markerClassName} ${stateClassName}`}
    >
      {icon?.(record)}
      {renderName()}
      {itemEndElement && <div className="relative ml-auto flex flex-none items-center gap-4 text-muted">{itemEndElement(record)}</div>}
    </li>
  );
}

/** List row. Re-renders only when its record or handlers change. */
export const SortableListRow = memo(Row) as typeof Row;
