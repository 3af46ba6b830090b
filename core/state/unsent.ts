import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { mergeDeep } from "../lib/record.ts";
import { isSame } from "../lib/same.ts";
import { clear } from "./coreSlice.ts";
import { useAppSelector, useAppStore } from "./hooks.ts";
import { addToStore, sliceReader } from "./stores.ts";

/** Unsent texts of one record. */
export type Unsent<T> = {
  /** The text to restore in the form. */
  first: T | undefined;
  save: (text: T) => void;
  removeFirst: () => void;
  /** Changes the last saved text, or saves one. For file uploads that finish after their form is closed. */
  updateLast: (change: (last: T | undefined) => T) => void;
};
/** Texts by kind and record id. */
export type UnsentTexts = Record<string, Record<Id, unknown[]>>;

const key = "unsent";
const slice = createSlice({
  name: key,
  initialState: { texts: {} as UnsentTexts },
  reducers: {
    add({ texts }, { payload: { kind, id, text } }: PayloadAction<{ kind: string; id: Id; text: unknown }>) {
      const queue = ((texts[kind] ??= {})[id] ??= []);
      // A form saves its text when the session ends, and the same text again when it unmounts.
      if (!isSame(queue.at(-1), text)) queue.push(text);
    },
    replaceLast({ texts }, { payload: { kind, id, text } }: PayloadAction<{ kind: string; id: Id; text: unknown }>) {
      ((texts[kind] ??= {})[id] ??= []).splice(-1, 1, text);
    },
    removeFirst({ texts }, { payload: { kind, id } }: PayloadAction<{ kind: string; id: Id }>) {
      const queue = texts[kind]?.[id];
      queue?.shift();
      if (queue?.length === 0) delete texts[kind]![id];
    },
    restore: (_, { payload: texts }: PayloadAction<UnsentTexts>) => ({ texts }),
  },
  extraReducers: (builder) => builder.addCase(clear, () => ({ texts: {} })),
});
addToStore({ key, reducer: slice.reducer, saved: { paths: ["texts"] } });
const read = sliceReader<{ texts: UnsentTexts }>(key);

export const readUnsent = (state: Parameters<typeof read>[0]): UnsentTexts => read(state)?.texts ?? {};
export const restoreUnsent = slice.actions.restore;

/** Merges the texts of several tabs without duplicates. */
export const mergeUnsent = (one: object = {}, other: UnsentTexts): UnsentTexts =>
  mergeDeep(one as UnsentTexts, other, (current, incoming) => {
    if (current === undefined) return incoming;
    const all = [current, incoming].flat();
    return all.filter((text, index) => all.findIndex((candidate) => isSame(candidate, text)) === index);
  });

/**
 * Declares storage for unsent texts of records, such as rejected or unfinished comments. They are restored one by one, the oldest first.
 * After an expired session, only the same user can restore them.
 */
export function declareUnsent<T>(kind: string) {
  return function useUnsent(id: Id): Unsent<T> {
    const first = useAppSelector((state) => readUnsent(state)[kind]?.[id]?.[0]) as T | undefined;
    const { dispatch, getState } = useAppStore();
    return useMemo(() => {
      const { id: author } = getState().auth;
      return {
        first,
        save(text: T) {
          // Forms unmount shortly after the user signs out. Their text must not be saved for the next user.
          if (getState().auth.token) dispatch(slice.actions.add({ kind, id, text }));
        },
        updateLast(change: (last: T | undefined) => T) {
          const { token, id: currentUser } = getState().auth;
          const last = readUnsent(getState())[kind]?.[id]?.at(-1) as T | undefined;
          if (token && currentUser === author) dispatch(slice.actions.replaceLast({ kind, id, text: change(last) }));
        },
        removeFirst: () => void dispatch(slice.actions.removeFirst({ kind, id })),
      };
    }, [dispatch, getState, id, first]);
  };
}
