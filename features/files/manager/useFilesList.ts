import { useMemo, useRef } from "react";
import { isAnswered } from "#core/entity/isAnswered.ts";
import type { Filters } from "#core/entity/listPart.ts";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import { useDebouncedCallback } from "#core/hooks/useSoon.ts";
import { useAllFiles } from "../store.ts";
import { isSameLocation, type FilesLocation } from "./place.ts";

export const withLocation = (filters: Filters, { navigation, directory }: FilesLocation): Filters => ({
  ...filters,
  navigation,
  ...(directory && { directory }),
});

const typingPause = 400;

/** Returns the list of the file manager. Further pages are appended; a new location, order or search starts again. */
export function useFilesList(options?: ListHookOptions) {
  const { filters: all, updateFilters, updateSearch, changePage, load, page, setAutoload, ...list } = useAllFiles(options);
  const typed = useRef("");
  const { navigation, directory, filters } = useMemo(() => {
    const { navigation = "home", directory, ...filters } = all as Filters & Partial<FilesLocation>;
    return { navigation, directory, filters };
  }, [all]);

  const operations = useMemo(() => {
    const place = { navigation, directory };
    /** Skips the debouncing, which only typing and filters need. */
    function atOnce(change: () => void) {
      setAutoload(true, { isLoaded: true });
      change();
      return load();
    }
    return {
      page,
      load,
      /** The selected filters. */
      filters,
      place,
      isAt: (other?: FilesLocation) => !!other && isSameLocation(place, other),
      searchFor(text: string) {
        // trailing spaces do not change the result
        if (text.trim() === list.search.trim()) updateSearch(text);
        else void atOnce(() => updateSearch(text));
      },
      updateFilters: (next: Filters) => updateFilters(withLocation(next, place)),
      /** Shows the first page of a location; `isAsked` is true if it is already being loaded. */
      show(next: FilesLocation, isAsked: boolean) {
        if (!isSameLocation(place, next)) return void atOnce(() => updateFilters(withLocation(filters, next)));
        changePage(0);
        setAutoload(true, { isLoaded: isAsked });
      },
      stop: () => setAutoload(false),
      loadMore: () => atOnce(() => changePage(page + 1)),
      /** Reloads after files were added or removed: from the first page, or the last one again, so that none is skipped. */
      reload: (fromStart = false) => (fromStart && page > 0 ? atOnce(() => changePage(0)) : load()),
    };
  }, [page, load, list.search, updateFilters, updateSearch, changePage, setAutoload, navigation, filters, directory]);
  const searchSoon = useDebouncedCallback(() => operations.searchFor(typed.current), typingPause);
  /** Debounces the search, so that typing renders only the field. */
  function updateSearchSoon(text: string) {
    typed.current = text;
    searchSoon();
  }
  return { ...list, ...operations, updateSearch: updateSearchSoon, isAnswered: isAnswered({ ...list, filters: all }) };
}
