import { useDispatch, useSelector, useStore, type TypedUseSelectorHook } from "react-redux";
import type { ThunkDispatch, UnknownAction } from "@reduxjs/toolkit";
import type { AuthState } from "../session/authSlice.ts";
import type { RecordsState } from "../records/recordsSlice.ts";
import type { SseState } from "../live/sseSlice.ts";
import type { CoreState } from "./coreSlice.ts";

/** What the core itself keeps. A feature reads its own part through its store, so the core need not know the features. */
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
/** For code that needs the newest state at the moment it runs rather than a redraw. */
export const useAppStore = useStore.withTypes<AppStore & ReturnType<typeof useStore<RootState>>>();
