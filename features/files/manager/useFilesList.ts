import { useMemo, useRef } from "react";
import { isUpToDate } from "#core/entity/isUpToDate.ts";
import type { Filters } from "#core/entity/listSlice.ts";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import { isSame } from "#core/lib/same.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useAllFiles } from "../store.ts";
import { isSameLocation, type FilesLocation, type FilesSection } from "./location.ts";

/** Adds a location to the filters of a request for files. Leaves out those for system folders, which other clients may have saved. */
export const withLocation = ({ types }: Filters, { section, folderId }: FilesLocation): Filters => ({
  ...(types !== undefined && { types }),
  navigation: section,
  ...(folderId && { directory: folderId }),
});

/** Search debounce in milliseconds. */
const searchDelay = 400;

/** Returns the list of the file manager. Further pages are appended; a new location, order or search starts again. */
export function useFilesList(options?: ListHookOptions) {
  const { filters: allFilters, updateFilters, updateSearch, changePage, load, page, setAutoload, ...list } = useAllFiles(options);
  const typedSearch = useRef("");
  const { location, filters } = useMemo(() => {
    type WithLocation = Filters & { navigation?: FilesSection; directory?: string };
    const { navigation: section = "home", directory: folderId, ...filters } = allFilters as WithLocation;
    return { location: { section, folderId }, filters };
  }, [allFilters]);

  const operations = useMemo(() => {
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
      /** Shows the first page of a location, which may already have been requested by its prefetch. */
      show(next: FilesLocation, { isPrefetched }: { isPrefetched: boolean }) {
        const nextFilters = withLocation(filters, next);
        if (!isSame(allFilters, nextFilters)) return void changeAndLoad(() => updateFilters(nextFilters));
        changePage(0);
        setAutoload(true, { isLoaded: isPrefetched });
      },
      stopAutoload: () => setAutoload(false),
      loadMore: () => changeAndLoad(() => changePage(page + 1)),
      /** Reloads after files were added or removed: with `fromStart` from the first page, otherwise the last loaded page. */
      reload: ({ fromStart } = { fromStart: false }) => (fromStart && page > 0 ? changeAndLoad(() => changePage(0)) : load()),
    };
  }, [page, load, list.search, updateFilters, updateSearch, changePage, setAutoload, location, filters, allFilters]);
  const searchLater = useDebouncedCallback(() => operations.searchFor(typedSearch.current), searchDelay);
  /** Debounces the search, so that typing renders only the field. */
  function updateSearchLater(text: string) {
    typedSearch.current = text;
    searchLater();
  }
  return { ...list, ...operations, updateSearch: updateSearchLater, isUpToDate: isUpToDate({ ...list, filters: allFilters }) };
}
