import { isSame } from "../lib/same.ts";
import type { ListState } from "./listSlice.ts";

/** The `loadedQuery` of a completely loaded list has no search, because the browser searches such lists. */
type Query = Pick<ListState, "filters" | "orderBy" | "orderDir"> & Partial<Pick<ListState, "search">>;
const queryOf = ({ search = "", filters, orderBy, orderDir }: Query) => [search.trim(), filters, orderBy, orderDir];

/** Checks whether the list's ids, possibly none, match its current query. */
export const isUpToDate = (list: Query & Pick<ListState, "loadedQuery">) =>
  !!list.loadedQuery && isSame(queryOf(JSON.parse(list.loadedQuery) as Query), queryOf(list));
