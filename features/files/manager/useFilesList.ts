import { useMemo, useRef } from "react";
import { isUpToDate } from "#core/entity/isUpToDate.ts";
import type { Filters } from "#core/entity/listSlice.ts";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useAllFiles } from "../store.ts";
import { isSameLocation, type FilesLocation } from "./location.ts";

export const withLocation = (filters: Filters, { navigation, directory }: FilesLocation): Filters => ({
  ...filters,
  navigation,
  ...(directory && { directory }),
});

const searchDelay = 400;

/** Returns the list of the file manager. Further pages are appended; a new location, order or search starts again. */
export function useFilesList(options?: ListHookOptions) {
  const { filters: all, updateFilters, updateSearch, changePage, load, page, setAutoload, ...list } = useAllFiles(options);
  const typed = useRef("");
  const { navigation, directory, filters } = useMemo(() => {
    const { navigation = "home", directory, ...filters } = all as Filters & Partial<FilesLocation>;
    return { navigation, directory, filters };
  }, [all]);

  const operations = useMemo(() => {
    const location = { navigation, directory };
    /** Skips the debouncing, which only typing and filters need. */
    function changeAndLoad(change: () => void) {
      setAutoload(true, { isLoaded: true });
      change();
      return load();
    }
    return {
      page,
      load,
      /** The selected filters. */
      filters,
      location,
      isAt: (other?: FilesLocation) => !!other && isSameLocation(location, other),
      searchFor(text: string) {
        // trailing spaces do not change the result
        if (text.trim() === list.search.trim()) updateSearch(text);
        else void changeAndLoad(() => updateSearch(text));
      },
      updateFilters: (next: Filters) => updateFilters(withLocation(next, location)),
      /** Shows the first page of a location; `isLoading` is true if it is already being loaded. */
      show(next: FilesLocation, isLoading: boolean) {
        if (!isSameLocation(location, next)) return void changeAndLoad(() => updateFilters(withLocation(filters, next)));
        changePage(0);
        setAutoload(true, { isLoaded: isLoading });
      },
      stopAutoload: () => setAutoload(false),
      loadMore: () => changeAndLoad(() => changePage(page + 1)),
      /** Reloads after files were added or removed: from the first page, or the last one again, so that none is skipped. */
      reload: (fromStart = false) => (fromStart && page > 0 ? changeAndLoad(() => changePage(0)) : load()),
    };
  }, [page, load, list.search, updateFilters, updateSearch, changePage, setAutoload, navigation, filters, directory]);
  const searchLater = useDebouncedCallback(() => operations.searchFor(typed.current), searchDelay);
  /** Debounces the search, so that typing renders only the field. */
  function updateSearchLater(text: string) {
    typed.current = text;
    searchLater();
  }
  return { ...list, ...operations, updateSearch: updateSearchLater, isUpToDate: isUpToDate({ ...list, filters: all }) };
}
