import { createSlice, isAnyOf, type PayloadAction } from "@reduxjs/toolkit";
import type { Id } from "#common/api.ts";
import { nameFormatter } from "../records/personNames.ts";
import { forgetRecords } from "../records/recordsSlice.ts";
import { isAbortedRequest } from "../requests/aborted.ts";
import { firstError, requestAction } from "../requests/action.ts";
import { patchWithLists, type SentLists } from "../requests/listChanges.ts";
import { toPath, lastChangeOf, isDeleted, get, post, remove as del, type ApiResponse } from "../requests/requests.ts";
import { changeParams, withSavedRelations } from "../requests/savedRelations.ts";
import { outdatedStatus, type RequestError, type RequestStatus } from "../requests/errors.ts";
import { clear } from "../state/coreSlice.ts";
import type { RootState } from "../state/hooks.ts";

/** Key for the status of a record that is being created. */
export const NEW_ITEM_KEY = "_create_";

export type FormMode = "create" | "edit" | "copy";
export type SliceResponse = { type: "success"; data: { name: string; message?: string } } | { type: "error"; data?: RequestError };

export type ItemState = {
  /** Id of the displayed record. */
  id: Id | null;
  status: Record<Id, RequestStatus>;
  /** Ids of records that were not found, or that others have deleted. */
  deletedIds: Record<Id, true>;
  /** Records whose last request failed, so that they may be incomplete. */
  failed: Record<Id, true>;
  /** The latest result to show to the user. The feature's worker shows and clears it. */
  response: SliceResponse | null;
};

type Params = { relations?: string[] };
export type Values = Record<string, unknown>;
type AnyRecord = { id: Id; [property: string]: unknown };

type ItemSliceOptions = {
  name: string;
  path: string;
  entity: string;
  /** Returns the path from which a record is loaded, if it differs from the one for changes. */
  loadPathOf?: (id: Id) => string | undefined;
  nameOf: (record: AnyRecord) => string;
  /** Lists that pages change without a form, by their name in bodies. */
  sentLists?: SentLists;
};

/** Creates the requests that load, create, update and delete single records. */
function createItemRequests({ name, path, entity, loadPathOf, sentLists = {} }: ItemSliceOptions) {
  const pathOf = (id: Id) => toPath(path, id);
  /** Adds the record to a response, for the message to the user. Throws if the server has not confirmed the request with the record. */
  const withRecord = async (response: Promise<ApiResponse>, getState: () => RootState, id?: Id) => {
    const { entities, result, meta } = await response;
    const isHidden = id !== undefined && meta?.isHidden === true;
    const record = entities[entity]?.[result] ?? (isHidden ? getState().records[entity]?.[id] : undefined);
    if (!record) throw new Error(`The response lacks the ${entity}`);
    return { entities, result, meta, record: { ...record, ...nameFormatter(entity, getState().records.settings)?.(record) } };
  };

  /** Number of the latest answered request for each record and its relations, to ignore older responses. */
  const latestResponses = new Map<string, number>();
  let requestCount = 0;

  return {
    item: requestAction(
      `${name}/item`,
      async ({ id, background = false, ...params }: { id: Id; background?: boolean } & Params, signal) => {
        const requestNumber = (requestCount += 1);
        let changeCount: number;
        let response: ApiResponse;
        // Repeats the request if the record was changed meanwhile, because the response may not include the change.
        do {
          changeCount = lastChangeOf(id);
          response = await get(toPath(loadPathOf?.(id) ?? path, id), { params, signal, background });
        } while (changeCount !== lastChangeOf(id));
        if (!response.entities[entity]?.[id] && !isDeleted(id)) throw new Error(`The response lacks the ${entity}`);
        const key = `${id} ${params.relations}`;
        // Ignores responses that a newer one overtook, which would revert later changes.
        if (requestNumber < (latestResponses.get(key) ?? 0)) return { ...response, entities: {} };
        latestResponses.set(key, requestNumber);
        return response;
      },
    ),
    create: requestAction(`${name}/create`, async ({ values, ...params }: { values: Values } & Params, _, getState) => {
      const created = await withRecord(post(toPath(path), values, { params: changeParams(params) }), getState);
      return withSavedRelations(created, pathOf(created.result), params.relations);
    }),
    update: requestAction(
      `${name}/update`,
      async ({ id, values, baseVersion, ...params }: { id: Id; values: Values; baseVersion?: string } & Params, _, getState) => {
        const response = patchWithLists(pathOf(id), values, { lists: sentLists, entity, params: changeParams(params), baseVersion });
        const updated = await withRecord(response, getState, id);
        return withSavedRelations(updated, pathOf(id), params.relations);
      },
    ),
    // Returns the deleted record for the message, without caching it again. If it was already deleted, returns the cached one.
    remove: requestAction(`${name}/delete`, async ({ id }: { id: Id }, _, getState) => {
      const { record } = await withRecord(del(pathOf(id)), getState, id);
      return record;
    }),
  };
}

/** Creates the slice for loading, creating, updating and deleting single records, with their statuses. */
export function createItemSlice(options: ItemSliceOptions) {
  const { name, entity, nameOf } = options;
  const initialState: ItemState = { id: null, status: {}, deletedIds: {}, failed: {}, response: null };
  const requests = createItemRequests(options);
  const { item, create, update, remove } = requests;
  const idOf = (argument: object) => ("id" in argument ? (argument.id as Id) : NEW_ITEM_KEY);
  const successResponse = (verb: string, record: AnyRecord): SliceResponse => ({
    type: "success",
    data: { name: verb, message: nameOf(record) },
  });

  const slice = createSlice({
    name,
    initialState,
    reducers: {
      clearResponses: (state) => void (state.response = null),
      touchResponse: (state, { payload }: PayloadAction<SliceResponse>) => void (state.response = payload),
      touchItemId(state, { payload }: PayloadAction<Id | null>) {
        state.id = payload;
        // Clears the status of an earlier attempt to create a record.
        if (payload === NEW_ITEM_KEY) delete state.status[NEW_ITEM_KEY];
      },
    },
    extraReducers: (builder) =>
      builder
        .addCase(clear, () => initialState)
        .addCase(forgetRecords, (state, { payload }) => {
          if (payload.kind !== entity) return;
          for (const id of payload.ids) {
            state.status[id] = "error";
            state.deletedIds[id] = true;
          }
        })
        .addCase(create.fulfilled, (state, { payload }) => void (state.response = successResponse("create", payload.record)))
        .addCase(update.fulfilled, (state, { payload }) => void (state.response = successResponse("update", payload.record)))
        .addCase(remove.fulfilled, (state, { payload }) => void (state.response = successResponse("delete", payload)))
        .addMatcher(isAnyOf(item.pending, create.pending, update.pending, remove.pending), (state, action) => {
          const id = idOf(action.meta.arg);
          // Background reloads keep the status, because buttons that change meanwhile would miss a click.
          const isRefresh = item.pending.match(action) && action.meta.arg.background && state.status[id] === "success";
          if (!isRefresh) state.status[id] = "loading";
          delete state.failed[id];
        })
        .addMatcher(isAnyOf(item.fulfilled, create.fulfilled, update.fulfilled, remove.fulfilled), (state, { meta }) => {
          state.status[idOf(meta.arg)] = "success";
          delete state.deletedIds[idOf(meta.arg)];
        })
        .addMatcher(isAnyOf(item.rejected, create.rejected, update.rejected, remove.rejected), (state, action) => {
          const { meta, error, payload } = action;
          if (isAbortedRequest(error)) return;
          const data = firstError(payload);
          // A conflict is not shown as an error, because the form merges the newer record and saves again.
          if (data?.code === outdatedStatus) return void (state.status[idOf(meta.arg)] = "success");
          state.status[idOf(meta.arg)] = "error";
          if (data?.code === 404) state.deletedIds[idOf(meta.arg)] = true;
          else if (item.rejected.match(action)) state.failed[idOf(meta.arg)] = true;
          state.response = { type: "error", data };
        }),
  });

  return { ...slice, requests };
}
