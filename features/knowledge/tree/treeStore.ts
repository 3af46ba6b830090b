import { createSlice, isAnyOf, type PayloadAction } from "@reduxjs/toolkit";
import type { Id, Records } from "#common/api.ts";
import { isSame } from "#core/lib/same.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { requestAction } from "#core/requests/action.ts";
import { mergeRecords } from "#core/requests/allPages.ts";
import { get } from "#core/requests/requests.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { rootKey } from "#kit/tree/rows.ts";
import { reloadArticle, knowledge } from "../store.ts";

type TreeState = {
  /** The children of each parent that was expanded before. */
  levels: Record<Id, Id[]>;
  /** The latest request for each level; older responses are ignored. */
  latestRequests: Record<Id, string>;
  expanded: Id[];
  /** The ancestors of the article in the URL, from the top. */
  ancestors: Id[];
  status: RequestStatus;
  /** Increases with every change that may have moved articles, also with rejected ones, whose new order the tree already shows. */
  changeCount: number;
  /** Where the search finds words: only in the names of articles, or also in their texts. */
  searchIn: ("name" | "text")[];
};

const initialState: TreeState = {
  levels: {},
  latestRequests: {},
  expanded: [],
  ancestors: [],
  status: "unset",
  changeCount: 0,
  searchIn: ["name"],
};

/** Loads the children of articles, or the top articles for `rootKey`. Servers do not expect both in one request. */
export const loadLevels = requestAction("knowledge/levels", async ({ parents }: { parents: Id[] }, signal) => {
  const { root = [], articles = [] } = Object.groupBy(parents, (id) => (id === rootKey ? "root" : "articles"));
  const responses = await Promise.all(
    [root, articles]
      .filter((parentIds) => parentIds.length > 0)
      .map((parentIds) => get<Id[]>(["knowledge", "common"], { params: { parentIds, relations: ["parent"] }, signal })),
  );
  return {
    entities: responses.reduce<Records>((all, { entities }) => mergeRecords(all, entities), {}),
    result: responses.flatMap(({ result }) => result ?? []),
    outdatedIds: new Set(responses.flatMap(({ outdatedIds = [] }) => [...outdatedIds])),
  };
});

const { item, create, update, remove } = knowledge.store.item.requests;
const parentOf = (article: Record<string, unknown> | undefined) => (article?.parentId as Id | null | undefined) ?? rootKey;

/** Sorts articles as in the tree, because not every server sends them in this order. */
const sortSiblings = (ids: Id[], articles: Records[string] = {}) =>
  ids.toSorted((one, other) => Number(articles[one]?.ordering ?? 0) - Number(articles[other]?.ordering ?? 0));

/** Returns all ancestors of the article in a response, from the top. */
const ancestorsIn = ({ meta }: { meta?: Record<string, unknown> }) => meta?.parent as Id[] | undefined;

/** Removes deleted articles, whose children must not be requested again. */
function forgetArticles(state: TreeState, deleted: Id[]): void {
  const isLeft = (id: Id) => !deleted.includes(id);
  state.expanded = state.expanded.filter(isLeft);
  for (const [parent, ids] of Object.entries(state.levels)) state.levels[parent] = ids.filter(isLeft);
}

const slice = createSlice({
  name: "knowledge/tree",
  initialState,
  reducers: {
    setExpanded: (state, { payload }: PayloadAction<Id[]>) => void (state.expanded = [...new Set(payload)]),
    setLevel: (state, { payload }: PayloadAction<{ parent: Id; ids: Id[] }>) => void (state.levels[payload.parent] = payload.ids),
    setSearchIn: (state, { payload }: PayloadAction<TreeState["searchIn"]>) => void (state.searchIn = payload),
  },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(loadLevels.pending, (state, { meta }) => {
        state.status = "loading";
        for (const parent of meta.arg.parents) state.latestRequests[parent] = meta.requestId;
      })
      .addCase(loadLevels.fulfilled, (state, { payload, meta }) => {
        state.status = "success";
        const articles = payload.entities.knowledgeArticle;
        const sorted = sortSiblings(payload.result, articles);
        for (const parent of meta.arg.parents)
          if (state.latestRequests[parent] === meta.requestId)
            state.levels[parent] = sorted.filter((id) => parentOf(articles?.[id]) === parent);
      })
      .addCase(loadLevels.rejected, (state) => void (state.status = "error"))
      .addCase(item.fulfilled, (state, { payload, meta }) => {
        // background reloads expand nothing
        if (meta.arg.background) return;
        const ancestors = ancestorsIn(payload) ?? [rootKey];
        if (!isSame(ancestors, state.ancestors)) state.ancestors = ancestors;
        state.expanded = [...new Set([...state.expanded, ...ancestors])];
      })
      .addCase(remove.fulfilled, (state, { meta }) => forgetArticles(state, [meta.arg.id]))
      .addCase(forgetRecords, (state, { payload: { kind, ids } }) => {
        if (kind === "knowledgeArticle") forgetArticles(state, ids);
      })
      .addMatcher(isAnyOf(item.fulfilled, reloadArticle.fulfilled), (state, { payload }) => {
        const articles = payload.entities.knowledgeArticle;
        const children = articles?.[payload.result]?.children;
        if (children) state.levels[payload.result] = sortSiblings(children, articles);
      })
      .addMatcher(isAnyOf(create.fulfilled, update.fulfilled), (state, { payload }) => {
        // shows where the saved article is
        state.expanded = [...new Set([...state.expanded, ...(ancestorsIn(payload) ?? [])])];
      })
      .addMatcher(isAnyOf(create.fulfilled, update.fulfilled, update.rejected, remove.fulfilled), (state) => void (state.changeCount += 1)),
});

const { reducer } = addToStore({
  key: "knowledge.tree",
  reducer: slice.reducer,
  saved: {
    paths: ["searchIn"],
    savedAs: () => "knowledge.common.search.searchParams",
    when: { permissions: ["knowledge.module.public.read"], module: "hr" },
  },
});
const read = sliceReader<ReturnType<typeof reducer>>("knowledge.tree");
export const readTree: (...state: Parameters<typeof read>) => TreeState = (state) => read(state) ?? initialState;
export const { setExpanded, setLevel, setSearchIn } = slice.actions;
