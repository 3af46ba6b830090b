import { createSlice, isFulfilled, type PayloadAction } from "@reduxjs/toolkit";
import { isNativeShell } from "../device/device.ts";
import type { LanguageOption } from "../feature.ts";
import { isSame } from "../lib/same.ts";

export type ThemePreference = "auto" | "light" | "dark";

export type CoreState = {
  language: { current: LanguageOption | null; list: string[] };
  theme: ThemePreference;
  prefersDark: boolean;
  /** HTTP status of the error that is shown instead of the page. */
  pageError: number | null;
  /** Hash that identifies the device, sent with each request. */
  fingerPrint: number | null;
  /** URL of the service, selected in a native shell. */
  api: string | null;
  /** Name of the company, selected in a native shell. */
  client: string | null;
  /** Id of the company. */
  clientId: string | null;
  pageTitle: string[] | null;
  /** Name of the current page, if a section has several. */
  pageName: string | null;
};

export const darkQuery = "(prefers-color-scheme: dark)";

const initialState: CoreState = {
  language: { current: null, list: [] },
  theme: "auto",
  prefersDark: globalThis.matchMedia?.(darkQuery).matches ?? false,
  pageError: null,
  fingerPrint: null,
  api: null,
  client: null,
  clientId: null,
  pageTitle: null,
  pageName: null,
};

export const coreStoreKey = "core";
export const corePersistPaths = ["language", "theme", "api", "client"];

export const coreSlice = createSlice({
  name: coreStoreKey,
  initialState,
  reducers: {
    /** Converts a saved language with the code "uk_UA" to "uk-UA". */
    init(state) {
      if (state.language.current) state.language.current.iso = state.language.current.iso.replace("_", "-");
    },
    /** Signs out. Every slice resets its state. */
    clear(state) {
      const shellSettings = isNativeShell() ? { api: state.api, client: state.client, clientId: state.clientId } : {};
      return { ...initialState, ...shellSettings, language: state.language, prefersDark: state.prefersDark };
    },
    setLanguageOption: (state, { payload }: PayloadAction<LanguageOption>) => void (state.language.current = payload),
    setFingerPrintOption: (state, { payload }: PayloadAction<number>) => void (state.fingerPrint = payload),
    setThemeOption: (state, { payload }: PayloadAction<ThemePreference>) => void (state.theme = payload),
    setPrefersDark: (state, { payload }: PayloadAction<boolean>) => void (state.prefersDark = payload),
    setApiUrl: (state, { payload }: PayloadAction<string | null>) => void (state.api = payload),
    setClient: (state, { payload }: PayloadAction<string | null>) => void (state.client = payload),
    setClientId: (state, { payload }: PayloadAction<string | null>) => void (state.clientId = payload),
    touchPageError: (state, { payload }: PayloadAction<number | null>) => void (state.pageError = payload),
    setTitle: (state, { payload }: PayloadAction<string | (string | null | undefined)[]>) =>
      void (state.pageTitle = [payload].flat().filter((part): part is string => !!part)),
    setPageName: (state, { payload }: PayloadAction<string | null>) => void (state.pageName = payload),
    clearTitle: (state) => void (state.pageTitle = null),
  },
  extraReducers: (builder) =>
    builder.addMatcher(isFulfilled, (state, action) => {
      const languages = (action.payload as { meta?: { core?: { languages?: string[] } } } | undefined)?.meta?.core?.languages;
      if (languages && !isSame(languages, state.language.list)) state.language.list = languages;
    }),
});

export const { clear } = coreSlice.actions;
