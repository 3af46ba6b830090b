import { useMemo } from "react";
import type { Filters } from "#core/entity/listPart.ts";
import type { ListHookOptions } from "#core/entity/listHook.ts";
import { useAllFiles } from "../store.ts";

export type FilesSection = "home" | "personal" | "trash" | "storage";

/** What the file manager shows: a section, or one of its folders, which decides alone. */
export type FilesPlace = { navigation: FilesSection; directory?: string };

const withPlace = (filters: Filters, { navigation, directory }: FilesPlace): Filters => ({
  ...filters,
  navigation,
  ...(directory && { directory }),
});

/** The list of the file manager. Its pages add up; another place, order or search begins anew. */
export function useFilesList(options?: ListHookOptions) {
  const { filters: all, updateFilters, changePage, load, page, ...list } = useAllFiles(options);
  const { navigation = "home", directory, ...filters } = all as Filters & Partial<FilesPlace>;
  return {
    ...list,
    ...useMemo(
      () => ({
        page,
        load,
        /** What the filter panel holds. */
        filters,
        navigation,
        directory,
        updateFilters: (next: Filters) => updateFilters(withPlace(next, { navigation, directory })),
        setPlace: (place: FilesPlace) => updateFilters(withPlace(filters, place)),
        loadMore: () => changePage(page + 1),
        /** After files came or went: from the first page, or the last one once more, so that none is skipped. */
        reload: (fromStart = false) => (fromStart && page > 0 ? changePage(0) : load()),
      }),
      [all, page, load, updateFilters, changePage],
    ),
  };
}
