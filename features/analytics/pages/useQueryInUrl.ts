import { useEffect } from "react";
import { useHref, useLocation } from "react-router";
import type { ListState } from "#core/entity/listSlice.ts";
import { toQueryString } from "#core/requests/query.ts";

/** Delay between the last change and updating the URL, in milliseconds. */
const delay = 500;

/** Shows a list's search and filters in the URL. They are not read from it, because the list saves them itself. */
export function useQueryInUrl({ search, filters }: Pick<ListState, "search" | "filters">) {
  const { key } = useLocation();
  const url = useHref({ search: toQueryString({ filters, search: search.trim() }) });
  useEffect(() => {
    // replaces only the URL: a navigation would start a new visit, for which Back does not restore the scroll position
    const timer = setTimeout(() => history.replaceState(history.state, "", url), delay);
    return () => clearTimeout(timer);
    // `key` changes when the user follows a link to the same page, whose URL has no query
  }, [url, key]);
}
