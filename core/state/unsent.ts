import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { clear } from "./coreSlice.ts";
import { useAppSelector, useAppStore } from "./hooks.ts";
import { addToStore, partReader } from "./stores.ts";

/** The texts that wait with one record. */
export type Unsent<T> = { first: T | undefined; keep: (text: T) => void; drop: () => void };

/**
 * Declares where texts wait that somebody wrote beside a record and has not sent: they were refused, or left half written. They are
 * taken up again one by one, the first one first, and go with the session.
 */
export function declareUnsent<T>(key: string) {
  type Waiting = Record<Id, T[]>;
  const slice = createSlice({
    name: key,
    initialState: {} as Record<Id, unknown[]>,
    reducers: {
      keep: (state, { payload: { id, text } }: PayloadAction<{ id: Id; text: unknown }>) => void (state[id] ??= []).push(text),
      drop: (state, { payload }: PayloadAction<Id>) => void state[payload]?.shift(),
    },
    extraReducers: (builder) => builder.addCase(clear, () => ({})),
  });
  addToStore({ key, reducer: slice.reducer });
  const read = partReader<Waiting>(key);

  return function useUnsent(id: Id): Unsent<T> {
    const first = useAppSelector((state) => read(state)?.[id]?.[0]);
    const { dispatch } = useAppStore();
    return useMemo(
      () => ({
        first,
        keep: (text: T) => void dispatch(slice.actions.keep({ id, text })),
        drop: () => void dispatch(slice.actions.drop(id)),
      }),
      [dispatch, id, first],
    );
  };
}
