import type { MouseEvent, PointerEvent } from "react";
import { useTranslation } from "react-i18next";
import { toArray } from "#core/lib/lists.ts";
import { useVisibleRows } from "../../list/useVisibleRows.ts";
import type { Choice, SelectModalItem } from "./choices.ts";
import { SelectRow, type SelectRowOptions } from "./SelectRow.tsx";

type SelectListProps = SelectRowOptions & {
  id: string;
  list: SelectModalItem[];
  multi: boolean;
  chosen?: Choice;
  activeIndex: number;
  isDisabled: (item: SelectModalItem) => boolean;
  onChoose: (item: SelectModalItem) => void;
  onPoint: (id: string) => void;
};

/** Rows of the dialog. The focus stays in the search field. */
export function SelectList({ id, list, multi, chosen, activeIndex, isDisabled, onChoose, onPoint, ...options }: SelectListProps) {
  const { t } = useTranslation("core");
  const { ref, first, last, style } = useVisibleRows<HTMLDivElement>(list.length);
  const ticked = new Set(toArray(chosen));
  const itemAt = ({ target }: MouseEvent) => {
    const row = (target as Element).closest<HTMLElement>("[role=option]");
    return row ? list[Number(row.dataset.place)] : undefined;
  };

  function press(event: MouseEvent) {
    const item = itemAt(event);
    if (item) onChoose(item);
  }
  function point(event: PointerEvent) {
    // Scrolling below a resting pointer also fires move events, without movement.
    const item = event.movementX || event.movementY ? itemAt(event) : undefined;
    if (item) onPoint(item.id);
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
      onClick={press}
      onPointerMove={point}
    >
      {list.slice(first, last).map((item, index) => (
        <SelectRow
          key={item.id}
          id={`${id}-${first + index}`}
          item={item}
          place={first + index}
          count={list.length}
          multi={multi}
          isActive={first + index === activeIndex}
          isChosen={ticked.has(item.id)}
          isDisabled={isDisabled(item)}
          {...options}
        />
      ))}
    </div>
  );
}
