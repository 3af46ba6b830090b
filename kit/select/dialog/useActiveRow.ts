import { useLayoutEffect, useRef, useState, type KeyboardEvent, type RefObject } from "react";

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1, PageDown: 8, PageUp: -8 };

type ActiveRowOptions<T> = {
  /** Scrollable element. */
  box: RefObject<HTMLElement | null>;
  /** Rows in display order. */
  list: T[];
  /** Initially active row. */
  first?: string;
  search: string;
  /** Whether the rows match the current search. */
  isCurrent: boolean;
  selectItem: (row: T) => void;
};

/**
 * Manages the row that Enter selects. The focus stays in the search field, arrow keys change the active row, and typing activates the first
 * match.
 */
export function useActiveRow<T extends { id: string }>({ box, list, first, search, isCurrent, selectItem }: ActiveRowOptions<T>) {
  const [active, setActive] = useState(first);
  const activeIndex = isCurrent ? list.findIndex(({ id }) => id === active) : -1;
  const needsScroll = useRef(true);
  const lastSearch = useRef(search);

  // Runs synchronously, because fast typists press Enter before deferred updates.
  useLayoutEffect(() => {
    if (!isCurrent || lastSearch.current === search) return;
    lastSearch.current = search;
    needsScroll.current = true;
    setActive(search ? list[0]?.id : undefined);
  }, [list, isCurrent, search]);

  // Distant rows are not rendered, so their position is calculated.
  useLayoutEffect(() => {
    if (activeIndex < 0 || !needsScroll.current) return;
    const height = box.current?.querySelector<HTMLElement>("[role=option]")?.offsetHeight;
    if (!box.current || !height) return;
    needsScroll.current = false;
    const { scrollTop, clientHeight } = box.current;
    const top = activeIndex * height;
    box.current.scrollTop = Math.min(top, Math.max(scrollTop, top + 2 * height - clientHeight));
  });

  function onKeyDown(event: KeyboardEvent) {
    const step = steps[event.key];
    if (event.nativeEvent.isComposing || !(step || event.key === "Enter")) return;
    event.preventDefault();
    const row = list[activeIndex];
    if (!step) return row && selectItem(row);
    const last = list.length - 1;
    const next = activeIndex < 0 ? (step > 0 ? 0 : last) : activeIndex + step;
    const wrapped = next < 0 ? last : next > last ? 0 : next;
    const isPage = Math.abs(step) > 1;
    needsScroll.current = true;
    setActive(list[isPage ? Math.min(Math.max(next, 0), last) : wrapped]?.id);
  }
  return { activeIndex, setActive, onKeyDown };
}
