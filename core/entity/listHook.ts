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

/** Changes of search, order and filters gather for this long before a list loads again. */
const autoloadDelay = 400;

type ListSource = {
  part: ReturnType<typeof listPart>;
  /** `list` names one of several that the part keeps. */
  read: (state: RootState, list?: string) => ListState;
  /** The one that is meant where none is named. */
  mainList?: string;
  /** Where its records lie, if not among all others. */
  records?: (state: RootState) => Records;
  entity: string;
  joins: Joins;
  /** What comes along with its records, as requests name it. */
  relations?: string[];
  /** Changes gather for a moment before the list loads again. */
  waits: boolean;
  fits?: (record: any, filters: Filters) => boolean;
  /** Tells the user why the list could not be loaded. */
  fail?: (dispatch: AppDispatch, error: RequestError) => void;
};

export type ListHookOptions = {
  relations?: string[];
  /** Load now and whenever what is asked for changes. */
  autoload?: boolean;
  /** Without it, searching is left to the caller. */
  filtered?: boolean;
  /** The list is not what the address names: a refusal leaves the page alone. */
  background?: boolean;
  /** Which one, where a part keeps several: the column of a board, the person whose events these are. */
  list?: string;
};

type Store = { dispatch: AppDispatch; getState: () => RootState };

const nameOf = (record: { id: Id; name?: string | null }) => record.name ?? "";

/** The hook through which screens use a list. */
export function listHook<T extends { id: Id }>(source: ListSource) {
  const { part, read, records, entity, joins, waits, fits, fail } = source;

  function queryOf({ getState }: Store, list?: string): ListState {
    const query = read(getState(), list);
    return fits ? { ...query, filters: {} } : query;
  }
  /** Asks for a list as its state says; the user is told when it cannot be had. */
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
        /** Another field starts ascending; the same one turns round. */
        updateOrder({ field, direction }: { field: string; direction?: OrderDirection }) {
          const { orderBy, orderDir } = current();
          dispatch(actions.touchOrder({ field, direction: direction ?? (field === orderBy ? toggleOrderDirection(orderDir) : "asc") }));
        },
        updateOrderDir: () => dispatch(actions.touchOrder({ direction: toggleOrderDirection(current().orderDir) })),
        changePage: (page: number) => dispatch(actions.touchPagination({ page })),
        changeRowsPerPage: (perPage: number) => dispatch(actions.touchPagination({ page: 0, perPage })),
        /** Lets the list grow. All that shows is loaded as one page, so that a reload brings news of all of it. */
        loadMore() {
          const { ids, perPage } = current();
          const wanted = ids.length + part.getInitialState().perPage;
          // it need not wait for further changes, as a search does
          skipsNext.current = wanted !== perPage;
          operations.changeRowsPerPage(wanted);
          return operations.load();
        },
        /** `isLoaded` tells that the list stands already: it is loaded from the next change on. */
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
      // the first load never waits
      const timer = setTimeout(operations.load, waits && isLoaded.current ? autoloadDelay : 0);
      isLoaded.current = true;
      return () => clearTimeout(timer);
    }, [isAutoload, list, orderBy, orderDir, ...queried]);

    const { lacking } = state;
    const hasRows = state.ids.length > 0;
    useEffect(() => {
      if (!isAutoload || !lacking) return;
      // whoever deletes one record often deletes the next
      const timer = setTimeout(operations.load, hasRows ? autoloadDelay : 0);
      return () => clearTimeout(timer);
    }, [isAutoload, lacking, hasRows, operations]);

    const isMissing = state.status === "error";
    useEffect(() => {
      if (!isAutoload) return;
      const again = () => void operations.load();
      // while there was no stream, others may have changed any row
      return isMissing ? onConnectionBack(again) : onStreamReopened(again);
    }, [isAutoload, isMissing, operations]);

    const shown = useMemo(() => {
      if (part.paged || !filtered) return found;
      const fitting = fits ? found.filter((record) => fits(record, filters)) : found;
      return search.trim() ? fitting.filter((record) => holdsSearched(nameOf(record), search)) : fitting;
    }, [found, search, filters, filtered]);

    return { ...state, ...operations, list: shown, hasMore: state.ids.length > 0 && state.ids.length < state.total };
  }
  /** Whether there is something to show until a list has been loaded again. */
  const holds = (store: Store, list = source.mainList) => part.holds(queryOf(store, list));
  return Object.assign(useList, { load, holds });
}
