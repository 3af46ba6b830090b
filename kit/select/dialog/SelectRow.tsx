/*
 * Renders one record as an option of the listbox: colour dot, name, detail, the caller's own
 * content, note icon and selection mark. It has no event handlers; SelectList finds the clicked
 * item through `data-place`. A colour outside the palette gives an outlined dot instead of a
 * filled one. With `multi` there is a tick box in every row, otherwise a checkmark in the selected
 * one.
 */
import { Checkmark16Regular } from "@fluentui/react-icons";
import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TooltipIcon } from "../../feedback/TooltipIcon.tsx";
import { isPaletteColor } from "../../list/colors.ts";
import { MarkdownViewer } from "../../markdown/MarkdownViewer.tsx";
import { OverflowText } from "../../text/OverflowText.tsx";
import { TickBox } from "../TickBox.tsx";
import type { SelectModalItem } from "./selection.ts";

export type SelectRowOptions = {
  /** Renders the end of a row. */
  itemsSecondaryAction?: (item: SelectModalItem) => ReactNode;
  /** Whether an icon shows the note of an item. */
  isNote?: boolean;
};

/**
 * `memo` compares these props by identity, so a new `item` object or a new `itemsSecondaryAction`
 * function renders the row again.
 */
type SelectRowProps = SelectRowOptions & {
  /**
   * Has to match the id that the search field names as its active descendant.
   */
  id: string;
  item: SelectModalItem;
  /** Index among all rows, of which only some are rendered. */
  index: number;
  /**
   * Length of the whole list. Assistive technology cannot count rows that are not rendered, so the
   * row at index 41 of 200 announces itself as 42 of 200.
   */
  count: number;
  multi: boolean;
  isActive: boolean;
  isSelected: boolean;
  isDisabled: boolean;
};

/** Shorter names are never truncated, and need no tooltip, which is the slow part of a row. */
const maxShortLength = 30;
/** Names of items that are not records, such as calendars, by id. */
const translatedNames = "core:modals.selectModal.listItem.itemName";

/** Selectable record. Memoized. */
export const SelectRow = memo(function SelectRow(props: SelectRowProps) {
  const { id, item, index, count, multi, isActive, isSelected, isDisabled, itemsSecondaryAction, isNote } = props;
  const { t, i18n } = useTranslation("core");
  const nameKey = `${translatedNames}.${item.id}`;
  // A translation for the id wins over the item's name. A name of spaces is trimmed to an empty
  // string and gives way to the "not set" text. The length of the result picks the element: 29
  // characters use a plain span, 30 use OverflowText.
  const name = i18n.exists(nameKey) ? t(nameKey) : item.name.trim() || t("core:components.commonListItem.text.nameNotSet");
  // Fades the name and not the whole row, so the note icon and the caller's content, such as a
  // lock, stay fully visible on disabled rows.
  const textClassName = `flex-1 ${isDisabled ? "opacity-45" : "cursor-pointer"}`;
  const textColor = isSelected || isActive ? "text-ink" : "text-text";
  return (
    <div
      id={id}
      role="option"
      data-place={index}
      aria-selected={isSelected}
      aria-disabled={isDisabled || undefined}
      aria-setsize={count}
      aria-posinset={index + 1}
      className={`flex h-9 items-center gap-2.5 rounded-md px-3 max-sm:h-11 ${isActive ? "bg-menu-hover" : ""} ${isSelected ? "font-semibold" : ""} ${textColor} ${item.className ?? ""}`}
    >
      {item.color && (
        <span
          aria-hidden
          className={`size-2.5 flex-none rounded-full ${isDisabled ? "opacity-45" : ""}`}
          style={isPaletteColor(item.color) ? { background: `var(--${item.color}-mark)` } : { boxShadow: "inset 0 0 0 1px var(--control)" }}
        />
      )}
      {name.length < maxShortLength ? (
        <span className={textClassName}>{name}</span>
      ) : (
        <OverflowText className={`text-inherit [font-weight:inherit] ${textClassName}`}>{name}</OverflowText>
      )}
      {item.detail && <span className="min-w-0 truncate text-xs font-normal text-muted">{item.detail}</span>}
      {itemsSecondaryAction?.(item)}
      {isNote && item.note && (
        <TooltipIcon isTabbable={false} title={<MarkdownViewer text={item.note} />} label={item.note} className="text-faint" />
      )}
      {multi ? <TickBox isOn={isSelected} /> : isSelected && <Checkmark16Regular className="flex-none text-accent-ink" />}
    </div>
  );
});
