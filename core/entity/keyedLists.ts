import type { Reducer, UnknownAction } from "@reduxjs/toolkit";
import { clear } from "../state/coreSlice.ts";
import type { ListState } from "./listSlice.ts";

type Keyed = Record<string, ListState>;
type Meta = { list?: string; arg?: { list?: string } };

/**
 * Keeps a separate list for each key that actions contain. Actions without a key, such as deletions, apply to all lists. The lists with
 * `initialKeys` exist from the start.
 */
export function keyedLists(reducer: Reducer<ListState>, initialKeys: readonly string[] = []): Reducer<Keyed> {
  const initial = Object.fromEntries(initialKeys.map((name) => [name, reducer(undefined, { type: "@@start" })]));
  return (state = initial, action: UnknownAction & { meta?: Meta }) => {
    if (clear.match(action)) return initial;
    const key = action.meta?.list ?? action.meta?.arg?.list;
    const keys = key === undefined ? Object.keys(state) : [key];
    const changed = keys.map((name) => [name, reducer(state[name], action)] as const).filter(([name, list]) => list !== state[name]);
    return changed.length ? { ...state, ...Object.fromEntries(changed) } : state;
  };
}
