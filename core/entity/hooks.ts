import { useCallback, useMemo } from "react";
import type { Id } from "#common/api.ts";
import { asksWithAdded } from "../records/additions.ts";
import { dependentsOf } from "../records/dependents.ts";
import { joinRecord } from "../records/join.ts";
import { forgetRecords } from "../records/recordsSlice.ts";
import { useRecord } from "../records/useRecords.ts";
import { noteDeletions } from "../requests/ask.ts";
import { noop } from "../requests/errors.ts";
import { useAppDispatch, useAppSelector, useAppStore } from "../state/hooks.ts";
import type { EntityStore } from "./entityStore.ts";
import type { SliceResponse, Values } from "./itemPart.ts";
import { listHook } from "./listHook.ts";
import { selectHooks } from "./selectHooks.ts";

/** Returns the React hooks of an entity store. */
export function entityHooks<T extends { id: Id }>(store: EntityStore) {
  const { entity, joins, read, relations, waits, fits } = store;
  const useList = listHook<T>({
    part: store.list,
    read: (state) => read(state).list,
    fail: (dispatch, data) => void dispatch(store.item.actions.touchResponse({ type: "error", data })),
    relations: relations.list,
    entity,
    joins,
    waits,
    fits,
  });
  const { touchClear } = store.list.actions;

  /** Returns operations on records, without subscribing to any. */
  function useOperations(named: string[] = relations.item ?? []) {
    const appStore = useAppStore();
    const names = named.join();
    return useMemo(() => {
      const asks = asksWithAdded(entity, names ? names.split(",") : []);
      const { dispatch, getState } = appStore;
      const { requests, actions } = store.item;
      const create = (values: Values) => dispatch(requests.create({ values, relations: asks })).unwrap();
      const update = (id: Id, values: Values, over?: string) => dispatch(requests.update({ id, values, over, relations: asks })).unwrap();
      const isGone = (id: Id) => id in read(getState()).item.gone;
      const operations = {
        /** `background` means that the address does not refer to this record. */
        load: (id: Id, { background = true } = {}) =>
          dispatch(requests.item({ id, background, relations: asks }))
            .unwrap()
            .catch(noop),
        create: (values: Values) => create(values).catch(noop),
        async update(id: Id, values: Values) {
          const reply = await update(id, values).catch(noop);
          // after an error or a lost response, the record may be out of date
          if (!reply && !isGone(id)) void operations.load(id);
          return reply;
        },
        /** For forms, which show errors at their fields: rejects with the service's error, also if the record has changed since `over`. */
        save: (values: Values, id?: Id, over?: string) => (id ? update(id, values, over) : create(values)),
        /** Resolves with undefined if the record was not deleted. It is then reloaded, since it may be out of date. */
        async remove(id: Id) {
          const removed = await dispatch(requests.remove({ id })).unwrap().catch(noop);
          // the response to this request or the previous one may have been lost
          if (!removed && !isGone(id)) await operations.load(id);
          if (!removed && !isGone(id)) return undefined;
          const own = removed ? [] : [{ kind: entity, ids: [id] }];
          for (const gone of [...dependentsOf(getState().records, entity, id), ...own]) {
            noteDeletions(gone.ids);
            dispatch(forgetRecords(gone));
          }
          return removed ?? { id };
        },
        /** Returns the current state of a record, without subscribing to it. */
        get: (id: Id | null | undefined) => joinRecord(getState().records, entity, id, joins) as T | undefined,
        /** Sets the id of the displayed record. */
        setId: (id: Id | null) => void dispatch(actions.touchItemId(id)),
      };
      return operations;
    }, [appStore, names]);
  }

  /** Returns a record, the status of its last request, whether it is missing or incomplete, and a function to reload it. */
  function useItemById(id: Id | null | undefined) {
    const item = useRecord<T>(entity, id, joins) ?? null;
    // Subscribes only to the status of this record.
    const status = useAppSelector((root) => (id ? read(root).item.status[id] : undefined)) ?? "unset";
    const isGone = useAppSelector((root) => !!id && id in read(root).item.gone);
    const hasFailed = useAppSelector((root) => !!id && id in read(root).item.failed);
    const { load: loadOne } = useOperations();
    const load = useCallback(async (options?: { background: boolean }) => (id ? loadOne(id, options) : undefined), [id, loadOne]);
    return { id, item, status, isGone, hasFailed, load };
  }

  return {
    useList,
    ...selectHooks<T>({
      ...store,
      part: store.select,
      read: (state) => read(state).select,
      // Dialogs search complete lists themselves, so only the page's search has to be cleared.
      endSearch: store.select.paged ? undefined : touchClear,
    }),

    useItemById,
    /** Returns the displayed record, or the new one that is being edited. */
    useItem: () => useItemById(useAppSelector((root) => read(root).item.id)),
    useOperations,

    useResponse() {
      const dispatch = useAppDispatch();
      const response = useAppSelector((root) => read(root).item.response) as SliceResponse | null;
      return { response, clear: () => void dispatch(store.item.actions.clearResponses()) };
    },
  };
}
