import { useMemo, useRef } from "react";
import type { Id } from "#common/api.ts";
import { useRecord, useRecordLookup } from "../records/useRecords.ts";
import { noop } from "../requests/errors.ts";
import { useAppDispatch, useAppSelector, useAppStore } from "../state/hooks.ts";
import type { EntityStore } from "./entityStore.ts";
import { NEW_ITEM_KEY, type FormMode, type SliceResponse, type Values } from "./itemPart.ts";
import { listHook } from "./listHook.ts";
import { selectHooks } from "./selectHooks.ts";

/** The hooks through which screens use a store. */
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

  return {
    useList,
    ...selectHooks<T>({
      ...store,
      part: store.select,
      read: (state) => read(state).select,
      // a whole list is searched in the dialog; what ends with it is the search of its page
      endSearch: store.select.paged ? undefined : touchClear,
    }),

    /** The record on screen, or any other by id. A page that knows its own record names it, and is drawn only once for it. */
    useItem(asks: string[] = relations.item ?? [], own?: Id) {
      const appStore = useAppStore();
      const formMode = useAppSelector((root) => (own ? "unset" : read(root).item.formMode));
      const shown = useAppSelector((root) => own ?? read(root).item.id);
      const id = formMode === "create" || formMode === "copy" ? NEW_ITEM_KEY : shown;
      // how other records fare is nothing to draw here
      const status = useAppSelector((root) => (id ? read(root).item.status[id] : undefined)) ?? "unset";
      const item = useRecord<T>(entity, id, joins) ?? null;
      const get = useRecordLookup<T>(entity, joins);
      const asked = useRef(asks);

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
