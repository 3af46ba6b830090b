import { useLayoutEffect, useRef, useState, type KeyboardEvent, type RefObject } from "react";

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1, PageDown: 8, PageUp: -8 };

type ActiveRowOptions<T> = {
  /** Scrollable element. */
  box: RefObject<HTMLElement | null>;
  /** Rows in display order. */
  list: T[];
  /** Initially active row. */
  initialId?: string;
  search: string;
  /** Whether the rows match the current search. */
  isCurrent: boolean;
  selectItem: (row: T) => void;
};

/**
 * Manages the row that Enter selects. The focus stays in the search field, arrow keys change the active row, and typing activates the first
 * match.
 */
export function useActiveRow<T extends { id: string }>({ box, list, initialId, search, isCurrent, selectItem }: ActiveRowOptions<T>) {
  const [active, setActive] = useState(initialId);
  const activeIndex = isCurrent ? list.findIndex(({ id }) => id === active) : -1;
  const needsScroll = useRef(true);
  const lastSearch = useRef(search);

  // A layout effect, because a fast typist could press Enter before a deferred one activates the first match.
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
    // Scrolls far enough to show the next row too.
    const [top, bottomOfNext] = [activeIndex * height, (activeIndex + 2) * height];
    box.current.scrollTop = Math.min(top, Math.max(scrollTop, bottomOfNext - clientHeight));
  });

  /** Returns the index of the next active row. Arrow keys continue at the other end of the list, where the page keys stop. */
  function nextIndex(step: number) {
    const last = list.length - 1;
    if (activeIndex < 0) return step > 0 ? 0 : last;
    const next = activeIndex + step;
    const isPageKey = Math.abs(step) > 1;
    if (isPageKey) return Math.min(Math.max(next, 0), last);
    if (next < 0) return last;
    return next > last ? 0 : next;
  }
  function onKeyDown(event: KeyboardEvent) {
    const step = steps[event.key];
    const isHandled = !!step || event.key === "Enter";
    if (!isHandled || event.nativeEvent.isComposing) return;
    event.preventDefault();
    if (step) {
      needsScroll.current = true;
      return setActive(list[nextIndex(step)]?.id);
    }
    const row = list[activeIndex];
    if (row) selectItem(row);
  }
  return { activeIndex, setActive, onKeyDown };
}
