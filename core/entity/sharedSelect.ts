import type { Id } from "#common/api.ts";
import { firstError, requestAction } from "../requests/action.ts";
import { toPath, get } from "../requests/requests.ts";
import { hasStatus, noop } from "../requests/errors.ts";
import type { AppDispatch, RootState } from "../state/hooks.ts";
import { orderAfterSelection, type Filters, type createListSlice, type ListState, type SelectedOrder } from "./listSlice.ts";

/** Relations and filters of a picker's list. */
export type SelectQuery = { relations?: string[]; filters: Filters };

export type SelectSource = {
  /** Prefix of the action types. */
  name: string;
  path: string;
  slice: ReturnType<typeof createListSlice>;
  read: (state: RootState) => ListState;
  /** Relations requested with the list, unless a picker names others, and with single records. */
  relations?: { select?: string[] };
  /** Replaces the action that clears the search of the picker's list. */
  clearSearch?: () => { type: string };
};

/** Manages the list that all pickers of a kind share. Only the open picker changes it. Once all have unmounted, the next one reloads it. */
export function sharedSelect({ read, path, name, slice, relations, clearSearch }: SelectSource) {
  const { actions } = slice;
  let pickerCount = 0;
  /** Query that the stored list matches, or will match once its request completes. */
  let loadedQuery = "";

  const lookup = requestAction(`${name}/lookup`, (id: Id, signal) =>
    get(toPath(path, id), { params: { relations: relations?.select }, signal }),
  );
  const lookups = new Map<Id, Promise<boolean>>();

  /** Returns the operations of one picker. */
  return ({ dispatch, getState }: { dispatch: AppDispatch; getState: () => RootState }, query: () => SelectQuery) => {
    const current = () => read(getState());
    const serializeQuery = ({ search, filters, page, perPage, orderBy, orderDir } = current()) =>
      JSON.stringify([query().relations, filters, orderBy, orderDir, slice.paged && [search, page, perPage]]);

    function load() {
      // Pickers always apply their own filters.
      dispatch(actions.touchFilters({ ...current().filters, ...query().filters }));
      loadedQuery = serializeQuery();
      return dispatch(slice.load(current(), { relations: query().relations, background: true }))
        .unwrap()
        .catch(noop);
    }
    const matchesQuery = () => loadedQuery === serializeQuery();
    function loadIfNeeded() {
      const isLoadedOrLoading = matchesQuery() && hasStatus(current().status, ["loading", "success"]);
      if (!isLoadedOrLoading) void load();
    }
    return {
      load,
      status: () => current().status,
      /** Loads the list ahead, unless another picker uses it. */
      prefetch() {
        if (loadedQuery && current().status !== "error") return;
        dispatch(actions.touchFilters(query().filters));
        loadIfNeeded();
      },
      /** Reloads the list for this picker, since records may have been added. */
      refresh() {
        dispatch(actions.touchFilters(query().filters));
        dispatch(actions.touchPagination({ page: 0 }));
        const isLoading = matchesQuery() && current().status === "loading";
        if (!isLoading) void load();
      },
      register() {
        pickerCount++;
        return () => {
          pickerCount--;
          // The next page may mount its own pickers in the same tick.
          queueMicrotask(() => {
            if (pickerCount) return;
            loadedQuery = "";
            dispatch(actions.touchClear());
          });
        };
      },
      clear() {
        if (clearSearch) dispatch(clearSearch());
        else if (current().search) dispatch(actions.touchClear());
      },
      search(text: string) {
        dispatch(actions.touchSearch(text));
        loadIfNeeded();
      },
      updateFilters(next: Filters) {
        dispatch(actions.touchFilters(next));
        loadIfNeeded();
      },
      updateOrder(selected: SelectedOrder) {
        dispatch(actions.touchOrder(orderAfterSelection(current(), selected)));
        loadIfNeeded();
      },
      changePage(page: number) {
        dispatch(actions.touchPagination({ page }));
        loadIfNeeded();
      },
      changeRowsPerPage(perPage: number) {
        dispatch(actions.touchPagination({ page: 0, perPage }));
        loadIfNeeded();
      },
      /** Resolves to true if the record was loaded or does not exist, and to false if the request failed. */
      requestRecord(id: Id) {
        const pending = lookups.get(id);
        if (pending) return pending;
        const promise = dispatch(lookup(id))
          .unwrap()
          .then(
            () => true,
            (payload) => [403, 404].includes(firstError(payload)?.code ?? 0),
          )
          .finally(() => lookups.delete(id));
        lookups.set(id, promise);
        return promise;
      },
    };
  };
}
