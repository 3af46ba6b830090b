import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { isRecord, mergeDeep } from "../lib/record.ts";

/** Paths of a slice that are saved across reloads, and the condition for saving them. */
export type SavedPaths = {
  key: string;
  paths: readonly string[];
  /** Conditions besides being signed in. */
  when?: { permissions?: Permission[]; module?: TenantModule | TenantModule[] };
  /** Whether the paths belong to the browser and not to the user. They are kept after signing out. */
  isShared?: boolean;
};

export const storageKey = "state";

type Tree = Record<string, unknown>;

const at = (value: unknown, path: string[]): unknown =>
  path.reduce<unknown>((held, name) => (isRecord(held) ? held[name] : undefined), value);

function put(tree: Tree, path: string[], value: unknown) {
  const last = path.at(-1)!;
  let node = tree;
  for (const name of path.slice(0, -1)) node = (node[name] ??= {}) as Tree;
  node[last] = value;
}

function drop(tree: Tree, [name = "", ...rest]: string[]) {
  const held = tree[name];
  if (rest.length && isRecord(held)) drop(held, rest);
  if (!rest.length || (isRecord(held) && !Object.keys(held).length)) delete tree[name];
}

/** Reads a value from local storage, for code that runs outside the store. */
export function readPersisted<T>(path: string | string[], fallback?: T): T | undefined {
  const [key, ...rest] = typeof path === "string" ? path.split(".") : path;
  const text = key ? readItem(key) : null;
  if (text === null) return fallback;
  try {
    return at(JSON.parse(text), rest) as T | undefined;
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

function clearStorage() {
  try {
    localStorage.removeItem(storageKey);
  } catch {
    // Missing or invalid.
  }
}

function readSavedState(): Tree {
  const saved = readPersisted<unknown>([storageKey]);
  return isRecord(saved) ? saved : {};
}

/** Merges saved state into the initial one; lists are merged by index. Only records can replace records. */
export const mergeSaved = <T>(initial: T, saved: unknown): T =>
  mergeDeep(initial, saved, (held, kept) => {
    if (Array.isArray(held)) return Array.isArray(kept) ? [...kept, ...held.slice(kept.length)] : held;
    return isRecord(held) ? held : kept;
  });

type CanKeep = (state: Tree, when: NonNullable<SavedPaths["when"]>) => boolean;

/** Applies the difference between `before` and `now` to `there`, so that tabs do not overwrite each other's changes. */
function rebase(before: unknown, now: unknown, there: unknown): unknown {
  if (there === undefined) return now;
  if (Object.is(before, now)) return there;
  if (!isRecord(before) || !isRecord(now) || !isRecord(there)) return now;
  const next = { ...there };
  for (const name of Object.keys({ ...before, ...now })) {
    if (!(name in now)) delete next[name];
    else if (!Object.is(before[name], now[name])) next[name] = rebase(before[name], now[name], there[name]);
  }
  return next;
}

const viewOf = (state: Tree) => at(state, ["auth", "view"]) ?? null;

/** Creates a function that saves changed paths. Saved state remains while the session of a reloaded page is being checked. */
export function createSaver(canKeep: CanKeep, initial: Tree) {
  const places: { path: string[]; isShared: boolean; when: SavedPaths["when"] }[] = [];
  const look = (state: Tree) =>
    places.map(({ path, isShared, when = {} }) => ({ value: at(state, path), isKept: isShared || canKeep(state, when) }));
  let held = look(initial);
  let isSignedIn = canKeep(initial, {});
  let view = viewOf(initial);

  /** Starts saving further paths, initialized with their saved state. */
  function follow(entries: SavedPaths[], state: Tree) {
    places.push(
      ...entries.flatMap(({ key, paths, isShared = false, when }) =>
        paths.map((path) => ({ path: `${key}.${path}`.split("."), isShared, when })),
      ),
    );
    held = look(state);
  }

  function save(state: Tree) {
    const [before, now] = [held, look(state)];
    const hasLeft = isSignedIn && !canKeep(state, {});
    const isChanged = now.some(
      ({ value, isKept }, index) => isKept !== before[index]!.isKept || (isKept && value !== before[index]!.value),
    );
    const stored = hasLeft || isChanged ? readSavedState() : undefined;
    // Another tab has signed in or out, so this tab must not save anything until it follows.
    if (stored && view && ![view, viewOf(state)].includes(viewOf(stored))) return;
    held = now;
    isSignedIn = canKeep(state, {});
    if (!stored) return;
    view = viewOf(state);
    const next: Tree = hasLeft ? {} : { ...stored };
    next._persist = { version: 1 };
    // Removes everything of the last user, including paths that this page could not read.
    if (hasLeft) for (const { path, isShared } of places) if (isShared) put(next, path, at(stored, path));
    for (const [index, { path }] of places.entries()) {
      const [was, is] = [before[index]!, now[index]!];
      if (is.isKept) put(next, path, rebase(was.value, is.value, at(next, path)));
      else if (was.isKept) drop(next, path);
    }
    try {
      localStorage.setItem(storageKey, JSON.stringify(next));
    } catch {
      // Storage is full or disabled. The state stays in memory, and is cleared after signing out.
      if (hasLeft) clearStorage();
    }
  }
  return { follow, save };
}
