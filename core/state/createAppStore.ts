import { combineReducers, configureStore, isRejectedWithValue, type Middleware, type Reducer } from "@reduxjs/toolkit";
import type { FeatureDescriptor, FeatureStore } from "../feature.ts";
import { sseSlice } from "../live/sseSlice.ts";
import { recordsSlice } from "../records/recordsSlice.ts";
import { authPersistKeys, authSlice, authStoreKey, hasSessionAccess, type AuthState } from "../session/authSlice.ts";
import { corePersistPaths, coreSlice, coreStoreKey } from "./coreSlice.ts";
import type { RootState } from "./hooks.ts";
import { createSaver, mergeSaved, readSavedState } from "./saved.ts";

type ReducerTree = { [key: string]: Reducer | ReducerTree };

/** Puts each store at its place; "users.common" and "users.invite" share the part "users". */
function plant(stores: FeatureStore[]) {
  const tree: ReducerTree = {};
  for (const { key, reducer } of stores) {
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

/** A refused session is renewed or ended elsewhere; nobody else needs to hear of a 401. */
const hush401: Middleware = () => (next) => (action) => {
  if (!isRejectedWithValue(action)) return next(action);
  const [error] = [action.payload].flat() as { code?: number }[];
  return next(error?.code === 401 ? { ...action, payload: {} } : action);
};

const coreStores: FeatureStore[] = [
  { key: coreStoreKey, reducer: coreSlice.reducer, saved: [{ key: coreStoreKey, paths: corePersistPaths }] },
  { key: "sse", reducer: sseSlice.reducer },
  { key: "records", reducer: recordsSlice.reducer },
  { key: authStoreKey, reducer: authSlice.reducer, saved: [{ key: authStoreKey, paths: authPersistKeys }] },
];

/** The one store, filled with what the browser kept before anything is drawn. */
export function createAppStore(features: Pick<FeatureDescriptor, "stores">[], stores: FeatureStore[] = []) {
  const all = [...coreStores, ...stores, ...features.flatMap((feature) => feature.stores ?? [])];
  const reducer = combineReducers(plant(all)) as unknown as Reducer<RootState>;
  const initial = reducer(undefined, { type: "@@start" });
  const { _persist, ...saved } = readSavedState();
  const known = Object.fromEntries(Object.entries(saved).filter(([key]) => key in initial));

  const store = configureStore({
    reducer,
    preloadedState: mergeSaved(initial, known),
    middleware: (getDefault) => getDefault({ serializableCheck: false, immutableCheck: false }).concat(hush401),
    devTools: import.meta.env.DEV,
  });
  const save = createSaver(
    all.flatMap((part) => part.saved ?? []),
    (state, when) => hasSessionAccess({ state: state as { auth: AuthState }, ...when }),
    store.getState(),
  );
  store.subscribe(() => save(store.getState()));
  return store;
}
