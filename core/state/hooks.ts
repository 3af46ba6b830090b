import { useDispatch, useSelector, useStore, type TypedUseSelectorHook } from "react-redux";
import type { ThunkDispatch, UnknownAction } from "@reduxjs/toolkit";
import type { AuthState } from "../session/authSlice.ts";
import type { RecordsState } from "../records/recordsSlice.ts";
import type { SseState } from "../live/sseSlice.ts";
import type { CoreState } from "./coreSlice.ts";

/** State of the core. Features read their own slices. */
export type RootState = {
  core: CoreState;
  auth: AuthState;
  records: RecordsState;
  sse: SseState;
  [feature: string]: unknown;
};
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>;

export type AppStore = { getState: () => RootState; dispatch: AppDispatch; subscribe: (listener: () => void) => () => void };

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector: TypedUseSelectorHook<RootState> = useSelector;
/** Returns the store, for code that reads the current state without subscribing. */
export const useAppStore = useStore.withTypes<AppStore & ReturnType<typeof useStore<RootState>>>();
