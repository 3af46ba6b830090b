import type { Reducer } from "@reduxjs/toolkit";
import type { RootState } from "./hooks.ts";
import type { SavedPaths } from "./saved.ts";

/** A part of the root store. A dotted key ("users.common") lies inside the feature's own part. */
export type StorePart = { key: string; reducer: Reducer; saved?: SavedPaths[] };

const known = new Map<string, StorePart>();
const followers = new Set<() => void>();
let isTold = true;

/**
 * Gives a part its place in the root store, as soon as the code that brings it has loaded. What arrives together is told
 * together, and before anything that waited for the code goes on.
 */
export function addToStore<P extends StorePart>(part: P): P {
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

export const storeParts = () => [...known.values()];
export const followStoreParts = (follow: () => void) => void followers.add(follow);
