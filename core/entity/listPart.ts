import { createSlice, type PayloadAction, type UnknownAction } from "@reduxjs/toolkit";
import type { Id } from "#common/api.ts";
import { isSame } from "../lib/same.ts";
import { forgetRecords } from "../records/recordsSlice.ts";
import { isAbortedRequest } from "../requests/aborted.ts";
import { requestAction } from "../requests/action.ts";
import { below, get, separateEntities, type Path } from "../requests/ask.ts";
import type { RequestStatus } from "../requests/errors.ts";
import { newest } from "../requests/newest.ts";
import { listParams, type OrderDirection } from "../requests/query.ts";
import { clear } from "../state/coreSlice.ts";

export type Filters = Record<string, unknown>;

/** One list of a kind of record: what was asked for and the ids that came. The records lie in the record caches. */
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
  /** The newest request; what an older one brings is not looked at. */
  request?: string;
  /** What the ids answer. */
  answered?: string;
  /** A record was added or changed since, and may belong elsewhere in the list. */
  isOutdated?: boolean;
  /** How many rows have gone from a page since it was loaded, while others stand behind it that belong there now. */
  lacking?: number;
};

export type ListOptions = {
  /** Names the actions: "positions/list". */
  type: string;
  /** Where a part keeps several lists, each can have an address of its own. */
  path: string | ((list: string) => Path);
  /** What each of them asks for besides, where they share an address. */
  params?: (list: string) => object;
  /** The service pages and searches. Otherwise all that fits the filters comes at once and is searched here. */
  paged?: boolean;
  /** Pages add up, for pickers that load more as one scrolls. */
  grows?: boolean;
  initial?: Partial<ListState>;
  /** Its records are not those of all other lists. */
  isApart?: boolean;
  /** Tells that a record was deleted, which takes it out of the list. */
  isRemoval?: (action: UnknownAction) => action is UnknownAction & { meta: { arg: { id: Id } } };
  /** Tells that the user added or changed a record. */
  isChange?: (action: UnknownAction) => action is UnknownAction;
};

export type LoadOptions = { relations?: string[]; background?: boolean };
/** `list` tells which one is meant where a part keeps several. */
type Argument = { query: ListState; list?: string } & LoadOptions;
type Order = { field?: string; direction?: OrderDirection };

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

export function listPart({
  type,
  path,
  params: paramsOf,
  paged = false,
  grows = false,
  initial,
  isApart = false,
  isRemoval = (_action): _action is never => false,
  isChange = (_action): _action is never => false,
}: ListOptions) {
  const initialState: ListState = { ...initialList, ...initial };
  /** What the service is asked for. Phones add a blank to the word that they complete. */
  const askedOf = ({ page, perPage, search, filters, orderBy, orderDir }: ListState) =>
    paged ? { page, perPage, search: search.trim(), filters, orderBy, orderDir } : { filters, orderBy, orderDir };
  /** How many rows are wanted does not change what each of them answers. */
  const describe = (query: ListState) => JSON.stringify({ ...askedOf(query), perPage: undefined });
  /** Whether what is asked for is there, maybe from a while ago. */
  const holds = (query: ListState) => query.ids.length > 0 && !query.isOutdated && query.answered === describe(query);

  const request = requestAction(type, async ({ query, relations, background = false, list = "" }: Argument, signal) => {
    const params = { ...listParams(askedOf(query)), ...paramsOf?.(list), relations };
    const reply = await get<Id[]>(typeof path === "string" ? below(path) : path(list), { params, signal, background });
    return isApart ? separateEntities(reply) : reply;
  });

  /** The last page may have gone with the records that were deleted from it. */
  const stayInside = (state: ListState) => {
    const last = Math.max(0, Math.ceil(state.total / state.perPage) - 1);
    if (paged && !grows && state.page > last) state.page = last;
  };
  /** Takes deleted records out. */
  function drop(state: ListState, isGone: (id: Id) => boolean) {
    const left = state.ids.filter((id) => !isGone(id));
    const count = state.ids.length - left.length;
    state.ids = left;
    return count;
  }
  /** The next rows move up: nobody would see them on the next page, which begins behind them. */
  function noteGone(state: ListState, count: number) {
    const isLast = state.page * state.perPage + state.ids.length >= state.total;
    if (paged && count > 0 && !isLast) state.lacking = (state.lacking ?? 0) + count;
    stayInside(state);
  }
  /** Back to the first page; a list that grows starts over. */
  const restart = (state: ListState) => {
    state.page = 0;
    if (grows) state.ids = [];
  };

  const slice = createSlice({
    name: type,
    initialState,
    reducers: {
      touchSearch(state, { payload }: PayloadAction<string>) {
        if (state.search === payload) return;
        // phones add a blank to the word that they complete, which nobody loads anew
        const isOther = state.search.trim() !== payload.trim();
        state.search = payload;
        if (isOther) restart(state);
      },
      touchFilters(state, { payload }: PayloadAction<Filters>) {
        if (isSame(state.filters, payload)) return;
        state.filters = payload;
        restart(state);
      },
      touchOrder(state, { payload: { field, direction } }: PayloadAction<Order>) {
        if (field) state.orderBy = field;
        if (direction) state.orderDir = direction;
        if (grows && (field || direction)) restart(state);
      },
      touchPagination(state, { payload: { page, perPage } }: PayloadAction<{ page?: number; perPage?: number }>) {
        if (typeof page === "number") state.page = page;
        if (typeof perPage === "number") state.perPage = perPage;
      },
      touchClear(state) {
        state.search = "";
        restart(state);
      },
    },
    extraReducers: (builder) =>
      builder
        .addCase(clear, () => initialState)
        .addCase(request.pending, (state, { meta }) => void Object.assign(state, { status: "loading", request: meta.requestId }))
        .addCase(request.fulfilled, (state, { payload, meta }) => {
          if (state.request !== meta.requestId) return;
          const ids = payload.result ?? [];
          state.total = payload.meta?.total ?? 0;
          state.ids = grows && state.page > 0 ? [...new Set([...state.ids, ...ids])] : ids;
          state.status = "success";
          state.answered = describe(meta.arg.query);
          state.isOutdated = false;
          state.lacking = 0;
          stayInside(state);
        })
        .addCase(request.rejected, (state, { error, meta }) => {
          if (state.request !== meta.requestId || isAbortedRequest(error)) return;
          state.status = "error";
          // rows that answer another question would pass for the answer to this one
          if (!grows && state.answered !== describe(meta.arg.query)) state.ids = [];
        })
        .addCase(forgetRecords, (state, { payload }) => {
          const count = drop(state, (id) => payload.ids.includes(id));
          state.total -= count;
          noteGone(state, count);
        })
        .addMatcher(isChange, (state) => void (state.isOutdated = true))
        .addMatcher(isRemoval, (state, { meta }) => {
          const count = drop(state, (id) => id === meta.arg.id);
          state.total = Math.max(0, state.total - 1);
          noteGone(state, count);
        }),
  });

  const ask = newest(request, ({ list }) => list);
  /** Asks for the list as its state says. */
  const load = (query: ListState, options: LoadOptions & { list?: string } = {}) => ask({ query, ...options });

  return { ...slice, request, load, holds, paged, grows };
}
