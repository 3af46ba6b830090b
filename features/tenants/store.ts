import { createSlice, isAnyOf } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { SliceResponse } from "#core/entity/itemPart.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";

type TenantsState = {
  response: SliceResponse | null;
  status: RequestStatus;
  /** What the service said of the subdomain that was last asked about. */
  isValidDomain?: boolean;
};
const initialState: TenantsState = { response: null, status: "unset" };

type Answer = { data: boolean };
const checkDomain = requestAction("tenants/checkDomain", async (domainName: string) => {
  const { data } = await httpClient.get<Answer>("/tenants/domain/checkSubdomain/", { params: { domainName }, background: true });
  return { isValidDomain: data.data };
});
const setDemoData = requestAction(
  "tenants/setDemoData",
  async (demoData: boolean) => (await httpClient.post<Answer>("/tenants/demo", { demoData })).data.data,
);

const slice = createSlice({
  name: "tenants",
  initialState,
  reducers: { clearResponses: (state) => void (state.response = null) },
  extraReducers: (builder) =>
    builder
      .addCase(checkDomain.fulfilled, (state, { payload }) => void Object.assign(state, payload, { status: "success" }))
      .addCase(setDemoData.fulfilled, (state) => void (state.status = "success"))
      .addMatcher(isAnyOf(checkDomain.pending, setDemoData.pending), (state) => void (state.status = "loading"))
      .addMatcher(isAnyOf(checkDomain.rejected, setDemoData.rejected), (state, { payload, error }) => {
        if (!isAbortedRequest(error)) Object.assign(state, { status: "error", response: { type: "error", data: firstError(payload) } });
      }),
});

export const tenantsStore = { key: "tenants", reducer: slice.reducer };
const read = (root: Record<string, unknown>) => root.tenants as TenantsState;

/** What only the owner may do with the company's workspace. */
export function useTenants() {
  const status = useAppSelector((root) => read(root).status);
  const isValidDomain = useAppSelector((root) => read(root).isValidDomain);
  const dispatch = useAppDispatch();
  return useMemo(
    () => ({
      status,
      isValidDomain,
      /** Asks whether the company could have this subdomain. */
      checkDomain: (name: string) => dispatch(checkDomain(name)).unwrap().catch(noop),
      /** Fills the workspace with demo data or clears it; gives nothing when the service refused. */
      setDemoDataMode: (flag: boolean) => dispatch(setDemoData(flag)).unwrap().catch(noop),
    }),
    [status, isValidDomain, dispatch],
  );
}

export function useTenantsResponse() {
  const response = useAppSelector((root) => read(root).response);
  const dispatch = useAppDispatch();
  return { response, clear: () => void dispatch(slice.actions.clearResponses()) };
}
