import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { clear } from "./coreSlice.ts";
import { useAppDispatch, useAppSelector } from "./hooks.ts";
import { addToStore, partReader } from "./stores.ts";

/** Declares a value that a page keeps until a reload or sign-out, such as the view of a list. */
export function declareSavedChoice<T extends string>(key: string, start: T) {
  const slice = createSlice({
    name: key,
    initialState: () => ({ value: start as string }),
    reducers: { choose: (state, { payload }: PayloadAction<string>) => void (state.value = payload) },
    extraReducers: (builder) => void builder.addCase(clear, () => ({ value: start as string })),
  });
  addToStore({ key, reducer: slice.reducer });
  const read = partReader<{ value: T }>(key);
  return function useChoice() {
    const dispatch = useAppDispatch();
    const value = useAppSelector((state) => read(state)?.value) ?? start;
    return [value, (next: T) => void dispatch(slice.actions.choose(next))] as const;
  };
}
