import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";

/** Steps of the dialog in which a new company starts. */
export const SystemModal = { Demo: "demo", Disclaimer: "disclaimer", Processing: "processing" } as const;
export type SystemModal = (typeof SystemModal)[keyof typeof SystemModal];

/** Status of creating demo data ("seeds"). */
export const SeedsStatus = {
  /** Not checked yet. */
  Unset: "unset",
  Processing: "processing",
  Done: "done",
  /** No demo data was being created. */
  None: "none",
} as const;
export type SeedsStatus = (typeof SeedsStatus)[keyof typeof SeedsStatus];

export type SystemState = { currentModal: SystemModal; seeds: { requestStatus: RequestStatus; status: SeedsStatus } };
const initialState: SystemState = { currentModal: SystemModal.Demo, seeds: { requestStatus: "unset", status: SeedsStatus.Unset } };

type SeedsResponse = { success?: boolean };
/** Errors of these requests do not replace the page. */
const options = { background: true };
/** Makes the service create demo data. `checkSeeds` reports when it has finished. */
export const loadSeeds = requestAction("system/seeds", async () => (await httpClient.get<SeedsResponse>("/system/seeds", options)).data);
export const checkSeeds = requestAction(
  "system/seeds/status",
  async () => (await httpClient.get<SeedsResponse>("/system/seeds/status", options)).data,
);

/** Returns the status once no demo data is being created: `Done`, or `None` if none was in progress. */
const finishedStatus = (status: SeedsStatus) => (status === SeedsStatus.Processing ? SeedsStatus.Done : SeedsStatus.None);

const slice = createSlice({
  name: "system",
  initialState,
  reducers: {
    touchModal: (state, { payload }: PayloadAction<{ modal: SystemModal }>) => void (state.currentModal = payload.modal),
    touchUpdateRunSeeds: (state, { payload }: PayloadAction<{ status: SeedsStatus }>) => void (state.seeds.status = payload.status),
  },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(loadSeeds.pending, ({ seeds }) => void (seeds.requestStatus = "loading"))
      .addCase(loadSeeds.fulfilled, ({ seeds }) => void Object.assign(seeds, { requestStatus: "success", status: SeedsStatus.Processing }))
      .addCase(loadSeeds.rejected, ({ seeds }, { error }) => {
        if (!isAbortedRequest(error)) seeds.requestStatus = "error";
      })
      .addCase(checkSeeds.pending, ({ seeds }) => void (seeds.requestStatus = "loading"))
      .addCase(
        checkSeeds.fulfilled,
        ({ seeds }) => void Object.assign(seeds, { requestStatus: "success", status: finishedStatus(seeds.status) }),
      )
      .addCase(checkSeeds.rejected, ({ seeds }, { payload, error }) => {
        // the service responds with 503 while it is creating the data; any other error ends the waiting
        seeds.status = firstError(payload)?.code === 503 ? SeedsStatus.Processing : finishedStatus(seeds.status);
        if (!isAbortedRequest(error)) seeds.requestStatus = "error";
      }),
});

export const { touchModal, touchUpdateRunSeeds } = slice.actions;
/** @internal */
export const systemStore = addToStore({ key: "system", reducer: slice.reducer });
