import { useEffect, useMemo, useRef, useState } from "react";
import type { Id, Records } from "#common/api.ts";
import { useChangeEffect } from "../hooks/useChangeEffect.ts";
import { holdsSearched } from "../lib/search.ts";
import type { Joins } from "../records/join.ts";
import { onConnectionBack, onStreamReopened } from "../live/SseClient.ts";
import { useRecords } from "../records/useRecords.ts";
import { firstError } from "../requests/action.ts";
import type { RequestError } from "../requests/errors.ts";
import { toggleOrderDirection, type OrderDirection } from "../requests/query.ts";
import { useAppSelector, useAppStore, type AppDispatch, type RootState } from "../state/hooks.ts";
import type { Filters, listPart, ListState, LoadOptions } from "./listPart.ts";

/** Debounce of reloads after changes of search, order and filters, in milliseconds. */
const autoloadDelay = 400;

type ListSource = {
  part: ReturnType<typeof listPart>;
  /** Returns the state of a list; `list` selects one of several. */
  read: (state: RootState, list?: string) => ListState;
  /** Default list. */
  mainList?: string;
  /** Returns the cached records, if they are stored separately. */
  records?: (state: RootState) => Records;
  entity: string;
  joins: Joins;
  /** Relations to request with the list. */
  relations?: string[];
  /** Whether reloads after changes are debounced. */
  waits: boolean;
  fits?: (record: any, filters: Filters) => boolean;
  /** Notifies the user if loading fails. */
  fail?: (dispatch: AppDispatch, error: RequestError) => void;
};

export type ListHookOptions = {
  relations?: string[];
  /** Loads the list now and after each change of its query. */
  autoload?: boolean;
  /** Whether the hook handles searching. Otherwise, the caller does. */
  filtered?: boolean;
  /** Whether the page's URL refers to something else than the list, so that errors do not replace the page. */
  background?: boolean;
  /** Key of the list, if there are several, such as the columns of a board. */
  list?: string;
};

type Store = { dispatch: AppDispatch; getState: () => RootState };

const nameOf = (record: { id: Id; name?: string | null }) => record.name ?? "";

/** Creates the React hook of a list. */
export function listHook<T extends { id: Id }>(source: ListSource) {
  const { part, read, records, entity, joins, waits, fits, fail } = source;

  function queryOf({ getState }: Store, list?: string): ListState {
    const query = read(getState(), list);
    return fits ? { ...query, filters: {} } : query;
  }
  /** Requests a list for its current state, and notifies the user if that fails. */
  function load(store: Store, list = source.mainList, asked: LoadOptions = { relations: source.relations }) {
    const { dispatch } = store;
    return dispatch(part.load(queryOf(store, list), { ...asked, list }))
      .unwrap()
      .catch((payload) => {
        const error = firstError(payload);
        if (error) fail?.(dispatch, error);
      });
  }

  function useList(options: ListHookOptions = {}) {
    const { relations = source.relations, autoload = false, filtered = true, background, list = source.mainList } = options;
    const appStore = useAppStore();
    const state = useAppSelector((root) => read(root, list));
    const found = useRecords<T>(entity, state.ids, joins, records);
    const [isAutoload, setAutoloadFlag] = useState(autoload);
    const asked = useRef<LoadOptions>({});
    asked.current = { relations, background };
    const isLoaded = useRef(false);
    const skipsNext = useRef(false);

    const operations = useMemo(() => {
      const { actions } = part;
      const current = () => read(appStore.getState(), list);
      const dispatch = (action: { type: string }) => void appStore.dispatch(list === undefined ? action : { ...action, meta: { list } });
      return {
        load: () => load(appStore, list, asked.current),
        updateSearch: (search: string) => dispatch(actions.touchSearch(search)),
        clear: () => dispatch(actions.touchClear()),
        updateFilters: (filters: Filters) => dispatch(actions.touchFilters(filters)),
        /** Selecting another field sorts ascending; selecting the same field reverses the order. */
        updateOrder({ field, direction }: { field: string; direction?: OrderDirection }) {
          const { orderBy, orderDir } = current();
          dispatch(actions.touchOrder({ field, direction: direction ?? (field === orderBy ? toggleOrderDirection(orderDir) : "asc") }));
        },
        updateOrderDir: () => dispatch(actions.touchOrder({ direction: toggleOrderDirection(current().orderDir) })),
        changePage: (page: number) => dispatch(actions.touchPagination({ page })),
        changeRowsPerPage: (perPage: number) => dispatch(actions.touchPagination({ page: 0, perPage })),
        /** Loads more rows. All of them are requested as one page, so that existing rows are refreshed too. */
        loadMore() {
          const { ids, perPage } = current();
          const wanted = ids.length + part.getInitialState().perPage;
          // Unlike a search, this does not have to wait for further changes.
          skipsNext.current = wanted !== perPage;
          operations.changeRowsPerPage(wanted);
          return operations.load();
        },
        /** `isLoaded` means that the list is loaded, and reloads only after the next change. */
        setAutoload(flag: boolean, { isLoaded: isThere = false } = {}) {
          skipsNext.current = isThere;
          setAutoloadFlag(flag);
        },
      };
    }, [appStore, list]);

    const { search, filters, orderBy, orderDir, page, perPage } = state;
    const queried = part.paged ? [search.trim(), filters, page, perPage] : fits ? [] : [filters];
    useChangeEffect(() => {
      if (!isAutoload) return void (isLoaded.current = false);
      if (skipsNext.current) {
        skipsNext.current = false;
        return void (isLoaded.current = true);
      }
      // The first request is not delayed.
      const timer = setTimeout(operations.load, waits && isLoaded.current ? autoloadDelay : 0);
      isLoaded.current = true;
      return () => clearTimeout(timer);
    }, [isAutoload, list, orderBy, orderDir, ...queried]);

    const { lacking } = state;
    const hasRows = state.ids.length > 0;
    useEffect(() => {
      if (!isAutoload || !lacking) return;
      // delayed, since users often delete several records in a row
      const timer = setTimeout(operations.load, hasRows ? autoloadDelay : 0);
      return () => clearTimeout(timer);
    }, [isAutoload, lacking, hasRows, operations]);

    const isMissing = state.status === "error";
    useEffect(() => {
      if (!isAutoload) return;
      const again = () => void operations.load();
      // Rows may have changed while the event stream was disconnected.
      return isMissing ? onConnectionBack(again) : onStreamReopened(again);
    }, [isAutoload, isMissing, operations]);

    const shown = useMemo(() => {
      if (part.paged || !filtered) return found;
      const fitting = fits ? found.filter((record) => fits(record, filters)) : found;
      return search.trim() ? fitting.filter((record) => holdsSearched(nameOf(record), search)) : fitting;
    }, [found, search, filters, filtered]);

    return { ...state, ...operations, list: shown, hasMore: state.ids.length > 0 && state.ids.length < state.total };
  }
  /** Checks whether there are cached rows to show until the list is reloaded. */
  const holds = (store: Store, list = source.mainList) => part.holds(queryOf(store, list));
  return Object.assign(useList, { load, holds });
}
