import { useCallback, useMemo } from "react";
import type { Id } from "#common/api.ts";
import { allRequestRelations } from "../records/additions.ts";
import { dependentsOf } from "../records/dependents.ts";
import { joinRecord } from "../records/join.ts";
import { forgetRecords } from "../records/recordsSlice.ts";
import { useRecord } from "../records/useRecords.ts";
import { registerDeletions } from "../requests/requests.ts";
import { noop } from "../requests/errors.ts";
import { useAppDispatch, useAppSelector, useAppStore } from "../state/hooks.ts";
import type { EntityStore } from "./entityStore.ts";
import type { SliceResponse, Values } from "./itemSlice.ts";
import { listHook } from "./listHook.ts";
import { selectHooks } from "./selectHooks.ts";

/** Returns the React hooks of an entity store. */
export function entityHooks<T extends { id: Id }>(store: EntityStore) {
  const { entity, joins, read, relations, delaysReload, matches } = store;
  const useList = listHook<T>({
    slice: store.list,
    read: (state) => read(state).list,
    onError: (dispatch, data) => void dispatch(store.item.actions.touchResponse({ type: "error", data })),
    relations: relations.list,
    entity,
    joins,
    delaysReload,
    matches,
  });
  const { touchClear } = store.list.actions;

  /** Returns operations on records, without subscribing to any. */
  function useOperations(relationNames: string[] = relations.item ?? []) {
    const appStore = useAppStore();
    // A string, because the caller may create the array again on each render.
    const joinedNames = relationNames.join();
    return useMemo(() => {
      const requestRelations = allRequestRelations(entity, joinedNames ? joinedNames.split(",") : []);
      const { dispatch, getState } = appStore;
      const { requests, actions } = store.item;
      const create = (values: Values) => dispatch(requests.create({ values, relations: requestRelations })).unwrap();
      const update = (id: Id, values: Values, baseVersion?: string) =>
        dispatch(requests.update({ id, values, baseVersion, relations: requestRelations })).unwrap();
      const isDeleted = (id: Id) => id in read(getState()).item.deletedIds;
      const operations = {
        /** Only the page of the record itself disables `background`, so that an error replaces the page. */
        load: (id: Id, { background = true } = {}) =>
          dispatch(requests.item({ id, background, relations: requestRelations }))
            .unwrap()
            .catch(noop),
        create: (values: Values) => create(values).catch(noop),
        async update(id: Id, values: Values) {
          const response = await update(id, values).catch(noop);
          // After an error or a lost response, the record may be out of date.
          if (!response && !isDeleted(id)) void operations.load(id);
          // The user has lost access to the record by this change.
          if (response && !response.entities[entity]?.[id]) dispatch(forgetRecords({ kind: entity, ids: [id] }));
          return response;
        },
        /** For forms, which show errors at their fields. Rejects on errors, also if the record has changed since `baseVersion`. */
        save: (values: Values, id?: Id, baseVersion?: string) => (id ? update(id, values, baseVersion) : create(values)),
        /** Resolves with undefined if the record was not deleted. It is then reloaded, since it may be out of date. */
        async remove(id: Id) {
          const removed = await dispatch(requests.remove({ id })).unwrap().catch(noop);
          // The response to this request or the previous one may have been lost.
          if (!removed && !isDeleted(id)) await operations.load(id);
          if (!removed && !isDeleted(id)) return undefined;
          const deletions = dependentsOf(getState().records, entity, id);
          // A successful request has already removed the record itself from the lists.
          if (!removed) deletions.push({ kind: entity, ids: [id] });
          for (const deleted of deletions) {
            registerDeletions(deleted.ids);
            dispatch(forgetRecords(deleted));
          }
          return removed ?? { id };
        },
        /** Returns the current state of a record, without subscribing to it. */
        get: (id: Id | null | undefined) => joinRecord(getState().records, entity, id, joins) as T | undefined,
        /** Sets the id of the displayed record. */
        setId: (id: Id | null) => void dispatch(actions.touchItemId(id)),
      };
      return operations;
    }, [appStore, joinedNames]);
  }

  /**
   * Returns a record, the status of its last request, and a function to reload it. After a failed request (`hasFailed`), the record may be
   * incomplete.
   */
  function useItemById(id: Id | null | undefined) {
    const item = useRecord<T>(entity, id, joins) ?? null;
    // Subscribes only to the status of this record.
    const status = useAppSelector((root) => (id ? read(root).item.status[id] : undefined)) ?? "unset";
    const isDeleted = useAppSelector((root) => !!id && id in read(root).item.deletedIds);
    const hasFailed = useAppSelector((root) => !!id && id in read(root).item.failed);
    const { load: loadOne } = useOperations();
    const load = useCallback(async (options?: { background: boolean }) => (id ? loadOne(id, options) : undefined), [id, loadOne]);
    return { id, item, status, isDeleted, hasFailed, load };
  }

  return {
    useList,
    ...selectHooks<T>({
      ...store,
      slice: store.select,
      read: (state) => read(state).select,
      // The dialog of a picker searches a complete list by itself, so the picker's list has no search to clear. Instead, that of the
      // section's list is cleared.
      clearSearch: store.select.paged ? undefined : touchClear,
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
