import { createSlice, isFulfilled } from "@reduxjs/toolkit";
import { useMemo, useState } from "react";
import type { SliceResponse } from "#core/entity/itemSlice.ts";
import { isSame } from "#core/lib/same.ts";
import { AbortReason, isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { get, put } from "#core/requests/requests.ts";
import { hasStatus, noop, type RequestStatus } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";
import { useAppSelector, useAppStore, type AppDispatch, type RootState } from "#core/state/hooks.ts";
import type { Setting } from "./pickSettings.ts";
import { settingsPages } from "./tabs.ts";

/** Company-wide settings by their keys, such as "main.name". */
export type Settings = Record<string, Setting["value"]>;

type SettingsState = {
  response: SliceResponse | null;
  status: RequestStatus;
  entity: Settings;
  /** Whether all settings that the user may read are loaded, not only those from other responses. */
  isComplete: boolean;
};
const initialState: SettingsState = { response: null, status: "unset", entity: {}, isComplete: false };

const load = requestAction("settings/item", (_, signal) => get<string[]>(["settings"], { signal }));
const update = requestAction("settings/update", (values: Settings) =>
  put<string[]>(["settings"], { data: Object.entries(values).map(([key, value]) => ({ key, value })) }),
);

const slice = createSlice({
  name: "settings",
  initialState,
  reducers: { clearResponses: (state) => void (state.response = null) },
  extraReducers: (builder) =>
    builder
      // keeps the company's name for the sign-in page
      .addCase(clear, ({ entity: { "main.name": name } }) => ({ ...initialState, entity: name ? { "main.name": name } : {} }))
      .addCase(load.pending, (state) => void Object.assign(state, { status: "loading", isComplete: false }))
      .addCase(update.pending, (state) => void (state.status = "loading"))
      .addCase(update.fulfilled, (state) => void (state.response = { type: "success", data: { name: "update" } }))
      .addMatcher(
        (action) => load.rejected.match(action) || update.rejected.match(action),
        (state, { payload, error }) => {
          if (!isAbortedRequest(error)) Object.assign(state, { status: "error", response: { type: "error", data: firstError(payload) } });
        },
      )
      .addMatcher(isFulfilled, (state, action) => {
        const isLoaded = load.fulfilled.match(action);
        if (isLoaded || update.fulfilled.match(action)) state.status = "success";
        if (isLoaded) state.isComplete = true;
        const settings = (action.payload as { entities?: { settings?: Record<string, Setting> } } | undefined)?.entities?.settings;
        if (!settings) return;
        const loaded = Object.fromEntries(Object.entries(settings).map(([key, { value }]) => [key, value]));
        // Other responses contain only some settings, also that to an update.
        const entity = isLoaded ? loaded : { ...state.entity, ...loaded };
        if (!isSame(state.entity, entity)) state.entity = entity;
      }),
});

/** @internal */
export const settingsStore = addToStore({ key: "settings", reducer: slice.reducer });
const read = (root: RootState) => root.settings as SettingsState;
export const readSettings = (root: RootState) => read(root).entity;

let runningLoad: { abort: (reason: string) => void } | undefined;
/** Cancels a running request, since its response could be incomplete or outdated. */
const abortLoading = () => runningLoad?.abort(AbortReason.ABORT_PREVIOUS_REQUEST);

export const loadSettings = () => (dispatch: AppDispatch) => {
  abortLoading();
  const request = dispatch(load());
  runningLoad = request;
  return request;
};
/** @internal */
export const updateSettings = (values: Settings) => (dispatch: AppDispatch) => {
  abortLoading();
  return dispatch(update(values));
};

export function useSettings() {
  const entity = useAppSelector((root) => read(root).entity);
  const status = useAppSelector((root) => read(root).status);
  const isComplete = useAppSelector((root) => read(root).isComplete);
  const store = useAppStore();

  const operations = useMemo(() => {
    const { dispatch, getState } = store;
    return {
      get: () => read(getState()).entity,
      load: () => dispatch(loadSettings()).unwrap().catch(noop),
      /** Saves settings. Resolves to undefined on failure; the worker shows the error. */
      update: (values: Settings) => dispatch(updateSettings(values)).unwrap().catch(noop),
    };
  }, [store]);

  return useMemo(
    () => ({
      /** Loaded settings, or undefined if there are none yet. */
      data: Object.keys(entity).length ? entity : undefined,
      status,
      isComplete,
      pages: settingsPages(),
      ...operations,
    }),
    [entity, status, isComplete, operations],
  );
}

/**
 * Returns a setting that is the default value in new records. `isReady` becomes true once it was loaded or could not be loaded, so that
 * forms can wait for it.
 */
export function useCompanyDefault(key: string) {
  const { data, status } = useSettings();
  const value = data?.[key];
  const isReady = !!value || !hasStatus(status, ["unset", "loading"]);
  const [wasReady, setWasReady] = useState(isReady);
  if (isReady && !wasReady) setWasReady(true);
  return { value, isReady: wasReady };
}

export function useSettingsResponse() {
  const response = useAppSelector((root) => read(root).response);
  const { dispatch } = useAppStore();
  return { response, clear: () => void dispatch(slice.actions.clearResponses()) };
}
