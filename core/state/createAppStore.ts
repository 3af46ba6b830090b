/*
 * Assembles the root store from registered slices and connects it to local storage. Importing the
 * module registers four slices; `createAppStore` then copies the registered ones into its own map,
 * wraps their reducers to start from saved state, and nests them by key. Store changes go to the
 * saver. Slices registered later take the same path, after which the root reducer is replaced.
 */
import { combineReducers, configureStore, isRejectedWithValue, type Middleware, type Reducer } from "@reduxjs/toolkit";
import { sseSlice } from "../live/sseSlice.ts";
import { recordsSlice } from "../records/recordsSlice.ts";
import { authPersistKeys, authSlice, authStoreKey, hasSessionAccess, sessionKeyOf, type AuthState } from "../session/authSlice.ts";
import { corePersistPaths, coreSlice, coreStoreKey } from "./coreSlice.ts";
import type { RootState } from "./hooks.ts";
import { createSaver, mergeSaved, readSavedSlice } from "./saved.ts";
import { addToStore, subscribeToStoreSlices, storeSlices, type StoreSlice } from "./stores.ts";

type ReducerTree = { [key: string]: Reducer | ReducerTree };

/** Combines slices into a tree by their keys. */
function buildReducers(slices: StoreSlice[]) {
  const tree: ReducerTree = {};
  for (const { key, reducer } of slices) {
    const segments = key.split(".");
    const last = segments.pop()!;
    let node = tree;
    // For "loans.list" and then "loans.requests", the first key creates the node "loans" and the
    // second reuses it, giving { loans: { list, requests } }.
    for (const segment of segments) node = (node[segment] ??= {}) as ReducerTree;
    node[last] = reducer;
  }
  const combine = (branch: ReducerTree): Record<string, Reducer> =>
    Object.fromEntries(
      Object.entries(branch).map(([key, value]) => [key, typeof value === "function" ? value : combineReducers(combine(value))]),
    );
  return combine(tree);
}

/** Hides 401 errors from reducers, because the session is refreshed or ended elsewhere. */
const hide401: Middleware = () => (next) => (action) => {
  if (!isRejectedWithValue(action)) return next(action);
  // The payload may be one error or a list, of which only the first is checked.
  const [error] = [action.payload].flat() as { code?: number }[];
  // Passes on a copy with the same type, so reducers still see the rejection, and the original
  // action keeps its error.
  return next(error?.code === 401 ? { ...action, payload: {} } : action);
};

addToStore({ key: coreStoreKey, reducer: coreSlice.reducer, saved: { paths: corePersistPaths, isShared: true } });
addToStore({ key: "sse", reducer: sseSlice.reducer });
addToStore({ key: "records", reducer: recordsSlice.reducer });
addToStore({ key: authStoreKey, reducer: authSlice.reducer, saved: { paths: authPersistKeys, isShared: true } });

/** Initializes a slice with its saved state. */
function withSavedState({ reducer, key, saved }: StoreSlice): Reducer {
  const defaultState = reducer(undefined, { type: "@@start" });
  const savedState = saved && readSavedSlice({ key, ...saved });
  const initialState = savedState === undefined ? defaultState : mergeSaved(defaultState, savedState);
  // The default applies only while the slice has no state, so later actions never bring saved
  // values back.
  return (state = initialState, action) => reducer(state, action);
}

/** Creates the root store. Slices can be added at any time, and are initialized with their saved state before they render. */
export function createAppStore(extraSlices: StoreSlice[] = []) {
  const slices = new Map<string, StoreSlice>();
  /** Adds the slices that are new, and returns their paths to save. */
  function addSlices(allSlices: StoreSlice[]) {
    // A key that is already in the map keeps its first reducer.
    const added = allSlices.filter(({ key }) => !slices.has(key));
    for (const slice of added) slices.set(slice.key, { ...slice, reducer: withSavedState(slice) });
    return added.flatMap(({ key, saved }) => (saved ? { key, ...saved } : []));
  }
  const reducer = () => combineReducers(buildReducers([...slices.values()])) as unknown as Reducer<RootState>;

  // Must run before `configureStore`, because `reducer()` reads the map.
  const savedPaths = addSlices([...extraSlices, ...storeSlices()]);
  const store = configureStore({
    reducer: reducer(),
    middleware: (getDefault) => getDefault({ serializableCheck: false, immutableCheck: false }).concat(hide401),
    devTools: import.meta.env.DEV,
  });
  const { save, addPaths } = createSaver(
    {
      canSave: (state, conditions) => hasSessionAccess({ state: state as { auth: AuthState }, ...conditions }),
      sessionOf: ({ auth }) => sessionKeyOf(auth as AuthState | undefined),
    },
    store.getState(),
  );
  addPaths(savedPaths, store.getState());
  store.subscribe(() => save(store.getState()));
  subscribeToStoreSlices(() => {
    const previousSize = slices.size;
    const newPaths = addSlices(storeSlices());
    // Compares sizes instead of checking `newPaths`, which is also empty when the new slices save
    // nothing.
    if (slices.size === previousSize) return;
    // Replacing the reducer first gives the new slices their state. `addPaths` then records those
    // values as the baseline for detecting changes.
    store.replaceReducer(reducer());
    addPaths(newPaths, store.getState());
  });
  return store;
}
