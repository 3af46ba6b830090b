/*
 * Renders a row of an indented tree as a list item, and the name that makes this row clickable.
 * The two components work together through CSS: the row is positioned, and the name stretches an
 * invisible layer over it, so the arrow and the drag handle need a higher z-index to receive their
 * own clicks. Neither component holds state; expansion, selection and dragging come from the
 * caller as props.
 */
import { ChevronDown16Regular, ChevronRight16Regular, ReOrderDotsVertical16Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { CountBadge } from "../feedback/CountBadge.tsx";
import type { RowDragProps } from "../list/MovableRows.tsx";
import { OverflowText } from "../text/OverflowText.tsx";

const texts = "core:components.tree";

type TreeRowProps = {
  /** Accessible name of the record. */
  name: string;
  /**
   * Level starting at 0, which is also the number of vertical guide lines. With the default step,
   * a depth of 2 indents the content by 4 + 2 * 20 = 44 pixels and draws lines at 12 and 32.
   */
  depth: number;
  /** Indentation per level in pixels. */
  step?: number;
  /**
   * Sets the arrow's direction and aria-expanded, even if the arrow is hidden because there is no
   * onToggle.
   */
  isOpen: boolean;
  /** Expands or collapses the row. Without it, the arrow is hidden but keeps its space. */
  onToggle?: () => void;
  isCurrent?: boolean;
  /** Drag state of movable rows; "preview" for the one that follows the pointer. */
  dragProps?: RowDragProps | "preview";
  /** Number of records that move with the row, including itself. */
  draggedCount?: number;
  children: ReactNode;
};

const rowStyles = {
  row: "text-text hover:bg-hover hover:text-ink",
  current:
    "bg-accent-soft font-semibold text-accent-ink before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-sm before:bg-accent-mark",
  placeholder: "border border-dashed border-accent-focus bg-accent-soft *:opacity-0",
  copy: "cursor-grabbing border border-line-raised bg-raised text-ink shadow-float",
};

/** Tree row with indentation, an arrow and a drag handle. */
export function TreeRow({ name, depth, step = 20, isOpen, onToggle, isCurrent, dragProps, draggedCount = 1, children }: TreeRowProps) {
  const { t } = useTranslation("core");
  const isCopy = dragProps === "preview";
  // The preview gets neither the row's ref nor the handle's, but still shows the handle, because
  // that depends on dragProps itself.
  const rowDragProps = isCopy ? undefined : dragProps;
  const isPlaceholder = !!rowDragProps?.isPlaceholder;
  // The order matters: a current row that is being dragged looks like a placeholder, and its copy
  // under the pointer like a copy, not like the current row.
  function styleOfRow() {
    if (isCopy) return rowStyles.copy;
    if (isPlaceholder) return rowStyles.placeholder;
    return isCurrent ? rowStyles.current : rowStyles.row;
  }
  const Chevron = isOpen ? ChevronDown16Regular : ChevronRight16Regular;
  // A placeholder is indented by its margin instead of its padding, so that its dashed border
  // starts at the target depth and not at the left edge of the tree.
  return (
    <li
      ref={rowDragProps?.ref}
      style={{ [isPlaceholder ? "marginLeft" : "paddingLeft"]: 4 + depth * step }}
      className={`group/row relative flex h-8 items-center gap-1.5 rounded-md pr-2 max-sm:h-11 ${dragProps ? "max-sm:gap-6" : ""} ${styleOfRow()}`}
    >
      {!isPlaceholder &&
        Array.from({ length: depth }, (_, level) => (
          <i key={level} aria-hidden className="absolute inset-y-0 w-px bg-line" style={{ left: 12 + level * step }} />
        ))}
      <button
        type="button"
        aria-label={`${t(`${texts}.${isOpen ? "expandLess" : "expandMore"}`)} ${name}`}
        aria-expanded={isOpen}
        className={`relative z-10 -m-1 flex flex-none rounded-sm p-1 text-muted hover:text-ink max-sm:-m-3 max-sm:p-3 ${onToggle ? "" : "invisible"}`}
        onClick={onToggle}
      >
        <Chevron />
      </button>
      {dragProps && (
        <button
          type="button"
          ref={rowDragProps?.handleRef}
          aria-label={`${t(`${texts}.drag`)} ${name}`}
          className="relative z-10 -m-1 flex-none cursor-grab touch-none rounded-sm p-1 text-muted hover:text-ink max-sm:-m-3 max-sm:p-3"
        >
          <ReOrderDotsVertical16Regular />
        </button>
      )}
      {children}
      {draggedCount > 1 && <CountBadge className="absolute -top-2 -right-2 bg-badge">{draggedCount}</CountBadge>}
    </li>
  );
}

type TreeRowNameProps = {
  /** URL of the link. Without it, a click only selects the row. */
  to?: string;
  onSelect: () => void;
  isCurrent?: boolean;
  children: ReactNode;
};

/** Name of a record, which makes the whole row clickable. */
export function TreeRowName({ to, onSelect, isCurrent, children }: TreeRowNameProps) {
  // The layer fills the nearest positioned ancestor, which is the row. Making this element
  // "relative" would shrink the click area to the name. The focus outline is drawn on the layer
  // too, so it frames the whole row.
  const className =
    "min-w-0 flex-1 rounded-md text-left after:absolute after:inset-0 after:rounded-md focus-visible:outline-0 " +
    "focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-accent-focus";
  const name = (
    <OverflowText component="span" className="block text-inherit">
      {children}
    </OverflowText>
  );
  // Without a URL, selection is a pressed state of a button; with one, it is the current page of a
  // link. The link calls onSelect in addition to navigating.
  if (!to)
    return (
      <button type="button" className={className} aria-pressed={isCurrent} onClick={onSelect}>
        {name}
      </button>
    );
  return (
    <Link to={to} aria-current={isCurrent ? "page" : undefined} className={className} onClick={onSelect}>
      {name}
    </Link>
  );
}
