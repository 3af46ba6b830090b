import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { delayedValue } from "#core/lazy.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { get, patch, post, remove, type Reply } from "#core/requests/ask.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { noop, type RequestStatus } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore, type RootState } from "#core/state/hooks.ts";
import { addToStore, partReader } from "#core/state/stores.ts";
import { declareUnsent } from "#core/state/unsent.ts";
import type { AttachedFile } from "#features/files/public.ts";
import { replacePages, insertPage, withNew, without, type CommentsPage, type CommentPositions } from "./places.ts";

export type CommentEntry = RecordWith<"comment", "user" | "files">;

/** The record to which the comments belong. */
export type CommentThread = { entityType: CommentTarget; entityId: Id };

type Thread = {
  places: CommentPositions;
  status: RequestStatus;
  isLoaded: boolean;
  /** Whether events may have been missed. */
  isDoubted: boolean;
  /** Counts changes: positions in a response that was requested earlier may be outdated. */
  changes: number;
};
const unset: Thread = { places: [], status: "unset", isLoaded: false, isDoubted: false, changes: 0 };

type Change = { id: Id; places: CommentPositions };

const slice = createSlice({
  name: "comments.threads",
  initialState: {} as Record<Id, Thread>,
  reducers: {
    asked: (state, { payload: id }: PayloadAction<Id>) => void (state[id] = { ...unset, ...state[id], status: "loading" }),
    failed: (state, { payload: id }: PayloadAction<Id>) => void (state[id] = { ...unset, ...state[id], status: "error" }),
    loaded(state, { payload: { id, places } }: PayloadAction<Change>) {
      state[id] = { ...unset, ...state[id], places, status: "success", isLoaded: true, isDoubted: false };
    },
    doubted(state) {
      for (const thread of Object.values(state)) thread.isDoubted = true;
    },
    /** Comments that are not loaded have no positions to update. */
    changed(state, { payload: { id, places } }: PayloadAction<Change>) {
      const thread = state[id];
      if (!thread) return;
      thread.changes++;
      if (thread.isLoaded) thread.places = places;
    },
  },
  extraReducers: (builder) => builder.addCase(clear, () => ({})),
});
addToStore({ key: slice.name, reducer: slice.reducer });
const readAll = partReader<Record<Id, Thread>>(slice.name);
const threadOf = (state: RootState, id: Id) => readAll(state)?.[id] ?? unset;

const relations = ["user", "files"];
const params = { relations };

/** Returns the name of a comment for messages: its beginning, or its file. */
function nameOf({ entities, result }: Reply) {
  const { text, files } = (entities.comment?.[result] ?? {}) as Partial<{ text: string | null; files: Id[] }>;
  const words = text?.replaceAll(/\s+/g, " ") ?? "";
  return words.length > 40 ? `${words.slice(0, 40).trimEnd()}…` : words || String(entities.file?.[files?.[0] ?? ""]?.name ?? "");
}

type CopiedFile = { id: Id; name: string };

type Written = { text?: string; files?: Id[] };

const item = requestAction("comments/item", (id: Id) => get(["comments", id], { params }));
const { useRequests, useRequest, useResponse, tell } = declareRequests(
  "comments.requests",
  {
    list: (asked: CommentThread & { page?: number | undefined; id?: Id | undefined }) =>
      get<Id[]>(["comments"], { params: { ...asked, relations } }),
    create: (values: CommentThread & Written) => post(["comments"], values, { params }),
    update: ({ id, ...values }: { id: Id; text?: string; files?: Id[] | { remove: Id[] } }) => patch(["comments", id], values, { params }),
    delete: (id: Id) => remove(["comments", id], undefined, { params }),
    /** Copies a file to the record itself. */
    copy: ({ place: { entityType, entityId }, file }: { place: CommentThread; file: CopiedFile }) =>
      patch([entityType, "common", entityId], { files: { add: [file.id] } }, { params: { relations: ["files"] } }),
  },
  { tells: { create: nameOf, update: nameOf, delete: nameOf, copy: (_, { file }) => file.name } },
);
export const useCommentsResponse = useResponse;
export const useCommentSending = () => useRequest("create").status === "loading";

const pageOf = ({ entities, result, meta }: Reply<Id[]>): CommentsPage => ({
  ids: result,
  first: (entities.comment?.[result[0] ?? ""]?.ordering as number | undefined) ?? 0,
  total: meta?.total ?? 0,
});

/** Maximum number of attempts to load a page while others create and delete comments. */
const attempts = 3;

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
    const { asked, failed, loaded, changed } = slice.actions;
    const change = (id: Id, to: (places: CommentPositions) => CommentPositions) =>
      void dispatch(changed({ id, places: to(threadOf(getState(), id).places) }));

    /** Loads the newest comments, a page, or those around a comment. */
    async function load(place: CommentThread, { page, id }: { page?: number; id?: Id } = {}) {
      const { entityId } = place;
      if (threadOf(getState(), entityId).status === "loading") return;
      dispatch(asked(entityId));
      for (let attempt = 1; ; attempt++) {
        const before = threadOf(getState(), entityId).changes;
        const reply = await requests.list({ ...place, page: page === 1 ? undefined : page, id });
        if (!reply) return void dispatch(failed(entityId));
        const { places, changes } = threadOf(getState(), entityId);
        const fitting = changes === before ? insertPage(places, pageOf(reply)) : undefined;
        if (fitting || attempt === attempts)
          return void dispatch(loaded({ id: entityId, places: fitting ?? replacePages(places, pageOf(reply)) }));
        await delayedValue(undefined, 150);
      }
    }
    return {
      load,
      /** Loads a comment that another user created or edited. It may have been deleted since. */
      async follow(id: Id) {
        const error = await dispatch(item(id)).unwrap().then(noop, firstError);
        if (error && error.code !== 404) dispatch(tell({ type: "error", data: error }));
      },
      /** Marks the comments as possibly outdated. */
      doubt: () => void dispatch(slice.actions.doubted()),
      isKnown: (entityId: Id) => threadOf(getState(), entityId).status !== "unset",
      add: (entityId: Id, id: Id, follows?: Id) => change(entityId, (places) => withNew(places, id, follows)),
      drop(entityId: Id, id: Id, ordering?: number) {
        change(entityId, (places) => without(places, id, ordering));
        dispatch(forgetRecords({ kind: "comment", ids: [id] }));
      },
      async write(place: CommentThread, written: Written) {
        const reply = await requests.create({ ...place, ...written });
        if (!reply) return undefined;
        const { entities, result: id } = reply;
        change(place.entityId, (places) => withNew(places, id, entities.comment?.[id]?.follows as Id | undefined));
        return id;
      },
      update: requests.update,
      dropFile: (id: Id, file: Id) => void requests.update({ id, files: { remove: [file] } }),
      copyToRecord: (place: CommentThread, file: CopiedFile) => void requests.copy({ place, file }),
      async remove({ entityId }: CommentThread, id: Id) {
        if (!(await requests.delete(id))) return false;
        change(entityId, (places) => without(places, id));
        dispatch(forgetRecords({ kind: "comment", ids: [id] }));
        return true;
      },
    };
  }, [store, requests]);
}

export const useThread = (entityId: Id) => useAppSelector((state) => threadOf(state, entityId));

/** Loads the newest comments when their record is shown, to count them before the user opens them. */
export function useLoadedThread({ entityType, entityId }: CommentThread, isAsked = true) {
  const { load } = useComments();
  const { isLoaded, isDoubted } = useThread(entityId);
  useChangeEffect(() => {
    if (isAsked && (!isLoaded || isDoubted)) void load({ entityType, entityId });
  }, [entityType, entityId, isDoubted, isAsked]);
}

/** Returns the number of comments; undefined until they were loaded. */
export const useCommentsTotal = (entityId: Id | undefined) =>
  useAppSelector((state) => (entityId ? threadOf(state, entityId).places.length : 0));
