import { isSame } from "../lib/same.ts";
import type { ListState } from "./listSlice.ts";

/** Query of a list. The `loadedQuery` of a list that the browser searches has no search. */
type Query = Pick<ListState, "filters" | "orderBy" | "orderDir"> & Partial<Pick<ListState, "search">>;
const queryOf = ({ search = "", filters, orderBy, orderDir }: Query) => [search.trim(), filters, orderBy, orderDir];

/** Checks whether the list was loaded for its current query. Lists that the browser searches never match while they are searched. */
export const isUpToDate = (list: Query & Pick<ListState, "loadedQuery">) =>
  !!list.loadedQuery && isSame(queryOf(JSON.parse(list.loadedQuery) as Query), queryOf(list));
