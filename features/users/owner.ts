import { createSlice, isAnyOf } from "@reduxjs/toolkit";
import { useEffect, useMemo } from "react";
import type { ApiEnvelope, Id } from "#common/api.ts";
import type { SliceResponse } from "#core/entity/itemPart.ts";
import { userJoins, type Employee } from "#core/records/employee.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction, unpack } from "#core/requests/action.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore, type RootState } from "#core/state/hooks.ts";
import { users } from "./store.ts";

type OwnerState = { id: Id | null; status: RequestStatus };
const initialState: OwnerState = { id: null, status: "unset" };

const load = requestAction("users/owner", async (_, signal) =>
  unpack((await httpClient.get<ApiEnvelope<Id>>("/users/owner", { signal, background: true })).data),
);
const handOver = requestAction("users/owner/update", async ({ id, ...values }: { id: Id; ownerId: Id; roleId: Id }) =>
  unpack((await httpClient.patch<ApiEnvelope<Id>>(`/users/owner/${encodeURIComponent(id)}`, values)).data),
);

const slice = createSlice({
  name: "users/owner",
  initialState,
  reducers: {},
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(load.fulfilled, (_, { payload }) => ({ id: payload.result, status: "success" }))
      .addCase(load.rejected, (state, { error }) => {
        if (!isAbortedRequest(error)) state.status = "error";
      })
      .addMatcher(isAnyOf(load.pending, handOver.pending), (state) => void (state.status = "loading"))
      // whoever owned the company before a refused change still does
      .addMatcher(isAnyOf(handOver.fulfilled, handOver.rejected), (state) => void (state.status = "success")),
});

export const ownerStore = { key: "users.owner", reducer: slice.reducer };
const read = (root: RootState) => (root.users as { owner: OwnerState }).owner;

/** Whose company it is, and handing it to somebody else. */
export function useUsersOwner(autoload = false) {
  const { id, status } = useAppSelector(read);
  const item = useRecord<Employee>("user", id, userJoins) ?? null;
  const get = useRecordLookup<Employee>("user", userJoins);
  const store = useAppStore();

  const operations = useMemo(() => {
    const { dispatch, getState } = store;
    const tell = (response: SliceResponse) => void dispatch(users.item.actions.touchResponse(response));
    const fail = (payload: unknown) => tell({ type: "error", data: firstError(payload) });
    return {
      load: () => dispatch(load()).unwrap().catch(fail),
      /** Resolves with nothing when it failed; the employees' worker says why. */
      async update(values: { ownerId: Id; roleId: Id }) {
        const owner = read(getState()).id;
        if (!owner) return undefined;
        const answer = await dispatch(handOver({ id: owner, ...values }))
          .unwrap()
          .catch(fail);
        if (answer) tell({ type: "success", data: { name: "update", message: String(getState().records.user?.[answer.result]?.name) } });
        return answer;
      },
    };
  }, [store]);

  useEffect(() => void (autoload && operations.load()), []);
  return { id, status, item, get, ...operations };
}
