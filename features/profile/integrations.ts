import { createSlice, isAnyOf } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { SliceResponse } from "#core/entity/itemPart.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector, type RootState } from "#core/state/hooks.ts";

/** Messengers with which people can link their accounts. */
export type ProfileIntegrationType = "slack" | "telegram" | "discord" | "whatsapp";

const request = (verb: string, method: "post" | "patch" | "delete") =>
  requestAction(`profile/integrations/${verb}`, async (type: ProfileIntegrationType) => {
    await httpClient[method](`/profile/integrations/${type}`);
  });
const create = request("create", "post");
const update = request("update", "patch");
const remove = request("delete", "delete");

type IntegrationsState = { response: SliceResponse | null; status: RequestStatus };
const initialState: IntegrationsState = { response: null, status: "unset" };
const done = (name: string, message: string): IntegrationsState => ({
  status: "success",
  response: { type: "success", data: { name, message } },
});

const slice = createSlice({
  name: "profile/integrations",
  initialState,
  reducers: { clearResponses: (state) => void (state.response = null) },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(create.fulfilled, (_, { meta }) => done("createIntegration", meta.arg))
      .addCase(update.fulfilled, (_, { meta }) => done("updateIntegration", meta.arg))
      .addCase(remove.fulfilled, (_, { meta }) => done("deleteIntegration", meta.arg))
      .addMatcher(isAnyOf(create.pending, update.pending, remove.pending), (state) => void (state.status = "loading"))
      .addMatcher(isAnyOf(create.rejected, update.rejected, remove.rejected), (_, { payload }) => ({
        status: "error",
        response: { type: "error", data: firstError(payload) },
      })),
});

export const integrationsStore = { key: "profile.integrations", reducer: slice.reducer };
const read = (root: RootState) => (root.profile as { integrations: IntegrationsState }).integrations;

/** Draws, renews and drops the code by which a messenger's account is linked; the profile's tokens hold it. */
export function useProfileIntegrations() {
  const dispatch = useAppDispatch();
  return useMemo(
    () => ({
      createIntegration: (type: ProfileIntegrationType) => dispatch(create(type)).unwrap().catch(noop),
      updateIntegration: (type: ProfileIntegrationType) => dispatch(update(type)).unwrap().catch(noop),
      deleteIntegration: (type: ProfileIntegrationType) => dispatch(remove(type)).unwrap().catch(noop),
    }),
    [dispatch],
  );
}

export function useIntegrationsResponse() {
  const response = useAppSelector((root) => read(root).response);
  const dispatch = useAppDispatch();
  return { response, clear: () => void dispatch(slice.actions.clearResponses()) };
}
