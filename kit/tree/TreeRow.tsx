import { ChevronDown16Regular, ChevronRight16Regular, ReOrderDotsVertical16Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { CountBadge } from "../feedback/CountBadge.tsx";
import type { RowGrip } from "../list/MovableRows.tsx";
import { OverflowText } from "../text/OverflowText.tsx";

const texts = "core:components.tree";

type TreeRowProps = {
  /** Accessible name of the record. */
  name: string;
  depth: number;
  /** Indentation per level in pixels. */
  step?: number;
  isOpen: boolean;
  /** Expands or collapses the row. Without it, the arrow is hidden but keeps its space. */
  onToggle?: () => void;
  isCurrent?: boolean;
  /** Drag state of movable rows; "copy" for the one that follows the pointer. */
  grip?: RowGrip | "copy";
  /** Number of records that move with the row, including itself. */
  carried?: number;
  children: ReactNode;
};

const looks = {
  row: "text-text hover:bg-hover hover:text-ink",
  current:
    "bg-accent-soft font-semibold text-accent-ink before:absolute before:inset-y-1.5 before:-left-3 before:w-[3px] before:rounded-r-sm before:bg-accent-mark",
  place: "border border-dashed border-accent-focus bg-accent-soft *:opacity-0",
  copy: "cursor-grabbing border border-line-raised bg-raised text-ink shadow-float",
};

/** Tree row with indentation, an arrow and a drag handle. */
export function TreeRow({ name, depth, step = 20, isOpen, onToggle, isCurrent, grip, carried = 1, children }: TreeRowProps) {
  const { t } = useTranslation("core");
  const held = grip === "copy" ? undefined : grip;
  const look = grip === "copy" ? "copy" : held?.isPlace ? "place" : isCurrent ? "current" : "row";
  const Chevron = isOpen ? ChevronDown16Regular : ChevronRight16Regular;
  return (
    <li
      ref={held?.ref}
      style={{ [held?.isPlace ? "marginLeft" : "paddingLeft"]: 4 + depth * step }}
      className={`group/row relative flex h-8 items-center gap-1.5 rounded-md pr-2 max-sm:h-11 ${grip ? "max-sm:gap-6" : ""} ${looks[look]}`}
    >
      {!held?.isPlace &&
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
      {grip && (
        <button
          type="button"
          ref={held?.handleRef}
          aria-label={`${t(`${texts}.drag`)} ${name}`}
          className="relative z-10 -m-1 flex-none cursor-grab touch-none rounded-sm p-1 text-muted hover:text-ink max-sm:-m-3 max-sm:p-3"
        >
          <ReOrderDotsVertical16Regular />
        </button>
      )}
      {children}
      {carried > 1 && <CountBadge className="absolute -top-2 -right-2 bg-badge">{carried}</CountBadge>}
    </li>
  );
}

type TreeRowNameProps = {
  /** URL of the link. Without it, a click only selects the row. */
  to?: string;
  onChoose: () => void;
  isCurrent?: boolean;
  children: ReactNode;
};

/** Name of a record, which makes the whole row clickable. */
export function TreeRowName({ to, onChoose, isCurrent, children }: TreeRowNameProps) {
  const look =
    "min-w-0 flex-1 rounded-md text-left after:absolute after:inset-0 after:rounded-md focus-visible:outline-0 " +
    "focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-accent-focus";
  const name = (
    <OverflowText component="span" className="block text-inherit">
      {children}
    </OverflowText>
  );
  if (!to)
    return (
      <button type="button" className={look} aria-pressed={isCurrent} onClick={onChoose}>
        {name}
      </button>
    );
  return (
    <Link to={to} aria-current={isCurrent ? "page" : undefined} className={look} onClick={onChoose}>
      {name}
    </Link>
  );
}
