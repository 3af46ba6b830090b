import { createSlice, type PayloadAction, type UnknownAction } from "@reduxjs/toolkit";
import { maxPageSize, type Id } from "#common/api.ts";
import { isSame } from "../lib/same.ts";
import { forgetRecords } from "../records/recordsSlice.ts";
import { isAbortedRequest } from "../requests/aborted.ts";
import { getPage } from "../requests/allPages.ts";
import { requestAction } from "../requests/action.ts";
import { toPath, separateEntities, type Path } from "../requests/requests.ts";
import type { RequestStatus } from "../requests/errors.ts";
import { latestOnly } from "../requests/latestOnly.ts";
import { listParams, toggleOrderDirection, type OrderDirection } from "../requests/query.ts";
import { clear } from "../state/coreSlice.ts";

export type Filters = Record<string, unknown>;

/** State of a list: its query, and the ids of the result. The records are in the record cache. */
export type ListState = {
  search: string;
  filters: Filters;
  orderBy: string;
  orderDir: OrderDirection;
  perPage: number;
  page: number;
  total: number;
  ids: Id[];
  status: RequestStatus;
  /** Id of the latest request; older responses are ignored. */
  request?: string;
  /** Query of the latest request, serialized. */
  requestedQuery?: string;
  /** Query that the ids belong to, serialized. */
  loadedQuery?: string;
  /** Whether the user added or changed a record since the list was loaded, so that its rows may have another order. */
  isOutdated?: boolean;
  /** Number of rows to load from the next page, because as many were deleted from this one. */
  missingRows?: number;
};

export type ListOptions = {
  /** Prefix of the action types, such as "positions/list". */
  type: string;
  /** Request path, which can differ between several lists. */
  path: string | ((list: string) => Path);
  /** Further query parameters of a list, if several share a path. */
  params?: (list: string) => object;
  /** Whether the service searches and paginates. Otherwise, all filtered records load at once and are searched in the browser. */
  paged?: boolean;
  /** Whether further pages are appended, for pickers with infinite scrolling. */
  appendsPages?: boolean;
  initial?: Partial<ListState>;
  /** Whether the records stay out of the shared cache. */
  isSeparate?: boolean;
  /** Matches actions that delete a record, which removes it from the list. */
  isRemoval?: (action: UnknownAction) => action is UnknownAction & { meta: { arg: { id: Id } } };
  /** Matches actions by which the user adds or changes a record. */
  isChange?: (action: UnknownAction) => action is UnknownAction;
};

export type LoadOptions = {
  relations?: string[];
  /** Whether an error leaves the current page as it is. */
  background?: boolean;
};
/** `query` is the list's whole state, of which `queryToSend` selects the query. `list` selects one of several lists. */
type Argument = { query: ListState; list?: string } & LoadOptions;
type Order = { field?: string; direction?: OrderDirection };
export type SelectedOrder = { field: string; direction?: OrderDirection };

/** Returns the order after the user selects a field. Without a direction, another field sorts ascending, and the current one is reversed. */
export function orderAfterSelection({ orderBy, orderDir }: ListState, { field, direction }: SelectedOrder): Order {
  const defaultDirection = field === orderBy ? toggleOrderDirection(orderDir) : "asc";
  return { field, direction: direction ?? defaultDirection };
}

const initialList: ListState = {
  search: "",
  filters: {},
  orderBy: "updated_at",
  orderDir: "desc",
  perPage: 25,
  page: 0,
  total: 0,
  ids: [],
  status: "unset",
};

export function createListSlice({
  type,
  path,
  params: paramsOf,
  paged = false,
  appendsPages = false,
  initial,
  isSeparate = false,
  isRemoval = (_action): _action is never => false,
  isChange = (_action): _action is never => false,
}: ListOptions) {
  const initialState: ListState = { ...initialList, ...initial };
  /** Returns the query to send. Phone keyboards append a space to completed words. */
  const queryToSend = ({ page, perPage, search, filters, orderBy, orderDir }: ListState) =>
    paged ? { page, perPage, search: search.trim(), filters, orderBy, orderDir } : { filters, orderBy, orderDir };
  /** Serializes a query for comparison. The number of rows does not matter. */
  const serializeQuery = (state: ListState) => JSON.stringify({ ...queryToSend(state), perPage: undefined });
  /** Checks whether the cached ids match the current query. */
  const hasCachedRows = (state: ListState) => state.ids.length > 0 && !state.isOutdated && state.loadedQuery === serializeQuery(state);
  /** Checks whether the latest request was for the current query. */
  const isRequested = (state: ListState) => state.requestedQuery === serializeQuery(state);

  const rowsUpTo = ({ page, perPage }: ListState) => (page + 1) * perPage;
  /**
   * Checks whether the last of several appended pages is loaded again. All of them are then requested as one, because others may have added
   * or deleted rows on any.
   */
  const reloadsAllPages = (state: ListState) =>
    appendsPages && state.page > 0 && state.loadedQuery === serializeQuery(state) && rowsUpTo(state) <= maxPageSize;

  const request = requestAction(type, async ({ query, relations, background = false, list = "" }: Argument, signal) => {
    const sent = queryToSend(reloadsAllPages(query) ? { ...query, page: 0, perPage: rowsUpTo(query) } : query);
    const params = { ...listParams(sent), ...paramsOf?.(list), relations };
    const response = await getPage(typeof path === "string" ? toPath(path) : path(list), params, { signal, background });
    return isSeparate ? separateEntities(response) : response;
  });

  /** Goes to the last page if the current one no longer exists after deletions. */
  const clampPage = (state: ListState) => {
    const last = Math.max(0, Math.ceil(state.total / state.perPage) - 1);
    if (paged && !appendsPages && state.page > last) state.page = last;
  };
  /** Removes deleted records, and returns their number. */
  function removeRows(state: ListState, isDeleted: (id: Id) => boolean) {
    const remaining = state.ids.filter((id) => !isDeleted(id));
    const count = state.ids.length - remaining.length;
    state.ids = remaining;
    return count;
  }
  /** Marks the page as incomplete after a deletion. Rows of the next page belong to this one now, and would be skipped otherwise. */
  function markIncomplete(state: ListState, count: number) {
    const rowsBefore = appendsPages ? 0 : state.page * state.perPage;
    const isLast = rowsBefore + state.ids.length >= state.total;
    if (paged && count > 0 && !isLast) state.missingRows = (state.missingRows ?? 0) + count;
    clampPage(state);
  }
  /** Returns to the first page; an infinite list starts again. */
  const resetPage = (state: ListState) => {
    state.page = 0;
    if (appendsPages) state.ids = [];
  };

  const slice = createSlice({
    name: type,
    initialState,
    // `touch…` actions set the search, filters, order or page. `touchClear` clears only the search.
    reducers: {
      touchSearch(state, { payload }: PayloadAction<string>) {
        if (state.search === payload) return;
        // Phone keyboards append a space to completed words, which must not cause a reload.
        const hasChanged = state.search.trim() !== payload.trim();
        state.search = payload;
        if (hasChanged) resetPage(state);
      },
      touchFilters(state, { payload }: PayloadAction<Filters>) {
        if (isSame(state.filters, payload)) return;
        state.filters = payload;
        resetPage(state);
      },
      touchOrder(state, { payload: { field, direction } }: PayloadAction<Order>) {
        if (field) state.orderBy = field;
        if (direction) state.orderDir = direction;
        if (appendsPages && (field || direction)) resetPage(state);
      },
      touchPagination(state, { payload: { page, perPage } }: PayloadAction<{ page?: number; perPage?: number }>) {
        if (typeof page === "number") state.page = page;
        if (typeof perPage === "number") state.perPage = perPage;
      },
      touchClear(state) {
        state.search = "";
        resetPage(state);
      },
    },
    extraReducers: (builder) =>
      builder
        .addCase(clear, () => initialState)
        .addCase(request.pending, (state, { meta }) => {
          state.status = "loading";
          state.request = meta.requestId;
          state.requestedQuery = serializeQuery(meta.arg.query);
        })
        .addCase(request.fulfilled, (state, { payload, meta }) => {
          if (state.request !== meta.requestId) return;
          const ids = payload.result ?? [];
          state.total = payload.meta?.total ?? 0;
          const isNextPage = appendsPages && state.page > 0 && !reloadsAllPages(meta.arg.query);
          state.ids = isNextPage ? [...new Set([...state.ids, ...ids])] : ids;
          state.status = "success";
          state.loadedQuery = serializeQuery(meta.arg.query);
          state.isOutdated = false;
          state.missingRows = 0;
          clampPage(state);
        })
        .addCase(request.rejected, (state, { error, meta }) => {
          if (state.request !== meta.requestId || isAbortedRequest(error)) return;
          state.status = "error";
          // Removes rows of another query, which would look like the new result.
          if (!appendsPages && state.loadedQuery !== serializeQuery(meta.arg.query)) state.ids = [];
        })
        .addCase(forgetRecords, (state, { payload }) => {
          const count = removeRows(state, (id) => payload.ids.includes(id));
          // Only counts records that were in the list, because the action can be about another kind.
          state.total -= count;
          markIncomplete(state, count);
        })
        .addMatcher(isChange, (state) => void (state.isOutdated = true))
        .addMatcher(isRemoval, (state, { meta }) => {
          const count = removeRows(state, (id) => id === meta.arg.id);
          state.total = Math.max(0, state.total - 1);
          markIncomplete(state, count);
        }),
  });

  const requestLatest = latestOnly(request, ({ list }) => list);
  /** Loads the list according to its state. */
  const load = (query: ListState, options: LoadOptions & { list?: string } = {}) => requestLatest({ query, ...options });

  return { ...slice, request, load, hasCachedRows, isRequested, paged, appendsPages };
}
