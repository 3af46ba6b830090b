import type { Reducer } from "@reduxjs/toolkit";
import type { RootState } from "./hooks.ts";
import type { SavedPaths } from "./saved.ts";

/** A part of the root store. Parts with dotted keys ("loans.list", "loans.requests") lie side by side under the first name. */
export type StoreSlice = { key: string; reducer: Reducer; saved?: Omit<SavedPaths, "key"> };

const known = new Map<string, StoreSlice>();
const followers = new Set<() => void>();
let isTold = true;

/** Whether one part would lie in the place of the other, or inside it, and so hide it. */
const collide = (one: string, other: string) => `${one}.`.startsWith(`${other}.`) || `${other}.`.startsWith(`${one}.`);

/**
 * Gives a part its place in the root store, as soon as the code that brings it has loaded. What arrives together is told
 * together, and before anything that waited for the code goes on.
 */
export function addToStore<P extends StoreSlice>(part: P): P {
  // a file that is changed while the client runs brings its parts once more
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

/** Reads a part from the root state; nothing as long as it has not joined. */
export function partReader<T>(key: string) {
  const places = key.split(".");
  return (state: RootState) =>
    places.reduce<unknown>((held, place) => (held as Record<string, unknown> | undefined)?.[place], state) as T | undefined;
}

export const storeSlices = () => [...known.values()];
export const subscribeToStoreSlices = (follow: () => void) => void followers.add(follow);
