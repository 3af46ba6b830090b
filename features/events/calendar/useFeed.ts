import { useRef, useState } from "react";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import type { Filters, ListState } from "#core/entity/listSlice.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";

type Feed<T> = Pick<ListState, "status" | "loadedQuery"> & { list: T[]; updateFilters: (filters: Filters) => void; load: () => unknown };

/** Delay in milliseconds before loading, so that paging through months loads only the last. */
const loadDelay = 150;

/** Loads one of the calendar's lists. Each period and filter has its own cached list; until it is loaded, the previous one stays visible. */
export function useFeed<T>(useList: (options: ListHookOptions) => Feed<T>, filters: Filters, canLoad: boolean) {
  const filterKey = JSON.stringify(filters);
  // `background`: an error does not replace the page
  const { list, status, loadedQuery, updateFilters, load } = useList({ list: filterKey, background: true });
  const isFirst = useRef(true);
  useEffectOn(() => {
    if (!canLoad) return;
    updateFilters(filters);
    const timer = setTimeout(load, isFirst.current ? 0 : loadDelay);
    isFirst.current = false;
    return () => clearTimeout(timer);
  }, [filterKey, canLoad]);

  const [previousList, setPreviousList] = useState(list);
  const visibleList = loadedQuery === undefined ? previousList : list;
  if (previousList !== visibleList) setPreviousList(visibleList);
  return { list: visibleList, status, load: () => canLoad && load() };
}
