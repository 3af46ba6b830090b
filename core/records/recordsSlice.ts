import { createSlice, isFulfilled, type PayloadAction } from "@reduxjs/toolkit";
import type { Id, Records } from "#common/api.ts";
import type { ApiResponse } from "../requests/requests.ts";
import { clear } from "../state/coreSlice.ts";
import { mergeEntities } from "./mergeEntities.ts";
import { namedKinds, nameFormatter, updateNames } from "./personNames.ts";

/**
 * Cache of all loaded records, by kind and id. Every response updates it and all components that show the record: a user's response with a
 * renamed position renames it in the list of positions too.
 */
export type RecordsState = Records & { [K in "user" | "candidate"]?: Record<Id, { name: string }> };

type Changes = { [K in keyof Records]?: Record<Id, Partial<NonNullable<Records[K]>[Id]>> };

/** Outdated records only add properties that are not cached yet. */
const fillGaps = (cached: Record<Id, object>, incoming: Record<Id, object>, outdatedIds: ReadonlySet<Id>) =>
  Object.fromEntries(Object.entries(incoming).map(([id, record]) => [id, outdatedIds.has(id) ? { ...record, ...cached[id] } : record]));

export const recordsSlice = createSlice({
  name: "records",
  initialState: {} as RecordsState,
  reducers: {
    /** Removes deleted records. */
    forget(state, { payload }: PayloadAction<{ kind: string; ids: Id[] }>) {
      for (const id of payload.ids) delete state[payload.kind]?.[id];
    },
    /** Merges properties into cached records, for changes whose response contains no records. */
    patch(state, { payload }: PayloadAction<Changes>) {
      for (const [kind, records] of Object.entries(payload))
        for (const [id, properties] of Object.entries(records ?? {})) if (state[kind]?.[id]) Object.assign(state[kind][id], properties);
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => ({}))
      .addMatcher(isFulfilled, (state, action) => {
        const { entities = {}, outdatedIds } = (action.payload as Partial<ApiResponse> | undefined) ?? {};
        for (const [kind, incoming] of Object.entries(entities)) {
          const cached = (state[kind] ??= {});
          const changes = outdatedIds?.size ? fillGaps(cached, incoming, outdatedIds) : incoming;
          mergeEntities(cached, changes, nameFormatter(kind, entities.settings ?? state.settings));
        }
        // A new name format applies at once.
        if (entities.settings) for (const kind of namedKinds) updateNames(state[kind], nameFormatter(kind, entities.settings));
      }),
});

export const { forget: forgetRecords, patch: patchRecords } = recordsSlice.actions;
