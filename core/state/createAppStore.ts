import { combineReducers, configureStore, isRejectedWithValue, type Middleware, type Reducer } from "@reduxjs/toolkit";
import { sseSlice } from "../live/sseSlice.ts";
import { recordsSlice } from "../records/recordsSlice.ts";
import { authPersistKeys, authSlice, authStoreKey, hasSessionAccess, type AuthState } from "../session/authSlice.ts";
import { corePersistPaths, coreSlice, coreStoreKey } from "./coreSlice.ts";
import type { RootState } from "./hooks.ts";
import { createSaver, mergeSaved, readPersisted, storageKey } from "./saved.ts";
import { addToStore, subscribeToStoreSlices, storeSlices, type StoreSlice } from "./stores.ts";

type ReducerTree = { [key: string]: Reducer | ReducerTree };

/** Combines slices into a tree by their keys. */
function plant(parts: StoreSlice[]) {
  const tree: ReducerTree = {};
  for (const { key, reducer } of parts) {
    const places = key.split(".");
    const last = places.pop()!;
    let node = tree;
    for (const place of places) node = (node[place] ??= {}) as ReducerTree;
    node[last] = reducer;
  }
  const grow = (branch: ReducerTree): Record<string, Reducer> =>
    Object.fromEntries(
      Object.entries(branch).map(([key, value]) => [key, typeof value === "function" ? value : combineReducers(grow(value))]),
    );
  return grow(tree);
}

/** Hides 401 errors from reducers, because the session is refreshed or ended elsewhere. */
const hush401: Middleware = () => (next) => (action) => {
  if (!isRejectedWithValue(action)) return next(action);
  const [error] = [action.payload].flat() as { code?: number }[];
  return next(error?.code === 401 ? { ...action, payload: {} } : action);
};

addToStore({ key: coreStoreKey, reducer: coreSlice.reducer, saved: { paths: corePersistPaths, isShared: true } });
addToStore({ key: "sse", reducer: sseSlice.reducer });
addToStore({ key: "records", reducer: recordsSlice.reducer });
addToStore({ key: authStoreKey, reducer: authSlice.reducer, saved: { paths: authPersistKeys, isShared: true } });

/** Initializes a slice with its saved state. */
function begun({ reducer, key, saved }: StoreSlice): Reducer {
  const initial = reducer(undefined, { type: "@@start" });
  const kept = saved && readPersisted([storageKey, ...key.split(".")]);
  const start = kept === undefined ? initial : mergeSaved(initial, kept);
  return (state = start, action) => reducer(state, action);
}

/** Creates the root store. Slices can be added at any time, and are initialized with their saved state before they render. */
export function createAppStore(own: StoreSlice[] = []) {
  const parts = new Map<string, StoreSlice>();
  function takeUp(offered: StoreSlice[]) {
    const fresh = offered.filter(({ key }) => !parts.has(key));
    for (const part of fresh) parts.set(part.key, { ...part, reducer: begun(part) });
    return fresh.flatMap(({ key, saved }) => (saved ? { key, ...saved } : []));
  }
  const reducer = () => combineReducers(plant([...parts.values()])) as unknown as Reducer<RootState>;

  const first = takeUp([...own, ...storeSlices()]);
  const store = configureStore({
    reducer: reducer(),
    middleware: (getDefault) => getDefault({ serializableCheck: false, immutableCheck: false }).concat(hush401),
    devTools: import.meta.env.DEV,
  });
  const { save, follow } = createSaver(
    (state, when) => hasSessionAccess({ state: state as { auth: AuthState }, ...when }),
    store.getState(),
  );
  follow(first, store.getState());
  store.subscribe(() => save(store.getState()));
  subscribeToStoreSlices(() => {
    const before = parts.size;
    const saved = takeUp(storeSlices());
    if (parts.size === before) return;
    store.replaceReducer(reducer());
    follow(saved, store.getState());
  });
  return store;
}
