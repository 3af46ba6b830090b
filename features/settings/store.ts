import { createSlice, isFulfilled } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { ApiEnvelope } from "#common/api.ts";
import type { SliceResponse } from "#core/entity/itemPart.ts";
import { firstError, requestAction, unpack } from "#core/requests/action.ts";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";

/** The company's options: the feature's name, a dot and the option's name, such as "main.name". */
export type Settings = Record<string, string | boolean | null | undefined>;
type Setting = { key: string; value: Settings[string] };
type SettingsState = { response: SliceResponse | null; status: RequestStatus; entity: Settings };

const initialState: SettingsState = { response: null, status: "unset", entity: {} };

const loadSettings = requestAction("settings/item", async () =>
  unpack((await httpClient.get<ApiEnvelope<string[]>>("/settings", { background: true })).data),
);

const slice = createSlice({
  name: "settings",
  initialState,
  reducers: { clearResponses: (state) => void (state.response = null) },
  extraReducers: (builder) =>
    builder
      // the sign-in page goes on greeting people in the company's name
      .addCase(clear, ({ entity: { "main.name": name } }) => ({ ...initialState, entity: name ? { "main.name": name } : {} }))
      .addCase(loadSettings.pending, (state) => void (state.status = "loading"))
      .addCase(loadSettings.fulfilled, (state) => void (state.status = "success"))
      .addCase(
        loadSettings.rejected,
        (state, { payload }) => void Object.assign(state, { status: "error", response: { type: "error", data: firstError(payload) } }),
      )
      .addMatcher(isFulfilled, (state, { payload }) => {
        const settings = (payload as { entities?: { settings?: Record<string, Setting> } } | undefined)?.entities?.settings;
        if (settings) state.entity = Object.fromEntries(Object.entries(settings).map(([key, { value }]) => [key, value]));
      }),
});

export const settingsStore = { key: "settings", reducer: slice.reducer };
const read = (root: Record<string, unknown>) => root.settings as SettingsState;

export function useSettings() {
  const entity = useAppSelector((root) => read(root).entity);
  const status = useAppSelector((root) => read(root).status);
  const dispatch = useAppDispatch();
  return useMemo(
    () => ({
      /** Nothing until the first settings have come. */
      data: Object.keys(entity).length ? entity : undefined,
      status,
      load: () => dispatch(loadSettings()).unwrap().catch(noop),
    }),
    [entity, status, dispatch],
  );
}

export function useSettingsResponse() {
  const response = useAppSelector((root) => read(root).response);
  const dispatch = useAppDispatch();
  return { response, clear: () => void dispatch(slice.actions.clearResponses()) };
}
