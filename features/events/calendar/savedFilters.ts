/*
 * Keeps the calendar's filters in a persisted Redux slice and gives components a hook to read and
 * replace them. Reading converts the stored form to the one the calendar uses, and writing
 * converts it back.
 */
import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useCallback, useMemo } from "react";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import type { CalendarFilters } from "./filters.ts";

/** Filters as they are saved: with `itSelf` for the user's own events. Earlier versions saved `status`. */
type StoredFilters = CalendarFilters & { itSelf?: boolean };
type SavedFilters = { filters: StoredFilters };

const sharedNames = ["view", "typeIds", "departmentIds", "locationIds", "country"] as const;

function toFilters(stored: StoredFilters): CalendarFilters {
  // `itSelf` wins if present: `{ itSelf: false }` and the older `{ status: "all" }` both give
  // "all", while `{}` gives no status, which means the user's own entries.
  const isForAll = stored.itSelf === undefined ? stored.status === "all" : !stored.itSelf;
  // Undefined values are left out because `isFiltered` reads the `length` of each remaining value
  // and would throw.
  const shared = sharedNames.filter((name) => stored[name] !== undefined).map((name) => [name, stored[name]]);
  return { ...Object.fromEntries(shared), ...(isForAll && { status: "all" }) };
}

const key = "events.calendar";
const initialState: SavedFilters = { filters: {} };
const slice = createSlice({
  name: key,
  initialState,
  reducers: { setFilters: (state, { payload }: PayloadAction<StoredFilters>) => void (state.filters = payload) },
  extraReducers: (builder) => void builder.addCase(clear, () => initialState),
});
addToStore({ key, reducer: slice.reducer, saved: { paths: ["filters"], savedAs: () => "events.common.list.filters" } });
const read = sliceReader<SavedFilters>(key);

/** Returns the calendar's filters, which are saved until the user signs out, and a function that replaces them. */
export function useSavedFilters() {
  const dispatch = useAppDispatch();
  // The fallback is a shared constant, so `useMemo` below sees the same object on each render.
  const { filters: stored } = useAppSelector(read) ?? initialState;
  const filters = useMemo(() => toFilters(stored), [stored]);
  // Replaces all filters instead of merging them, so callers pass the complete set.
  const setFilters = useCallback(
    ({ status, ...next }: CalendarFilters) => void dispatch(slice.actions.setFilters({ ...next, itSelf: status !== "all" })),
    [dispatch],
  );
  return [filters, setFilters] as const;
}
