import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import type { FormMode } from "#core/entity/itemSlice.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";
import type { RootState } from "#core/state/hooks.ts";

/** Unsaved values of a form. */
export type Draft = {
  /** Id of the record, or a generated one for a new record. */
  id: string;
  createdAt: number;
  /** Kind of record, as the path of its pages: "positions", "leave/types". */
  type: string;
  mode: FormMode;
  /** URL of the form. */
  address?: string;
  name: string;
  data: Record<string, unknown>;
  /** Values that the changes are based on: those of the record at the first change, or the defaults of a new one. */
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
      // Passwords must not be saved in the browser.
      const { password: _, ...data } = payload.data;
      // Serializes values such as dates, so that they are equal after a reload.
      state.forms[payload.id] = JSON.parse(JSON.stringify({ ...payload, data }));
    },
    /** Deletes passwords that another client has saved. */
    deletePasswords(state) {
      for (const { data } of Object.values(state.forms)) delete data.password;
    },
    /** Turns the draft of a deleted record into that of a new one. */
    detach(state, { payload: { id, address } }: PayloadAction<{ id: string; address: string }>) {
      const draft = state.forms[id];
      if (draft) Object.assign(draft, { mode: "create", address });
    },
    /** Adds saved drafts, without replacing current ones. */
    restore: (state, { payload }: PayloadAction<Record<string, Draft>>) => void (state.forms = { ...payload, ...state.forms }),
    remove: (state, { payload }: PayloadAction<{ id: string }>) => void delete state.forms[payload.id],
    /** Applies what another tab has saved or deleted. */
    sync(state, { payload }: PayloadAction<{ saved: Record<string, Draft>; deletedIds: string[] }>) {
      Object.assign(state.forms, payload.saved);
      for (const id of payload.deletedIds) delete state.forms[id];
    },
  },
  extraReducers: (builder) => builder.addCase(clear, () => initialState),
});

export const draftsActions = slice.actions;

/** Draft ids of the forms that are open in this tab. */
const openForms = new Set<string>();
export const isFormOpen = (draftId: string) => openForms.has(draftId);
/** Protects the draft of an open form from changes by other tabs, which would replace the user's input. */
export function markFormAsOpen(draftId: string) {
  openForms.add(draftId);
  return () => void openForms.delete(draftId);
}

/** Returns the newest version of each draft from several tabs and the browser's storage. */
export function newestDrafts(...sources: (Record<string, Draft> | undefined)[]): Record<string, Draft> {
  const oldestFirst = sources.flatMap((drafts) => Object.values(drafts ?? {})).toSorted((a, b) => a.createdAt - b.createdAt);
  // Of drafts with the same id, the last one remains.
  return Object.fromEntries(oldestFirst.map((draft) => [draft.id, draft]));
}
export const readDrafts = (state: RootState) => (state.drafts as DraftsState | undefined) ?? initialState;
/** Checks whether a record has a draft. If so, its form opens even if the record was deleted. */
export const hasDraft = (state: RootState, id: string) => id in readDrafts(state).forms;
addToStore({
  key: "drafts",
  reducer: slice.reducer,
  saved: { paths: ["forms"] },
});
