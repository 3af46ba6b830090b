import type { Id } from "#common/api.ts";
import { firstError, requestAction } from "../requests/action.ts";
import { below, get } from "../requests/ask.ts";
import { hasStatus, noop } from "../requests/errors.ts";
import { toggleOrderDirection, type OrderDirection } from "../requests/query.ts";
import type { AppDispatch, RootState } from "../state/hooks.ts";
import type { Filters, listPart, ListState } from "./listPart.ts";

/** Relations and filters of a picker's list. */
export type SelectQuery = { relations?: string[]; filters: Filters };

export type SelectSource = {
  /** Prefix of the action types. */
  name: string;
  path: string;
  part: ReturnType<typeof listPart>;
  read: (state: RootState) => ListState;
  /** Action that clears the search, if it differs from the picker's own. */
  endSearch?: () => { type: string };
};

/** Manages the list that all pickers of a kind share. It is removed with the last picker, and changes only for the open one. */
export function sharedSelect({ read, path, name, part, endSearch }: SelectSource) {
  const { actions } = part;
  let pickers = 0;
  /** Query that the stored list matches, or will match once its request completes. */
  let asked = "";

  const lookup = requestAction(`${name}/lookup`, (id: Id, signal) => get(below(path, id), { signal }));
  const lookups = new Map<Id, Promise<boolean>>();

  /** Returns the operations of one picker. */
  return ({ dispatch, getState }: { dispatch: AppDispatch; getState: () => RootState }, query: () => SelectQuery) => {
    const current = () => read(getState());
    const describe = ({ search, filters, page, perPage, orderBy, orderDir } = current()) =>
      JSON.stringify([query().relations, filters, orderBy, orderDir, part.paged && [search, page, perPage]]);

    function load() {
      // Pickers always apply their own filters.
      dispatch(actions.touchFilters({ ...current().filters, ...query().filters }));
      asked = describe();
      return dispatch(part.load(current(), { relations: query().relations, background: true }))
        .unwrap()
        .catch(noop);
    }
    /** Loads the list unless it is loaded or loading. */
    function ensure() {
      if (asked !== describe() || !hasStatus(current().status, ["loading", "success"])) void load();
    }
    return {
      load,
      status: () => current().status,
      /** Loads the list ahead, unless another picker uses it. */
      prepare() {
        if (asked && current().status !== "error") return;
        dispatch(actions.touchFilters(query().filters));
        ensure();
      },
      /** Reloads the list for this picker, since records may have been added. */
      take() {
        dispatch(actions.touchFilters(query().filters));
        dispatch(actions.touchPagination({ page: 0 }));
        if (asked !== describe() || current().status !== "loading") void load();
      },
      join() {
        pickers++;
        return () => {
          pickers--;
          // The next page may mount its own pickers in the same tick.
          queueMicrotask(() => {
            if (pickers) return;
            asked = "";
            dispatch(actions.touchClear());
          });
        };
      },
      clear() {
        if (endSearch) dispatch(endSearch());
        else if (current().search) dispatch(actions.touchClear());
      },
      search(text: string) {
        dispatch(actions.touchSearch(text));
        ensure();
      },
      updateFilters(next: Filters) {
        dispatch(actions.touchFilters(next));
        ensure();
      },
      /** Selecting another field sorts ascending; selecting the same field reverses the order. */
      updateOrder({ field, direction }: { field: string; direction?: OrderDirection }) {
        const { orderBy, orderDir } = current();
        dispatch(actions.touchOrder({ field, direction: direction ?? (field === orderBy ? toggleOrderDirection(orderDir) : "asc") }));
        ensure();
      },
      changePage(page: number) {
        dispatch(actions.touchPagination({ page }));
        ensure();
      },
      changeRowsPerPage(perPage: number) {
        dispatch(actions.touchPagination({ page: 0, perPage }));
        ensure();
      },
      /** Resolves to true if the record was loaded or does not exist, and to false if the request failed. */
      find(id: Id) {
        const running = lookups.get(id);
        if (running) return running;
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
