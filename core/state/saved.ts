import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { isRecord, mergeDeep } from "../lib/record.ts";
import { storeSlices } from "./stores.ts";

/** Paths of a slice that are saved across reloads, and the condition for saving them. */
export type SavedPaths = {
  key: string;
  paths: readonly string[];
  /**
   * Returns the path in the browser's storage at which another one is saved, if it is not the same as in the store. What earlier versions
   * saved at the latter is still read.
   */
  savedAs?: ((path: string) => string) | undefined;
  /** Conditions besides being signed in. */
  when?: { permissions?: Permission[]; module?: TenantModule | TenantModule[] };
  /** Whether the paths belong to the browser and not to the user. They are kept after signing out. */
  isShared?: boolean;
};

export const storageKey = "state";

type Tree = Record<string, unknown>;

const valueAt = (value: unknown, path: string[]): unknown =>
  path.reduce<unknown>((node, name) => (isRecord(node) ? node[name] : undefined), value);

function setAt(tree: Tree, path: string[], value: unknown) {
  const last = path.at(-1)!;
  let node = tree;
  for (const name of path.slice(0, -1)) node = (node[name] ??= {}) as Tree;
  node[last] = value;
}

/** Deletes a value, and the objects around it that are empty without it. */
function deleteAt(tree: Tree, [name = "", ...rest]: string[]) {
  const child = tree[name];
  if (rest.length && isRecord(child)) deleteAt(child, rest);
  if (!rest.length || (isRecord(child) && !Object.keys(child).length)) delete tree[name];
}

/** Reads a value from local storage, for code that runs outside the store. */
export function readPersisted<T>(path: string | string[], fallback?: T): T | undefined {
  const [key, ...rest] = typeof path === "string" ? path.split(".") : path;
  const text = key ? readItem(key) : null;
  if (text === null) return fallback;
  try {
    return valueAt(JSON.parse(text), rest) as T | undefined;
  } catch {
    // Plain text is a value without properties.
    return rest.length ? fallback : (text as T);
  }
}

function readItem(key: string) {
  try {
    return localStorage.getItem(key);
  } catch {
    return null; // Storage is disabled; the client works without it.
  }
}

/** Returns the saved state of a slice, or undefined. */
export function readSavedSlice({ key, paths, savedAs }: SavedPaths): unknown {
  const saved = readPersisted<unknown>([storageKey, ...key.split(".")]);
  const moved = savedAs ? paths.map((path) => ({ path, value: readPersisted([storageKey, ...savedAs(path).split(".")]) })) : [];
  const found = moved.filter(({ value }) => value !== undefined);
  if (found.length === 0) return saved;
  const merged: Tree = isRecord(saved) ? structuredClone(saved) : {};
  for (const { path, value } of found) setAt(merged, path.split("."), value);
  return merged;
}

function clearStorage() {
  try {
    localStorage.removeItem(storageKey);
  } catch {
    // Storage is disabled, so there is nothing to remove.
  }
}

function readSavedState(): Tree {
  const saved = readPersisted<unknown>([storageKey]);
  return isRecord(saved) ? saved : {};
}

/** Deletes the user's drafts, filters and similar state, because their records no longer exist. The user remains signed in. */
export function deleteSavedWork() {
  const stored = readSavedState();
  const shared = storeSlices().flatMap(({ key, saved }) => (saved?.isShared && key in stored ? [[key, stored[key]]] : []));
  try {
    localStorage.setItem(storageKey, JSON.stringify({ _persist: stored._persist, ...Object.fromEntries(shared) }));
  } catch {
    // Storage is disabled, so nothing was saved.
  }
}

/** Merges saved state into the initial one. Lists are merged by index, and an object is never replaced by another kind of value. */
export const mergeSaved = <T>(initial: T, saved: unknown): T =>
  mergeDeep(initial, saved, (initialValue, savedValue) => {
    if (Array.isArray(initialValue))
      return Array.isArray(savedValue) ? [...savedValue, ...initialValue.slice(savedValue.length)] : initialValue;
    return isRecord(initialValue) ? initialValue : savedValue;
  });

type CanSave = (state: Tree, when: NonNullable<SavedPaths["when"]>) => boolean;

/** Applies the difference between `before` and `now` to the `stored` state, so that tabs do not overwrite each other's changes. */
function rebase(before: unknown, now: unknown, stored: unknown): unknown {
  if (stored === undefined) return now;
  if (Object.is(before, now)) return stored;
  if (!isRecord(before) || !isRecord(now) || !isRecord(stored)) return now;
  const next = { ...stored };
  for (const name of Object.keys({ ...before, ...now })) {
    if (!(name in now)) delete next[name];
    else if (!Object.is(before[name], now[name])) next[name] = rebase(before[name], now[name], stored[name]);
  }
  return next;
}

type SaverOptions = {
  canSave: CanSave;
  /** Returns what identifies the session in a state, or null. */
  sessionOf: (state: Tree) => string | null;
};

/** Creates a function that saves changed paths. Saved state remains while the session of a reloaded page is being checked. */
export function createSaver({ canSave, sessionOf }: SaverOptions, initial: Tree) {
  const watchedPaths: { path: string[]; savedPath: string[]; isShared: boolean; when: SavedPaths["when"] }[] = [];
  const readPaths = (state: Tree) =>
    watchedPaths.map(({ path, isShared, when = {} }) => ({ value: valueAt(state, path), isSaved: isShared || canSave(state, when) }));
  let lastValues = readPaths(initial);
  let isSignedIn = canSave(initial, {});
  let session = sessionOf(initial);

  /** Starts saving further paths. `state` already contains their saved values. */
  function addPaths(entries: SavedPaths[], state: Tree) {
    watchedPaths.push(
      ...entries.flatMap(({ key, paths, savedAs = (path) => `${key}.${path}`, isShared = false, when }) =>
        paths.map((path) => ({ path: `${key}.${path}`.split("."), savedPath: savedAs(path).split("."), isShared, when })),
      ),
    );
    lastValues = readPaths(state);
  }

  function save(state: Tree) {
    const [before, now] = [lastValues, readPaths(state)];
    const hasSignedOut = isSignedIn && !canSave(state, {});
    const isChanged = now.some(
      ({ value, isSaved }, index) => isSaved !== before[index]!.isSaved || (isSaved && value !== before[index]!.value),
    );
    const stored = hasSignedOut || isChanged ? readSavedState() : undefined;
    // If another tab has signed in or out, this tab must not save anything until it has the same session.
    const ownSessions = [session, sessionOf(state)];
    const isOtherSession = stored && session && !ownSessions.includes(sessionOf(stored));
    if (isOtherSession) return;
    lastValues = now;
    isSignedIn = canSave(state, {});
    if (!stored) return;
    session = sessionOf(state);
    const next: Tree = hasSignedOut ? {} : { ...stored };
    // Version of the saved format.
    next._persist = { version: 1 };
    // After signing out, only the paths that belong to the browser remain.
    if (hasSignedOut) for (const { savedPath, isShared } of watchedPaths) if (isShared) setAt(next, savedPath, valueAt(stored, savedPath));
    for (const [index, { savedPath }] of watchedPaths.entries()) {
      const [previous, current] = [before[index]!, now[index]!];
      if (current.isSaved) setAt(next, savedPath, rebase(previous.value, current.value, valueAt(next, savedPath)));
      else if (previous.isSaved) deleteAt(next, savedPath);
    }
    const text = JSON.stringify(next);
    // If this tab only applied another's changes, writing them again could undo later ones.
    if (text === readItem(storageKey)) return;
    try {
      localStorage.setItem(storageKey, text);
    } catch {
      // Storage is full or disabled. The state stays in memory, and is cleared after signing out.
      if (hasSignedOut) clearStorage();
    }
  }
  return { addPaths, save };
}
