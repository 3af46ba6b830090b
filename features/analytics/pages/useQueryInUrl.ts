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
    const timer = setTimeout(() => {
      // after Back, the URL is already that of the next page, while its code still loads
      const isLeaving = (history.state?.key ?? "default") !== key;
      // replaces only the URL: a navigation would start a new visit, for which Back does not restore the scroll position
      if (!isLeaving) history.replaceState(history.state, "", url);
    }, delay);
    return () => clearTimeout(timer);
    // `key` also changes when the user follows a link to the same page, whose URL has no query
  }, [url, key]);
}
