import { createSlice, isFulfilled } from "@reduxjs/toolkit";
import { useMemo, useState } from "react";
import type { SliceResponse } from "#core/entity/itemPart.ts";
import { isSame } from "#core/lib/same.ts";
import { AbortReason, isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { get, put } from "#core/requests/ask.ts";
import { hasStatus, noop, type RequestStatus } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";
import { useAppSelector, useAppStore, type AppDispatch, type RootState } from "#core/state/hooks.ts";
import type { Setting } from "./pickSettings.ts";
import { settingsPages } from "./tabs.ts";

/** The company's options: the feature's name, a dot and the option's name, such as "main.name". */
export type Settings = Record<string, Setting["value"]>;

type SettingsState = {
  response: SliceResponse | null;
  status: RequestStatus;
  entity: Settings;
  /** These are all that the user may know, and not the few that some other reply has brought. */
  isWhole: boolean;
};
const initialState: SettingsState = { response: null, status: "unset", entity: {}, isWhole: false };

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
      // the sign-in page goes on greeting people in the company's name
      .addCase(clear, ({ entity: { "main.name": name } }) => ({ ...initialState, entity: name ? { "main.name": name } : {} }))
      .addCase(load.pending, (state) => void Object.assign(state, { status: "loading", isWhole: false }))
      .addCase(update.pending, (state) => void (state.status = "loading"))
      .addCase(update.fulfilled, (state) => void (state.response = { type: "success", data: { name: "update" } }))
      .addMatcher(
        (action) => load.rejected.match(action) || update.rejected.match(action),
        (state, { payload, error }) => {
          if (!isAbortedRequest(error)) Object.assign(state, { status: "error", response: { type: "error", data: firstError(payload) } });
        },
      )
      .addMatcher(isFulfilled, (state, action) => {
        const isOwn = load.fulfilled.match(action) || update.fulfilled.match(action);
        if (isOwn) state.status = "success";
        const settings = (action.payload as { entities?: { settings?: Record<string, Setting> } } | undefined)?.entities?.settings;
        if (!settings) return;
        const entity = Object.fromEntries(Object.entries(settings).map(([key, { value }]) => [key, value]));
        if (!isSame(state.entity, entity)) state.entity = entity;
        state.isWhole = isOwn;
      }),
});

export const settingsStore = addToStore({ key: "settings", reducer: slice.reducer });
const read = (root: RootState) => root.settings as SettingsState;
export const readSettings = (root: RootState) => read(root).entity;

let running: { abort: (reason: string) => void } | undefined;
/** What was asked for before may answer later, with less or with what no longer holds. */
const giveUpLoading = () => running?.abort(AbortReason.ABORT_PREVIOUS_REQUEST);

export const loadSettings = () => (dispatch: AppDispatch) => {
  giveUpLoading();
  const request = dispatch(load());
  running = request;
  return request;
};
export const updateSettings = (values: Settings) => (dispatch: AppDispatch) => {
  giveUpLoading();
  return dispatch(update(values));
};

export function useSettings() {
  const entity = useAppSelector((root) => read(root).entity);
  const status = useAppSelector((root) => read(root).status);
  const isWhole = useAppSelector((root) => read(root).isWhole);
  const store = useAppStore();

  const operations = useMemo(() => {
    const { dispatch, getState } = store;
    return {
      get: () => read(getState()).entity,
      load: () => dispatch(loadSettings()).unwrap().catch(noop),
      /** Resolves with nothing when it failed; the worker says why. */
      update: (values: Settings) => dispatch(updateSettings(values)).unwrap().catch(noop),
    };
  }, [store]);

  return useMemo(
    () => ({
      /** Nothing until the first settings have come. */
      data: Object.keys(entity).length ? entity : undefined,
      status,
      isWhole,
      pages: settingsPages(),
      ...operations,
    }),
    [entity, status, isWhole, operations],
  );
}

/** A setting with which new records begin. It is known once it has come, or cannot be had; a form that waits for it opens then. */
export function useStartSetting(key: string) {
  const { data, status } = useSettings();
  const value = data?.[key];
  const isKnown = !!value || !hasStatus(status, ["unset", "loading"]);
  const [wasKnown, setWasKnown] = useState(isKnown);
  if (isKnown && !wasKnown) setWasKnown(true);
  return { value, isKnown: wasKnown };
}

export function useSettingsResponse() {
  const response = useAppSelector((root) => read(root).response);
  const { dispatch } = useAppStore();
  return { response, clear: () => void dispatch(slice.actions.clearResponses()) };
}
