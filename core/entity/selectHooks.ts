import { useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { ApiEnvelope, Id } from "#common/api.ts";
import { useRecords } from "../records/useRecords.ts";
import { firstError, requestAction, unpack } from "../requests/action.ts";
import { hasStatus, noop } from "../requests/errors.ts";
import { httpClient } from "../requests/http.ts";
import { toggleOrderDirection, type OrderDirection } from "../requests/query.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import type { EntityStore } from "./entityStore.ts";
import type { Filters } from "./listPart.ts";

/** A search text settles for this long before the service is asked. */
const searchDelay = 500;

export type SelectOptions = {
  relations?: string[];
  /** What narrows the list while it is shown here; the store's own filters unless given. */
  filters?: Filters;
  /** Load at once, and not only when somebody comes to choose. */
  autoload?: boolean;
};

/**
 * The hooks of pickers. All pickers of a kind share one list and one running request: the list goes with the last of
 * them, and it is only ever changed for the one that is open.
 */
export function selectHooks<T extends { id: Id }>(store: EntityStore) {
  const { entity, joins, read, path, name, select: part } = store;
  const { actions } = part;
  let pickers = 0;
  /** What the list in the store answers, or will once its request is through. */
  let asked = "";

  const lookup = requestAction(`${name}/lookup`, async (id: Id, signal) =>
    unpack((await httpClient.get<ApiEnvelope<Id>>(`${path}/${encodeURIComponent(id)}`, { signal, background: true })).data),
  );
  const lookups = new Map<Id, Promise<boolean>>();

  function useOperations({ relations, filters = part.getInitialState().filters }: SelectOptions) {
    const appStore = useAppStore();
    const latest = useRef({ relations, filters });
    latest.current = { relations, filters };

    return useMemo(() => {
      const { dispatch, getState } = appStore;
      const current = () => read(getState()).select;
      const describe = ({ search, filters, page, perPage, orderBy, orderDir } = current()) =>
        JSON.stringify([latest.current.relations, orderBy, orderDir, part.paged && [search, filters, page, perPage]]);

      function load() {
        asked = describe();
        return dispatch(part.load(current(), { relations: latest.current.relations, background: true }))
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
          dispatch(actions.touchFilters(latest.current.filters));
          ensure();
        },
        /** Makes the list that of this picker. */
        take() {
          dispatch(actions.touchFilters(latest.current.filters));
          if (asked !== describe()) dispatch(actions.touchPagination({ page: 0 }));
          ensure();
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
        /** Ends a search. A whole list is searched in the dialog; what ends with it is the search of its page. */
        clear() {
          if (!part.paged) dispatch(store.list.actions.touchClear());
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
    }, [appStore]);
  }

  return {
    /** The list that pickers choose from, for the place where it is shown. */
    useSelect(options: SelectOptions = {}) {
      const state = useAppSelector((root) => read(root).select);
      const list = useRecords<T>(entity, state.ids, joins);
      const { join, take, search, clear, load, updateFilters, updateOrder, changePage, changeRowsPerPage } = useOperations(options);
      const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

      // before the first frame, which then shows a list that loads and not an empty one
      useLayoutEffect(() => {
        const leave = join();
        if (options.autoload) take();
        return () => {
          clearTimeout(timer.current);
          leave();
        };
      }, []);

      return {
        ...state,
        load,
        updateFilters,
        updateOrder,
        changePage,
        changeRowsPerPage,
        list,
        /** The service searches, sorts and pages the list; otherwise it is there as a whole. */
        isPaged: part.paged,
        hasMore: part.paged && state.ids.length < state.total,
        updateSearch(text: string) {
          clearTimeout(timer.current);
          timer.current = setTimeout(search, text ? searchDelay : 0, text);
        },
        clear() {
          clearTimeout(timer.current);
          clear();
        },
      };
    },

    /**
     * The chosen records, for a picker that is closed. They may be on no page that was loaded: what the list does not
     * bring is asked for one by one, and only once for all pickers that miss it.
     */
    useChosen(ids: Id[], options: SelectOptions = {}) {
      const records = useRecords<T>(entity, ids, joins);
      const { join, prepare, find, load, status: statusNow } = useOperations(options);
      const known = new Set(records.map(({ id }) => id));
      const missing = ids.filter((id) => !known.has(id));
      const wanted = missing.join();
      const bringsAll = !!options.autoload && !part.paged;
      const status = useAppSelector((root) => (bringsAll && wanted ? read(root).select.status : "success"));
      const [answer, setAnswer] = useState<{ to: string; isWhole: boolean }>();

      useEffect(() => {
        const leave = join();
        if (options.autoload) prepare();
        return leave;
      }, []);

      const isAnswered = answer?.to === wanted;
      useEffect(() => {
        // the list may have been asked for a moment ago, by the effect above
        if (!wanted || isAnswered || status !== "success" || (bringsAll && statusNow() !== "success")) return;
        let isCurrent = true;
        void Promise.all(missing.map(find)).then((found) => isCurrent && setAnswer({ to: wanted, isWhole: !found.includes(false) }));
        return () => void (isCurrent = false);
      }, [wanted, isAnswered, status]);

      const hasFailed = status === "error" || (isAnswered && !answer.isWhole);
      return {
        records,
        /** How it stands with those that are not there. A record that exists no more is nothing to wait for. */
        status: !wanted ? "success" : hasFailed ? "error" : isAnswered ? "success" : "loading",
        reload: () => (status === "error" ? void load() : setAnswer(undefined)),
      } as const;
    },
  };
}
