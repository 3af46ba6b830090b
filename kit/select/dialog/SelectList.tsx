/*
 * Renders the part of the list that `useVisibleRows` reports as visible and handles the mouse for
 * all rows in one place. Click and pointer events bubble to the listbox, which finds the row's
 * item through its `data-place`. Preventing the default of mouse down keeps the focus in the
 * search field while rows are clicked.
 */
import type { MouseEvent, PointerEvent } from "react";
import { useTranslation } from "react-i18next";
import { toArray } from "#core/lib/lists.ts";
import { useVisibleRows } from "../../list/useVisibleRows.ts";
import type { Selection, SelectModalItem } from "./selection.ts";
import { SelectRow, type SelectRowOptions } from "./SelectRow.tsx";

type SelectListProps = SelectRowOptions & {
  /**
   * Also the prefix of the row ids, which `aria-activedescendant` of the search field refers to.
   */
  id: string;
  list: SelectModalItem[];
  multi: boolean;
  selected?: Selection;
  /**
   * Index in the whole list, not among the rendered rows: with `first` at 40, the third rendered
   * row is active at 42. A negative value marks no row.
   */
  activeIndex: number;
  isDisabled: (item: SelectModalItem) => boolean;
  /**
   * Also called for disabled rows; `selectItem` in SelectModal ignores those.
   */
  onSelect: (item: SelectModalItem) => void;
  onHover: (id: string) => void;
};

/** Rows of the dialog. The focus stays in the search field. */
export function SelectList({ id, list, multi, selected, activeIndex, isDisabled, onSelect, onHover, ...options }: SelectListProps) {
  const { t } = useTranslation("core");
  const { ref, first, last, style } = useVisibleRows<HTMLDivElement>(list.length);
  // A set keeps the check for each row fast, however many ids are selected.
  const selectedIds = new Set(toArray(selected));
  // Returns undefined when the event hits the listbox itself, outside a row.
  const itemAt = ({ target }: MouseEvent) => {
    const row = (target as Element).closest<HTMLElement>("[role=option]");
    return row ? list[Number(row.dataset.place)] : undefined;
  };

  function handleClick(event: MouseEvent) {
    const item = itemAt(event);
    if (item) onSelect(item);
  }
  function handlePointerMove(event: PointerEvent) {
    // Scrolling also fires this event, when another row moves below the resting pointer.
    const hasMoved = event.movementX !== 0 || event.movementY !== 0;
    const item = itemAt(event);
    if (hasMoved && item) onHover(item.id);
  }
  return (
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events
    <div
      ref={ref}
      id={id}
      role="listbox"
      tabIndex={-1}
      aria-label={t("core:modals.selectModal.title")}
      aria-multiselectable={multi}
      style={style}
      onMouseDown={(event) => event.preventDefault()}
      onClick={handleClick}
      onPointerMove={handlePointerMove}
    >
      {list.slice(first, last).map((item, index) => (
        <SelectRow
          key={item.id}
          id={`${id}-${first + index}`}
          item={item}
          index={first + index}
          count={list.length}
          multi={multi}
          isActive={first + index === activeIndex}
          isSelected={selectedIds.has(item.id)}
          isDisabled={isDisabled(item)}
          {...options}
        />
      ))}
    </div>
  );
}
