import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { delayedValue } from "#core/lazy.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { get, post, remove, withConfirmation, type ApiResponse } from "#core/requests/requests.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { patchWithLists } from "#core/requests/listChanges.ts";
import { changeParams, withSavedRelations } from "#core/requests/savedRelations.ts";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore, type RootState } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { declareUnsent } from "#core/state/unsent.ts";
import { sentFiles, toAttachments, type AttachedFile } from "#features/files/public.ts";
import { replacePages, insertPage, insertComment, removeComment, type CommentsPage, type CommentPositions } from "./positions.ts";

export type CommentEntry = RecordWith<"comment", "user" | "files">;

/** The record to which the comments belong. */
export type CommentThread = { entityType: CommentTarget; entityId: Id };

type Thread = {
  positions: CommentPositions;
  status: RequestStatus;
  isLoaded: boolean;
  /** Whether events may have been missed. */
  isStale: boolean;
  /** Number of changes so far. If it grows during a request, the positions in the response may be outdated. */
  changes: number;
};
const unset: Thread = { positions: [], status: "unset", isLoaded: false, isStale: false, changes: 0 };

type Change = { id: Id; positions: CommentPositions };

const slice = createSlice({
  name: "comments.threads",
  initialState: {} as Record<Id, Thread>,
  reducers: {
    requested: (state, { payload: id }: PayloadAction<Id>) => void (state[id] = { ...unset, ...state[id], status: "loading" }),
    failed: (state, { payload: id }: PayloadAction<Id>) => void (state[id] = { ...unset, ...state[id], status: "error" }),
    loaded(state, { payload: { id, positions } }: PayloadAction<Change>) {
      state[id] = { ...unset, ...state[id], positions, status: "success", isLoaded: true, isStale: false };
    },
    markedStale(state) {
      for (const thread of Object.values(state)) thread.isStale = true;
    },
    /** Updates the positions if they are loaded. */
    changed(state, { payload: { id, positions } }: PayloadAction<Change>) {
      const thread = state[id];
      if (!thread) return;
      thread.changes++;
      if (thread.isLoaded) thread.positions = positions;
    },
  },
  extraReducers: (builder) => builder.addCase(clear, () => ({})),
});
addToStore({ key: slice.name, reducer: slice.reducer });
const readAll = sliceReader<Record<Id, Thread>>(slice.name);
const threadOf = (state: RootState, id: Id) => readAll(state)?.[id] ?? unset;

const relations = ["user", "files"];
const params = { relations };

const maxNameLength = 40;

/** Returns the name of a comment for messages: the start of its text, or the name of its first file. */
function nameOf({ result }: ApiResponse, _: unknown, { records }: RootState) {
  const { text, files } = (records.comment?.[result] ?? {}) as Partial<{ text: string | null; files: Id[] }>;
  const plainText = text?.replaceAll(/\s+/g, " ") ?? "";
  if (plainText.length > maxNameLength) return `${plainText.slice(0, maxNameLength).trimEnd()}…`;
  return plainText || String(records.file?.[files?.[0] ?? ""]?.name ?? "");
}

type CopiedFile = { id: Id; name: string };
const lists = { files: sentFiles };
/** Records to which files of comments can be copied. */
const kindsWithFiles: { [T in CommentTarget]?: string } = { users: "user", candidates: "candidate" };

async function copyFile({ thread: { entityType, entityId }, file }: { thread: CommentThread; file: CopiedFile }) {
  const path = [entityType, "common", entityId];
  const params = { relations: ["files"] };
  const saved = await patchWithLists(
    path,
    { files: { add: toAttachments([file]) } },
    { lists, entity: kindsWithFiles[entityType]!, params },
  );
  return withSavedRelations(saved, path, params.relations);
}

async function createComment(values: CommentThread & CommentContent) {
  const created = await withConfirmation("comment", post(["comments"], values, { params: changeParams(params) }));
  return withSavedRelations(created, ["comments", created.result], relations);
}

type CommentContent = { text?: string; files?: Id[] };

const loadItem = requestAction("comments/item", (id: Id) => get(["comments", id], { params }));
const { useRequests, useRequest, useResponse, showMessage } = declareRequests(
  "comments.requests",
  {
    list: (query: CommentThread & { page?: number | undefined; id?: Id | undefined }) =>
      get<Id[]>(["comments"], { params: { ...query, relations } }),
    create: createComment,
    update: ({ id, ...values }: { id: Id; text?: string; files?: { remove: Id[] } }) =>
      withConfirmation("comment", patchWithLists(["comments", id], values, { lists, entity: "comment", params })),
    delete: (id: Id) => withConfirmation("comment", remove(["comments", id])),
    /** Copies a comment's file to the record's own files. */
    copy: copyFile,
  },
  { successMessages: { create: nameOf, update: nameOf, delete: nameOf, copy: (_, { file }) => file.name } },
);
export const useCommentsResponse = useResponse;
export const useCommentSending = () => useRequest("create").status === "loading";

function pageOf({ entities, result, meta }: ApiResponse<Id[]>): CommentsPage {
  const positionOf = (id?: Id) => Number(entities.comment?.[id ?? ""]?.ordering ?? 0);
  // not every server sends the newest comment first
  const ids = result.toSorted((one, other) => positionOf(one) - positionOf(other));
  return { ids, first: positionOf(ids[0]), total: meta?.total ?? 0 };
}

/** Maximum number of requests for a page. It is requested again if comments were created or deleted meanwhile. */
const maxAttempts = 3;
/** Time between the attempts, in milliseconds. */
const retryDelay = 150;

/** An unsent comment. */
export type CommentDraft = { text: string; files: AttachedFile[] };

/** Unsent comments are kept by record, and unsaved edits by comment. */
export const useUnsentComment = declareUnsent<CommentDraft>("comments");

/** Loads and changes comments. Each function returns undefined if the request failed. */
export function useComments() {
  const store = useAppStore();
  const requests = useRequests();
  return useMemo(() => {
    const { dispatch, getState } = store;
    const { requested, failed, loaded, changed } = slice.actions;
    const change = (id: Id, update: (positions: CommentPositions) => CommentPositions) =>
      void dispatch(changed({ id, positions: update(threadOf(getState(), id).positions) }));

    /** Loads the newest comments, a page, or those around a comment. */
    async function load(thread: CommentThread, { page, id }: { page?: number; id?: Id } = {}) {
      const { entityId } = thread;
      if (threadOf(getState(), entityId).status === "loading") return;
      dispatch(requested(entityId));
      for (let attempt = 1; ; attempt++) {
        const previousChanges = threadOf(getState(), entityId).changes;
        // the service returns page 1 by default
        const response = await requests.list({ ...thread, page: page === 1 ? undefined : page, id });
        if (!response) return void dispatch(failed(entityId));
        const { positions, changes } = threadOf(getState(), entityId);
        const isUpToDate = changes === previousChanges;
        const inserted = isUpToDate ? insertPage(positions, pageOf(response)) : undefined;
        if (inserted || attempt === maxAttempts)
          return void dispatch(loaded({ id: entityId, positions: inserted ?? replacePages(positions, pageOf(response)) }));
        await delayedValue(undefined, retryDelay);
      }
    }
    return {
      load,
      /** Loads a comment that another user created or edited. It may have been deleted since. */
      async loadComment(id: Id) {
        const error = await dispatch(loadItem(id)).unwrap().then(noop, firstError);
        if (error && error.code !== 404) dispatch(showMessage({ type: "error", data: error }));
      },
      /** Marks the comments as possibly outdated. */
      markStale: () => void dispatch(slice.actions.markedStale()),
      isRequested: (entityId: Id) => threadOf(getState(), entityId).status !== "unset",
      /** Adds a comment that another user created. */
      add: (entityId: Id, id: Id, olderId?: Id) => change(entityId, (positions) => insertComment(positions, id, olderId)),
      /** Removes a comment that another user deleted. */
      discard(entityId: Id, id: Id, ordering?: number) {
        change(entityId, (positions) => removeComment(positions, id, ordering));
        dispatch(forgetRecords({ kind: "comment", ids: [id] }));
      },
      async create(thread: CommentThread, content: CommentContent) {
        const response = await requests.create({ ...thread, ...content });
        if (!response) return undefined;
        const { entities, result: id } = response;
        change(thread.entityId, (positions) => insertComment(positions, id, entities.comment?.[id]?.follows as Id | undefined));
        return id;
      },
      update: requests.update,
      removeFile: (id: Id, file: Id) => void requests.update({ id, files: { remove: [file] } }),
      copyToRecord: (thread: CommentThread, file: CopiedFile) => void requests.copy({ thread, file }),
      async remove({ entityId }: CommentThread, id: Id) {
        if (!(await requests.delete(id))) return false;
        change(entityId, (positions) => removeComment(positions, id));
        dispatch(forgetRecords({ kind: "comment", ids: [id] }));
        return true;
      },
    };
  }, [store, requests]);
}

export const useThread = (entityId: Id) => useAppSelector((state) => threadOf(state, entityId));

/** Loads the newest comments when their record is shown, to count them before the user opens them. */
export function useThreadPreload({ entityType, entityId }: CommentThread, isEnabled = true) {
  const { load } = useComments();
  const { isLoaded, isStale } = useThread(entityId);
  useEffectOn(() => {
    if (isEnabled && (!isLoaded || isStale)) void load({ entityType, entityId });
  }, [entityType, entityId, isStale, isEnabled]);
}

/** Returns the number of comments; 0 until they are loaded. */
export const useCommentsTotal = (entityId: Id | undefined) =>
  useAppSelector((state) => (entityId ? threadOf(state, entityId).positions.length : 0));
