import { useSyncExternalStore } from "react";
import type { ApiEnvelope } from "#common/api.ts";
import type { Capability } from "#common/capabilities.ts";

// Saved across reloads, because the first page already depends on it.
const storageKey = "serverCapabilities";

function readSaved(): readonly string[] {
  try {
    return JSON.parse(localStorage.getItem(storageKey) ?? "[]") as string[];
  } catch {
    return []; // Storage is disabled or contains something else.
  }
}

let supported: readonly string[] | undefined;
const listeners = new Set<() => void>();

/** Checks whether the server has a capability that the interface does not require. A server that does not list any has none. */
export const serverSupports = (capability: Capability): boolean => (supported ??= readSaved()).includes(capability);

/** Updates the capabilities from a response. Only responses with a description of the server list them. */
export function updateCapabilities(meta: ApiEnvelope["meta"]): void {
  if (!meta?.core) return;
  const { capabilities = [] } = meta.core;
  if (capabilities.join() === (supported ??= readSaved()).join()) return;
  supported = capabilities;
  try {
    localStorage.setItem(storageKey, JSON.stringify(capabilities));
  } catch {
    // Storage is full or disabled. The next page learns them from its first response.
  }
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Like `serverSupports`, for components. */
export const useServerSupports = (capability: Capability): boolean => useSyncExternalStore(subscribe, () => serverSupports(capability));
