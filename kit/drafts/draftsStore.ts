import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import type { FormMode } from "#core/entity/itemPart.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";
import type { RootState } from "#core/state/hooks.ts";

/** The changed values of a form that was left half done. */
export type Draft = {
  /** The record's id, or an id drawn for a record that is still to be made. */
  id: string;
  createdAt: number;
  /** The kind of record, as the address of its pages: "positions", "leave/types". */
  type: string;
  mode: FormMode;
  /** The page of the form. */
  address?: string;
  name: string;
  data: Record<string, unknown>;
  /** What lies below the changes: what the record held when the form began to change it, or what a new one began with. */
  base?: Record<string, unknown>;
};

export type DraftsState = { search: string; orderBy: Exclude<keyof Draft, "address" | "base">; forms: Record<string, Draft> };

const initialState: DraftsState = { search: "", orderBy: "createdAt", forms: {} };

const slice = createSlice({
  name: "drafts",
  initialState,
  reducers: {
    touchSearch: (state, { payload }: PayloadAction<{ search: string }>) => void (state.search = payload.search),
    save(state, { payload }: PayloadAction<Draft>) {
      // drafts lie readable in the browser
      const { password: _, ...data } = payload.data;
      // what was picked, such as a date, is kept as the text that it will be after a reload
      state.forms[payload.id] = JSON.parse(JSON.stringify({ ...payload, data }));
    },
    /** The record is gone, and a new one is made of what was typed over it. */
    detach(state, { payload: { id, address } }: PayloadAction<{ id: string; address: string }>) {
      const draft = state.forms[id];
      if (draft) Object.assign(draft, { mode: "create", address });
    },
    restore: (state, { payload }: PayloadAction<Record<string, Draft>>) => void (state.forms = { ...payload, ...state.forms }),
    remove: (state, { payload }: PayloadAction<{ id: string }>) => void delete state.forms[payload.id],
  },
  extraReducers: (builder) => builder.addCase(clear, () => initialState),
});

export const draftsActions = slice.actions;
/** The newest of each, where tabs and the browser's storage hold them apart. */
export function newestDrafts(...held: (Record<string, Draft> | undefined)[]): Record<string, Draft> {
  const all = held.flatMap((drafts) => Object.values(drafts ?? {}));
  return Object.fromEntries(all.toSorted((a, b) => a.createdAt - b.createdAt).map((draft) => [draft.id, draft]));
}
export const readDrafts = (state: RootState) => (state.drafts as DraftsState | undefined) ?? initialState;
/** What somebody typed over a record outlasts it: where a draft lies, the form opens also when the record is gone. */
export const hasDraft = (state: RootState, id: string) => id in readDrafts(state).forms;
addToStore({
  key: "drafts",
  reducer: slice.reducer,
  saved: { paths: ["forms"], when: {} },
});
