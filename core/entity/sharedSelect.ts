import type { Id } from "#common/api.ts";
import { firstError, requestAction } from "../requests/action.ts";
import { below, get } from "../requests/ask.ts";
import { hasStatus, noop } from "../requests/errors.ts";
import { toggleOrderDirection, type OrderDirection } from "../requests/query.ts";
import type { AppDispatch, RootState } from "../state/hooks.ts";
import type { Filters, listPart, ListState } from "./listPart.ts";

/** What a picker asks of the list besides its search and order. */
export type SelectQuery = { relations?: string[]; filters: Filters };

export type SelectSource = {
  /** Names the actions. */
  name: string;
  path: string;
  part: ReturnType<typeof listPart>;
  read: (state: RootState) => ListState;
  /** What ends a search, where that is not the picker's own. */
  endSearch?: () => { type: string };
};

/**
 * All pickers of a kind share one list and one running request: the list goes with the last of them, and it is only ever
 * changed for the one that is open.
 */
export function sharedSelect({ read, path, name, part, endSearch }: SelectSource) {
  const { actions } = part;
  let pickers = 0;
  /** What the list in the store answers, or will once its request is through. */
  let asked = "";

  const lookup = requestAction(`${name}/lookup`, (id: Id, signal) => get(below(path, id), { signal }));
  const lookups = new Map<Id, Promise<boolean>>();

  /** The list in the hands of one picker. */
  return ({ dispatch, getState }: { dispatch: AppDispatch; getState: () => RootState }, query: () => SelectQuery) => {
    const current = () => read(getState());
    const describe = ({ search, filters, page, perPage, orderBy, orderDir } = current()) =>
      JSON.stringify([query().relations, filters, orderBy, orderDir, part.paged && [search, page, perPage]]);

    function load() {
      // whatever else narrows the list, a picker offers only what it is for
      dispatch(actions.touchFilters({ ...current().filters, ...query().filters }));
      asked = describe();
      return dispatch(part.load(current(), { relations: query().relations, background: true }))
        .unwrap()
        .catch(noop);
    }
    /** Loads unless the list is there or on its way. */
    function ensure() {
      if (asked !== describe() || !hasStatus(current().status, ["loading", "success"])) void load();
    }
    return {
      load,
      status: () => current().status,
      /** Before anybody chooses: the list of another picker is left as it is. */
      prepare() {
        if (asked && current().status !== "error") return;
        dispatch(actions.touchFilters(query().filters));
        ensure();
      },
      /** Makes the list that of this picker, as it is by now: somebody may have added what is to be chosen. */
      take() {
        dispatch(actions.touchFilters(query().filters));
        dispatch(actions.touchPagination({ page: 0 }));
        if (asked !== describe() || current().status !== "loading") void load();
      },
      join() {
        pickers++;
        return () => {
          pickers--;
          // the next page may bring its own pickers in the same moment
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
      /** Another field starts ascending; the same one turns round. */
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
      /** Whether a record is there now, or there is none to be had; false when the service could not be asked. */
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
