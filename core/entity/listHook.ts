import { useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { Id, Records } from "#common/api.ts";
import { useEffectOn } from "../hooks/useEffectOn.ts";
import { nameMatchesSearch } from "../lib/search.ts";
import type { Joins } from "../records/join.ts";
import { onReconnect, onStreamReopened } from "../live/SseClient.ts";
import { withSmallerRelations } from "../records/smallerRelations.ts";
import { useRecords } from "../records/useRecords.ts";
import { firstError } from "../requests/action.ts";
import type { RequestError } from "../requests/errors.ts";
import { toggleOrderDirection } from "../requests/query.ts";
import { useAppSelector, useAppStore, type AppDispatch, type RootState } from "../state/hooks.ts";
import { orderAfterSelection, type Filters, type createListSlice, type ListState, type SelectedOrder } from "./listSlice.ts";

/** Debounce of reloads after changes of search, order and filters, in milliseconds. */
const autoloadDelay = 400;

type ListSource = {
  slice: ReturnType<typeof createListSlice>;
  /** Returns the state of a list; `list` selects one of several. */
  read: (state: RootState, list?: string) => ListState;
  /** Key of the default list, if there are several. */
  mainList?: string;
  /** Returns the cached records, if they are stored separately. */
  records?: (state: RootState) => Records;
  entity: string;
  joins: Joins;
  /** Relations to request with the list. */
  relations?: string[];
  /** Whether reloads after changes are debounced. */
  delaysReload: boolean;
  matches?: (record: any, filters: Filters) => boolean;
  /** Notifies the user if loading fails. */
  onError?: (dispatch: AppDispatch, error: RequestError) => void;
};

export type ListHookOptions = {
  relations?: string[];
  /** Loads the list now and after each change of its query. */
  autoload?: boolean;
  /** Whether the rows are searched and filtered in the browser, if the service does not do it. Defaults to true. */
  appliesSearch?: boolean;
  /** Whether the list is only a part of the page, so that an error does not replace the page. */
  background?: boolean;
  /** Key of the list, if there are several, such as the columns of a board. */
  list?: string;
};

type HookLoadOptions = Pick<ListHookOptions, "relations" | "background">;
type Store = { dispatch: AppDispatch; getState: () => RootState };

const nameOf = (record: { id: Id; name?: string | null }) => record.name ?? "";

/** Reloads a list after rows were deleted from its page, and when the connection is back. */
function useRefresh(isEnabled: boolean, { missingRows, ids, status }: ListState, load: () => unknown) {
  const hasRows = ids.length > 0;
  useEffect(() => {
    if (!isEnabled || !missingRows) return;
    // Delayed, since users often delete several records in a row.
    const timer = setTimeout(load, hasRows ? autoloadDelay : 0);
    return () => clearTimeout(timer);
  }, [isEnabled, missingRows, hasRows, load]);

  const hasFailed = status === "error";
  useEffect(() => {
    if (!isEnabled) return;
    const reload = () => void load();
    // Rows may have changed while the event stream was disconnected.
    return hasFailed ? onReconnect(reload) : onStreamReopened(reload);
  }, [isEnabled, hasFailed, load]);
}

/** Creates the React hook of a list. */
export function listHook<T extends { id: Id }>(source: ListSource) {
  const { slice, read, records, entity, joins, delaysReload, matches, onError } = source;

  /** Returns the query for the service, which does not filter if the browser does. */
  function queryOf({ getState }: Store, list?: string): ListState {
    const query = read(getState(), list);
    return matches ? { ...query, filters: {} } : query;
  }
  /** Requests a list for its current state, and notifies the user if that fails. */
  function load(store: Store, list = source.mainList, { relations = source.relations, background }: HookLoadOptions = {}) {
    const { dispatch } = store;
    return dispatch(slice.load(queryOf(store, list), { relations: relations && withSmallerRelations(entity, relations), background, list }))
      .unwrap()
      .catch((payload) => {
        const error = firstError(payload);
        if (error) onError?.(dispatch, error);
      });
  }

  function useList(options: ListHookOptions = {}) {
    const { relations = source.relations, autoload = false, appliesSearch = true, background, list = source.mainList } = options;
    const appStore = useAppStore();
    const state = useAppSelector((root) => read(root, list));
    const found = useRecords<T>(entity, state.ids, joins, records);
    const [isAutoload, setAutoloadFlag] = useState(autoload);
    const loadOptions = useRef<HookLoadOptions>({ relations, background });
    useLayoutEffect(() => {
      loadOptions.current = { relations, background };
    });
    const hasRequested = useRef(false);
    const skipsNextLoad = useRef(false);

    const operations = useMemo(() => {
      const { actions } = slice;
      const current = () => read(appStore.getState(), list);
      const dispatch = (action: { type: string }) => void appStore.dispatch(list === undefined ? action : { ...action, meta: { list } });
      return {
        load: () => load(appStore, list, loadOptions.current),
        updateSearch: (search: string) => dispatch(actions.touchSearch(search)),
        clear: () => dispatch(actions.touchClear()),
        updateFilters: (filters: Filters) => dispatch(actions.touchFilters(filters)),
        updateOrder: (selected: SelectedOrder) => dispatch(actions.touchOrder(orderAfterSelection(current(), selected))),
        updateOrderDir: () => dispatch(actions.touchOrder({ direction: toggleOrderDirection(current().orderDir) })),
        changePage: (page: number) => dispatch(actions.touchPagination({ page })),
        changeRowsPerPage: (perPage: number) => dispatch(actions.touchPagination({ page: 0, perPage })),
        /** Loads more rows. All of them are requested as one page, so that existing rows are refreshed too. */
        loadMore() {
          const { ids, perPage } = current();
          const rowCount = ids.length + slice.getInitialState().perPage;
          // The new number of rows would reload the list after a delay, but the user should not have to wait.
          skipsNextLoad.current = rowCount !== perPage;
          operations.changeRowsPerPage(rowCount);
          return operations.load();
        },
        /** With `isLoaded`, the first request is skipped. */
        setAutoload(flag: boolean, { isLoaded = false } = {}) {
          skipsNextLoad.current = isLoaded;
          setAutoloadFlag(flag);
        },
      };
    }, [appStore, list]);

    const { search, filters, orderBy, orderDir, page, perPage } = state;
    // Besides the order, these properties cause a request when they change. The browser applies the others by itself.
    const unpagedKey = matches ? [] : [filters];
    const queryKey = slice.paged ? [search.trim(), filters, page, perPage] : unpagedKey;
    useEffectOn(() => {
      if (!isAutoload) return void (hasRequested.current = false);
      const isLoaded = skipsNextLoad.current;
      skipsNextLoad.current = false;
      // The page may have changed the query after the request, for example to the filter in its URL.
      if (isLoaded && slice.isRequested(queryOf(appStore, list))) return void (hasRequested.current = true);
      // The first request is not delayed.
      const timer = setTimeout(operations.load, delaysReload && hasRequested.current ? autoloadDelay : 0);
      hasRequested.current = true;
      return () => clearTimeout(timer);
    }, [isAutoload, list, orderBy, orderDir, ...queryKey]);

    useRefresh(isAutoload, state, operations.load);

    const visibleRows = useMemo(() => {
      if (slice.paged || !appliesSearch) return found;
      const matching = matches ? found.filter((record) => matches(record, filters)) : found;
      return search.trim() ? matching.filter((record) => nameMatchesSearch(nameOf(record), search)) : matching;
    }, [found, search, filters, appliesSearch]);

    return { ...state, ...operations, list: visibleRows, hasMore: state.ids.length > 0 && state.ids.length < state.total };
  }
  /** Checks whether there are cached rows to show until the list is reloaded. */
  const hasCachedRows = (store: Store, list = source.mainList) => slice.hasCachedRows(queryOf(store, list));
  return Object.assign(useList, { load, hasCachedRows });
}
