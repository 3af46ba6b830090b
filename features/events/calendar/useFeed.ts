import { useRef, useState } from "react";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import type { Filters, ListState } from "#core/entity/listPart.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";

type Feed<T> = Pick<ListState, "status" | "answered"> & { list: T[]; updateFilters: (filters: Filters) => void; load: () => unknown };

/** Whoever leafs through the months asks only for the one at which they stay. */
const settling = 150;

/**
 * One of the lists from which a calendar is drawn. Each answer is kept, so that a month seen before is there at once; until a
 * new one comes, the last one stands in for it.
 */
export function useFeed<T>(useList: (options: ListHookOptions) => Feed<T>, filters: Filters, isOn = true) {
  const question = JSON.stringify(filters);
  const { list, status, answered, updateFilters, load } = useList({ list: question, background: true });
  const isFirst = useRef(true);
  useChangeEffect(() => {
    if (!isOn) return;
    updateFilters(filters);
    const timer = setTimeout(load, isFirst.current ? 0 : settling);
    isFirst.current = false;
    return () => clearTimeout(timer);
  }, [question, isOn]);

  const [last, setLast] = useState(list);
  const shown = answered === undefined ? last : list;
  if (last !== shown) setLast(shown);
  return { list: shown, status, load: () => isOn && load() };
}
