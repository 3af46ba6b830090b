import { useRef, useState } from "react";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import type { Filters, ListState } from "#core/entity/listPart.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";

type Feed<T> = Pick<ListState, "status" | "answered"> & { list: T[]; updateFilters: (filters: Filters) => void; load: () => unknown };

/** Delay in milliseconds before loading, so that paging through months loads only the last. */
const settling = 150;

/** Loads one of the calendar's lists. Responses are cached by month; the previous one is shown until a new one arrives. */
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
