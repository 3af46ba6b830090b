import { useEffect } from "react";
import type { Id } from "#common/api.ts";
import { isUpToDate } from "#core/entity/isUpToDate.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { useFoundArticles } from "../store.ts";
import { readTree, setSearchIn } from "./treeStore.ts";

/** Searches the articles of a tree, except the excluded ones. Opening or closing the tree clears the search. */
export function useArticleSearch(exclude?: Id[]) {
  // in the background, so that an error does not replace the page around the tree
  const list = useFoundArticles({ background: true });
  const searchIn = useAppSelector((state) => readTree(state).searchIn);
  const dispatch = useAppDispatch();
  const isSearching = list.search.trim() !== "";
  const { clear, updateFilters, setAutoload } = list;
  useEffect(() => {
    clear();
    return clear;
  }, [clear]);
  useEffect(() => updateFilters({ searchParams: searchIn, ...(exclude && { exclude }) }), [searchIn, exclude, updateFilters]);
  useEffect(() => setAutoload(isSearching), [isSearching, setAutoload]);
  const isNamesOnly = !searchIn.includes("text");
  return {
    ...list,
    isSearching,
    // after a change of the search, the list contains the old result until the response arrives
    status: list.status === "success" && !isUpToDate(list) ? ("loading" as const) : list.status,
    isNamesOnly,
    toggleNamesOnly: () => void dispatch(setSearchIn(isNamesOnly ? ["name", "text"] : ["name"])),
  };
}
export type ArticleSearch = ReturnType<typeof useArticleSearch>;
