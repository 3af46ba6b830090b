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

/** The list of the file manager. Its pages add up; another place, order or search begins anew. */
export function useFilesList(options?: ListHookOptions) {
  const { filters: all, updateFilters, updateSearch, changePage, load, page, setAutoload, ...list } = useAllFiles(options);
  const typed = useRef("");
  const { navigation, directory, filters } = useMemo(() => {
    const { navigation = "home", directory, ...filters } = all as Filters & Partial<FilesLocation>;
    return { navigation, directory, filters };
  }, [all]);

  const operations = useMemo(() => {
    const place = { navigation, directory };
    /** Whoever asked for it sees at once that it comes; only typing and choosing gather for a moment. */
    function atOnce(change: () => void) {
      setAutoload(true, { isLoaded: true });
      change();
      return load();
    }
    return {
      page,
      load,
      /** What the filter panel holds. */
      filters,
      place,
      isAt: (other?: FilesLocation) => !!other && isSameLocation(place, other),
      searchFor(text: string) {
        // a blank behind the word changes no answer
        if (text.trim() === list.search.trim()) updateSearch(text);
        else void atOnce(() => updateSearch(text));
      },
      updateFilters: (next: Filters) => updateFilters(withLocation(next, place)),
      /** Shows a place, from its first page; `isAsked` tells that this one is on its way. */
      show(next: FilesLocation, isAsked: boolean) {
        if (!isSameLocation(place, next)) return void atOnce(() => updateFilters(withLocation(filters, next)));
        changePage(0);
        setAutoload(true, { isLoaded: isAsked });
      },
      stop: () => setAutoload(false),
      loadMore: () => atOnce(() => changePage(page + 1)),
      /** After files came or went: from the first page, or the last one once more, so that none is skipped. */
      reload: (fromStart = false) => (fromStart && page > 0 ? atOnce(() => changePage(0)) : load()),
    };
  }, [page, load, list.search, updateFilters, updateSearch, changePage, setAutoload, navigation, filters, directory]);
  const searchSoon = useDebouncedCallback(() => operations.searchFor(typed.current), typingPause);
  /** Typing draws nothing anew but the field; the files follow once the word is written. */
  function updateSearchSoon(text: string) {
    typed.current = text;
    searchSoon();
  }
  return { ...list, ...operations, updateSearch: updateSearchSoon, isAnswered: isAnswered({ ...list, filters: all }) };
}
