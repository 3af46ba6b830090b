import type { Reducer } from "@reduxjs/toolkit";
import type { RootState } from "./hooks.ts";
import type { SavedPaths } from "./saved.ts";

/** Slice of the root store. Slices with dotted keys ("loans.list", "loans.requests") share the first segment. */
export type StoreSlice = { key: string; reducer: Reducer; saved?: Omit<SavedPaths, "key"> };

const known = new Map<string, StoreSlice>();
const followers = new Set<() => void>();
let isTold = true;

/** Checks whether one key equals or contains the other. */
const collide = (one: string, other: string) => `${one}.`.startsWith(`${other}.`) || `${other}.`.startsWith(`${one}.`);

/**
 * Adds a slice to the root store when its code loads. Listeners are notified once per batch, before code that awaited the module continues.
 */
export function addToStore<P extends StoreSlice>(part: P): P {
  // Hot reloading adds the same slices again.
  const taken = [...known.keys()].find((key) => collide(key, part.key) && !(import.meta.hot && key === part.key));
  if (taken) throw new Error(`The store has no place for "${part.key}": "${taken}" is there already`);
  known.set(part.key, part);
  if (isTold) queueMicrotask(tell);
  isTold = false;
  return part;
}

function tell() {
  isTold = true;
  for (const follow of followers) follow();
}

/** Returns a selector for a slice; undefined until the slice is added. */
export function partReader<T>(key: string) {
  const places = key.split(".");
  return (state: RootState) =>
    places.reduce<unknown>((held, place) => (held as Record<string, unknown> | undefined)?.[place], state) as T | undefined;
}

export const storeSlices = () => [...known.values()];
export const subscribeToStoreSlices = (follow: () => void) => void followers.add(follow);
