import { useEffect, useMemo, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { useRecord, useRecordLookup, useRecords } from "../records/useRecords.ts";
import { noop } from "../requests/errors.ts";
import { toggleOrderDirection, type OrderDirection } from "../requests/query.ts";
import { useAppDispatch, useAppSelector, useAppStore } from "../state/hooks.ts";
import type { EntityStore } from "./entityStore.ts";
import { NEW_ITEM_KEY, type FormMode, type SliceResponse, type Values } from "./itemPart.ts";
import type { Filters } from "./listPart.ts";
import { selectHooks } from "./selectHooks.ts";

/** Changes of search, order and filters gather for this long before a list loads again. */
const autoloadDelay = 400;

export type ListHookOptions = {
  relations?: string[];
  /** Load now and whenever what is asked for changes. */
  autoload?: boolean;
  /** Without it, searching is left to the caller. */
  filtered?: boolean;
  /** The list is not what the address names: a refusal leaves the page alone. */
  background?: boolean;
};

/** The hooks through which screens use a store. */
export function entityHooks<T extends { id: Id; name?: string | null }>(store: EntityStore) {
  const { entity, joins, read, fits } = store;

  /** The list that the section's page shows. */
  function useList({ relations = store.relations.list, autoload = false, filtered = true, background }: ListHookOptions = {}) {
    const part = store.list;
    const appStore = useAppStore();
    const state = useAppSelector((root) => read(root).list);
    const found = useRecords<T>(entity, state.ids, joins);
    const [isAutoload, setAutoloadFlag] = useState(autoload);
    const asked = useRef({ relations, background });
    const isLoaded = useRef(false);
    const skipsNext = useRef(false);

    const operations = useMemo(() => {
      const { dispatch, getState } = appStore;
      const { actions } = part;
      const current = () => read(getState()).list;
      return {
        load: () =>
          dispatch(part.load(fits ? { ...current(), filters: {} } : current(), asked.current))
            .unwrap()
            .catch(noop),
        updateSearch: (search: string) => void dispatch(actions.touchSearch(search)),
        clear: () => void dispatch(actions.touchClear()),
        updateFilters: (filters: Filters) => void dispatch(actions.touchFilters(filters)),
        /** Another field starts ascending; the same one turns round. */
        updateOrder({ field, direction }: { field: string; direction?: OrderDirection }) {
          const { orderBy, orderDir } = current();
          dispatch(actions.touchOrder({ field, direction: direction ?? (field === orderBy ? toggleOrderDirection(orderDir) : "asc") }));
        },
        updateOrderDir: () => void dispatch(actions.touchOrder({ direction: toggleOrderDirection(current().orderDir) })),
        changePage: (page: number) => void dispatch(actions.touchPagination({ page })),
        changeRowsPerPage: (perPage: number) => void dispatch(actions.touchPagination({ page: 0, perPage })),
        setRelationsState: (next: string[]) => void (asked.current = { ...asked.current, relations: next }),
        /** `isLoaded` tells that the list stands already: it is loaded from the next change on. */
        setAutoload(flag: boolean, { isLoaded: isThere = false } = {}) {
          skipsNext.current = isThere;
          setAutoloadFlag(flag);
        },
      };
    }, [appStore]);

    const { search, filters, orderBy, orderDir, page, perPage } = state;
    const queried = part.paged ? [search, filters, page, perPage] : fits ? [] : [filters];
    useEffect(() => {
      if (!isAutoload) return void (isLoaded.current = false);
      if (skipsNext.current) {
        skipsNext.current = false;
        return void (isLoaded.current = true);
      }
      // the first load never waits
      const timer = setTimeout(operations.load, store.waits && isLoaded.current ? autoloadDelay : 0);
      isLoaded.current = true;
      return () => clearTimeout(timer);
    }, [isAutoload, orderBy, orderDir, ...queried]);

    const list = useMemo(() => {
      if (part.paged || !filtered) return found;
      const wanted = search.toLocaleLowerCase();
      const fitting = fits ? found.filter((record) => fits(record, filters)) : found;
      return wanted ? fitting.filter(({ name }) => name?.toLocaleLowerCase().includes(wanted)) : fitting;
    }, [found, search, filters, filtered]);

    return { ...state, ...operations, list };
  }

  return {
    useList,
    ...selectHooks<T>(store),

    /** The record on screen, or any other by id. */
    useItem(relations: string[] = store.relations.item ?? []) {
      const appStore = useAppStore();
      const formMode = useAppSelector((root) => read(root).item.formMode);
      const shown = useAppSelector((root) => read(root).item.id);
      const id = formMode === "create" || formMode === "copy" ? NEW_ITEM_KEY : shown;
      // how other records fare is nothing to draw here
      const status = useAppSelector((root) => (id ? read(root).item.status[id] : undefined)) ?? "unset";
      const item = useRecord<T>(entity, id, joins) ?? null;
      const get = useRecordLookup<T>(entity, joins);
      const asked = useRef(relations);

      const operations = useMemo(() => {
        const { dispatch } = appStore;
        const { requests, actions } = store.item;
        const params = () => ({ relations: asked.current });
        return {
          /** `background` tells that the address does not name this record. */
          load: (key: Id, { background = true } = {}) =>
            dispatch(requests.item({ id: key, background, ...params() }))
              .unwrap()
              .catch(noop),
          create: (values: Values) =>
            dispatch(requests.create({ values, ...params() }))
              .unwrap()
              .catch(noop),
          update: (key: Id, values: Values) =>
            dispatch(requests.update({ id: key, values, ...params() }))
              .unwrap()
              .catch(noop),
          remove: (key: Id) =>
            dispatch(requests.remove({ id: key }))
              .unwrap()
              .catch(noop),
          setId: (key: Id | null) => void dispatch(actions.touchItemId(key)),
          setFormMode: (mode: FormMode) => void dispatch(actions.touchFormMode(mode)),
          setRelationsState: (next: string[]) => void (asked.current = next),
        };
      }, [appStore]);

      return { id, item, status, formMode, get, ...operations };
    },

    useResponse() {
      const dispatch = useAppDispatch();
      const response = useAppSelector((root) => read(root).item.response) as SliceResponse | null;
      return { response, clear: () => void dispatch(store.item.actions.clearResponses()) };
    },
  };
}
