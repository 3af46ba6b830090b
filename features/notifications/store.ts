/*
 * Keeps the unread count and the last request error in a slice, and offers hooks to read and
 * change them. Each operation dispatches a request action; its fulfilled case adjusts the count,
 * and its rejected case stores the first error. The marking actions also return records with a
 * read time, for the cached notifications. Clearing the store resets isCounted, which makes the
 * badge count again.
 */
import { createSlice } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { SliceResponse } from "#core/entity/itemSlice.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { get, patch } from "#core/requests/requests.ts";
import { noop } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";

type NotificationsState = { isCounted: boolean; unread: number; response: SliceResponse | null };

const path = "notifications";
/** Returns notifications with the current time as `readAt`, to merge into the cached records. */
const asRead = (ids: Id[]) => {
  const readAt = new Date().toISOString();
  return { entities: { notification: Object.fromEntries(ids.map((id) => [id, { id, readAt }])) } };
};

const actions = {
  count: requestAction(
    "notifications/count",
    // `background`: an error does not replace the page
    async () => (await httpClient.get<{ total?: number }>(`/${path}/count`, { background: true })).data,
  ),
  markOne: requestAction("notifications/mark/one", async (id: Id) => {
    await patch([path, id]);
    return asRead([id]);
  }),
  markAll: requestAction("notifications/mark/all", async (_: void, __, getState) => {
    // The cached ids are read after the server has answered, so notifications that were cached
    // during the request are included. With none cached, the result is empty.
    await get([path, "mark-all"]);
    return asRead(Object.keys(getState().records.notification ?? {}));
  }),
};

const initialState: NotificationsState = { isCounted: false, unread: 0, response: null };

const slice = createSlice({
  name: "notifications/common",
  initialState,
  reducers: { clearResponses: (state) => void (state.response = null) },
  extraReducers: (builder) => {
    // Marking one lowers the count without asking the server, and stops at 0 in case the count was
    // already behind. A count without a total is taken as 0.
    builder
      .addCase(clear, () => initialState)
      .addCase(actions.count.fulfilled, (state, { payload }) => void Object.assign(state, { isCounted: true, unread: payload.total ?? 0 }))
      .addCase(actions.markOne.fulfilled, (state) => void (state.unread = Math.max(0, state.unread - 1)))
      .addCase(actions.markAll.fulfilled, (state) => void (state.unread = 0));
    // All three actions share one error slot. A later success leaves it as it is; it is emptied by
    // clearResponses or when the whole store is cleared.
    for (const { rejected } of Object.values(actions))
      builder.addCase(rejected, (state, { payload }) => void (state.response = { type: "error", data: firstError(payload) }));
  },
});
addToStore({ key: "notifications.common", reducer: slice.reducer });
const readSlice = sliceReader<NotificationsState>("notifications.common");
/**
 * Falls back to the initial state, so readers get 0 unread and "not counted" while the slice has
 * no state.
 */
const selectNotifications = (state: Parameters<typeof readSlice>[0]) => readSlice(state) ?? initialState;

/** Returns functions that change notifications. Marking one again while it is being marked has no effect. */
export function useNotificationOperations() {
  const { dispatch, getState } = useAppStore();
  return useMemo(() => {
    // Belongs to one use of the hook and survives its renders through useMemo. Two components that
    // call the hook do not share it.
    const marking = new Set<Id>();
    return {
      updateCount: () => dispatch(actions.count()).unwrap().catch(noop),
      markAll: () => dispatch(actions.markAll()).unwrap().catch(noop),
      async markOne(id: Id) {
        if (marking.has(id) || getState().records.notification?.[id]?.readAt) return;
        marking.add(id);
        // Errors are caught here, so the id is always released afterwards and a failed
        // notification can be marked again.
        await dispatch(actions.markOne(id)).unwrap().catch(noop);
        marking.delete(id);
      },
    };
  }, [dispatch, getState]);
}

/** Returns the number of unread notifications and whether it is loaded. */
export const useUnread = () => {
  const { unread, isCounted } = useAppSelector(selectNotifications);
  return { unread, isCounted };
};

export function useNotificationsResponse() {
  const { dispatch } = useAppStore();
  return { response: useAppSelector(selectNotifications).response, clear: () => void dispatch(slice.actions.clearResponses()) };
}
