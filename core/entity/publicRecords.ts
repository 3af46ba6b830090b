import { createSlice, isAnyOf } from "@reduxjs/toolkit";
import { useCallback, useEffect } from "react";
import type { Id, Records } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import { joinRecord } from "../records/join.ts";
import { joinsOf, type PathOf, type RecordWith } from "../records/joined.ts";
import { isAbortedRequest } from "../requests/aborted.ts";
import { firstError, requestAction } from "../requests/action.ts";
import { toPath, get, separateEntities, withConfirmation } from "../requests/requests.ts";
import type { RequestStatus } from "../requests/errors.ts";
import { useAppSelector, useAppStore, type RootState } from "../state/hooks.ts";
import { addToStore, sliceReader } from "../state/stores.ts";
import { listHook } from "./listHook.ts";
import { createListSlice } from "./listSlice.ts";

type PublicOptions<K extends Kind, P extends string> = {
  /** Key in the store, such as "vacancies.public". */
  key: string;
  path: string;
  record: RecordDeclaration<K>;
  /** Relations to load, which replace the ids in the records. */
  relations?: readonly P[];
  perPage?: number;
};

/** Status of single records, and all loaded records. "gone" records are not public. */
type PublicState = { statuses: Record<Id, RequestStatus | "gone">; records: Records };
const emptyState: PublicState = { statuses: {}, records: {} };

/**
 * Declares records for public pages. They are cached separately from those of staff pages, so that signed-in users see exactly what
 * visitors see.
 */
export function declarePublic<K extends Kind, const P extends PathOf<K> = never>(options: PublicOptions<K, P>) {
  const { key, path, record, relations = [], perPage = 10 } = options;
  type PublicRecord = { id: Id } & Partial<RecordWith<K, P>>;
  const joins = joinsOf(record.kind, relations);
  // The list has no order, so that the service decides on it.
  const listSlice = createListSlice({
    type: `${key}/list`,
    path,
    paged: true,
    isSeparate: true,
    initial: { perPage, orderBy: "", orderDir: undefined },
  });
  const item = requestAction(`${key}/item`, async (id: Id, signal) =>
    separateEntities(await withConfirmation(record.kind, get(toPath(path, id), { signal }))),
  );

  const slice = createSlice({
    name: key,
    initialState: emptyState,
    reducers: {},
    extraReducers: (builder) =>
      builder
        .addCase(item.pending, (state, { meta }) => void (state.statuses[meta.arg] = "loading"))
        .addCase(item.fulfilled, (state, { meta }) => void (state.statuses[meta.arg] = "success"))
        .addCase(item.rejected, (state, { meta, error, payload }) => {
          if (isAbortedRequest(error)) return;
          const { code, fields } = firstError(payload) ?? {};
          state.statuses[meta.arg] = code === 404 ? "gone" : "error";
          // The settings, such as the company's name, are available even if the record is not.
          if (fields?.settings) state.records.settings = fields.settings as Records["settings"];
        })
        .addMatcher(isAnyOf(listSlice.request.fulfilled, item.fulfilled), ({ records }, { payload }) => {
          const { separateRecords: loadedRecords } = payload as ReturnType<typeof separateEntities>;
          // Replaces cached records completely, because properties may no longer be public.
          for (const [kind, found] of Object.entries(loadedRecords))
            records[kind] = kind === "settings" ? found : { ...records[kind], ...found };
        }),
  });
  addToStore({ key: `${key}.list`, reducer: listSlice.reducer });
  addToStore({ key: `${key}.seen`, reducer: slice.reducer });
  const readList = sliceReader<ReturnType<typeof listSlice.reducer>>(`${key}.list`);
  const readRecords = sliceReader<PublicState>(`${key}.seen`);
  const stateOf = (state: RootState) => readRecords(state) ?? emptyState;
  const records = (state: RootState) => stateOf(state).records;
  const useList = listHook<PublicRecord>({
    slice: listSlice,
    read: (state) => readList(state) ?? listSlice.getInitialState(),
    records,
    entity: record.kind,
    joins,
    delaysReload: false,
  });

  return {
    /** Returns the list, and loads it when the component mounts. */
    useList: () => useList({ autoload: true }),
    /** Returns a record, and loads it when the component mounts. */
    useItem(id: Id) {
      const { dispatch } = useAppStore();
      const found = useAppSelector((state) => joinRecord(records(state), record.kind, id, joins)) as PublicRecord | undefined;
      const status = useAppSelector((state) => stateOf(state).statuses[id]) ?? "unset";
      const load = useCallback(() => void dispatch(item(id)), [dispatch, id]);
      useEffect(load, [load]);
      return { item: found, status, load };
    },
    /** Returns public settings of the company, such as its name. */
    useSettings() {
      const settings = useAppSelector((state) => records(state).settings);
      return (name: string) => settings?.[name]?.value as string | undefined;
    },
  };
}
