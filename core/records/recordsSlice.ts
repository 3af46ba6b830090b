import { createSlice, isFulfilled, type PayloadAction } from "@reduxjs/toolkit";
import type { Id, Records } from "#common/api.ts";
import type { Reply } from "../requests/ask.ts";
import { clear } from "../state/coreSlice.ts";
import { mergeEntities } from "./mergeEntities.ts";
import { namedKinds, naming, rename } from "./personNames.ts";

/**
 * Every record the client has seen, by kind and id. Whatever reply brings a record, all screens that show it follow:
 * a person's reply that embeds a renamed position renames it in the list of positions too.
 */
export type RecordsState = Records & { [K in "user" | "candidate"]?: Record<Id, { name: string }> };

type Changes = { [K in keyof Records]?: Record<Id, Partial<NonNullable<Records[K]>[Id]>> };

/** Of older records only those members count that are not known yet. */
const fillGaps = (known: Record<Id, object>, incoming: Record<Id, object>, older: ReadonlySet<Id>) =>
  Object.fromEntries(Object.entries(incoming).map(([id, record]) => [id, older.has(id) ? { ...record, ...known[id] } : record]));

export const recordsSlice = createSlice({
  name: "records",
  initialState: {} as RecordsState,
  reducers: {
    /** Takes records out after a deletion. */
    forget(state, { payload }: PayloadAction<{ kind: string; ids: Id[] }>) {
      for (const id of payload.ids) delete state[payload.kind]?.[id];
    },
    /** Lays members over records that are known already, for changes that the service makes without sending the records. */
    patch(state, { payload }: PayloadAction<Changes>) {
      for (const [kind, records] of Object.entries(payload))
        for (const [id, properties] of Object.entries(records ?? {})) if (state[kind]?.[id]) Object.assign(state[kind][id], properties);
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => ({}))
      .addMatcher(isFulfilled, (state, action) => {
        const { entities = {}, older } = (action.payload as Partial<Reply> | undefined) ?? {};
        for (const [kind, incoming] of Object.entries(entities)) {
          const known = (state[kind] ??= {});
          const news = older?.size ? fillGaps(known, incoming, older) : incoming;
          mergeEntities(known, news, naming(kind, entities.settings ?? state.settings));
        }
        // a company that writes names another way from now on sees it at once
        if (entities.settings) for (const kind of namedKinds) rename(state[kind], naming(kind, entities.settings));
      }),
});

export const { forget: forgetRecords, patch: patchRecords } = recordsSlice.actions;
