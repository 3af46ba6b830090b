import type { Reducer } from "@reduxjs/toolkit";
import type { RootState } from "./hooks.ts";
import type { SavedPaths } from "./saved.ts";

/** Slice of the root store. Slices with dotted keys ("loans.list", "loans.requests") share the first segment. */
export type StoreSlice = { key: string; reducer: Reducer; saved?: Omit<SavedPaths, "key"> };

const slices = new Map<string, StoreSlice>();
const listeners = new Set<() => void>();
let isNotificationScheduled = false;

/** Checks whether one key equals or contains the other. */
const collide = (one: string, other: string) => `${one}.`.startsWith(`${other}.`) || `${other}.`.startsWith(`${one}.`);

/**
 * Adds a slice to the root store when its code loads. Listeners are notified once per batch, before code that awaited the module continues.
 */
export function addToStore<P extends StoreSlice>(slice: P): P {
  // Hot reloading adds the same slices again.
  const isReloaded = import.meta.hot && slices.has(slice.key);
  const existingKey = isReloaded ? undefined : [...slices.keys()].find((key) => collide(key, slice.key));
  if (existingKey) throw new Error(`Cannot add the slice "${slice.key}": "${existingKey}" already exists`);
  slices.set(slice.key, slice);
  if (!isNotificationScheduled) queueMicrotask(notify);
  isNotificationScheduled = true;
  return slice;
}

function notify() {
  isNotificationScheduled = false;
  for (const listener of listeners) listener();
}

/** Returns a selector for a slice; undefined until the slice is added. */
export function sliceReader<T>(key: string) {
  const keys = key.split(".");
  return (state: RootState) =>
    keys.reduce<unknown>((node, name) => (node as Record<string, unknown> | undefined)?.[name], state) as T | undefined;
}

export const storeSlices = () => [...slices.values()];
export const subscribeToStoreSlices = (listener: () => void) => void listeners.add(listener);
