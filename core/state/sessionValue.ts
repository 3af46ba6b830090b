/*
 * Creates a hook for one string in the root store, backed by a slice of its own.
 */
import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { clear } from "./coreSlice.ts";
import { useAppDispatch, useAppSelector } from "./hooks.ts";
import { addToStore, sliceReader } from "./stores.ts";

/** Declares a value that a page keeps until a reload or sign-out, such as the view of a list. */
export function declareSessionValue<T extends string>(key: string, initialValue: T) {
  const slice = createSlice({
    name: key,
    initialState: () => ({ value: initialValue as string }),
    reducers: { setValue: (state, { payload }: PayloadAction<string>) => void (state.value = payload) },
    extraReducers: (builder) => void builder.addCase(clear, () => ({ value: initialValue as string })),
  });
  // Without `saved`, the value never reaches storage. Outside hot reloading, declaring the same
  // key twice throws, so this must not run on each render.
  addToStore({ key, reducer: slice.reducer });
  const read = sliceReader<{ value: T }>(key);
  return function useSessionValue() {
    const dispatch = useAppDispatch();
    // Covers the time before the store has added the slice, when `read` returns undefined.
    const value = useAppSelector((state) => read(state)?.value) ?? initialValue;
    return [value, (next: T) => void dispatch(slice.actions.setValue(next))] as const;
  };
}
