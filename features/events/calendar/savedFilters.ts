import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useCallback } from "react";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import type { CalendarFilters } from "./filters.ts";

type SavedFilters = { filters: CalendarFilters };

const key = "events.calendar";
const initialState: SavedFilters = { filters: {} };
const slice = createSlice({
  name: key,
  initialState,
  reducers: { setFilters: (state, { payload }: PayloadAction<CalendarFilters>) => void (state.filters = payload) },
  extraReducers: (builder) => void builder.addCase(clear, () => initialState),
});
addToStore({ key, reducer: slice.reducer, saved: { paths: ["filters"] } });
const read = sliceReader<SavedFilters>(key);

/** Returns the calendar's filters, which are saved until the user signs out, and a function that replaces them. */
export function useSavedFilters() {
  const dispatch = useAppDispatch();
  const { filters } = useAppSelector(read) ?? initialState;
  const setFilters = useCallback((next: CalendarFilters) => void dispatch(slice.actions.setFilters(next)), [dispatch]);
  return [filters, setFilters] as const;
}
