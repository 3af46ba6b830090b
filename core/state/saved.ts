import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { isRecord, mergeDeep } from "../lib/record.ts";

/** Which paths of a store key outlive a reload, and for whom. */
export type SavedPaths = {
  key: string;
  paths: string[];
  /** Without it the paths are always kept; an empty record asks for a signed-in user only. */
  when?: { permissions?: Permission[]; module?: TenantModule | TenantModule[] };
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

/** Reads a value straight out of local storage, for code that runs before or beside the store. */
export function readPersisted<T>(path: string | string[], fallback?: T): T | undefined {
  const [key, ...rest] = typeof path === "string" ? path.split(".") : path;
  const text = key ? readItem(key) : null;
  if (text === null) return fallback;
  try {
    return at(JSON.parse(text), rest) as T | undefined;
  } catch {
    // a bare text is its own value, but it has no members
    return rest.length ? fallback : (text as T);
  }
}

function readItem(key: string) {
  try {
    return localStorage.getItem(key);
  } catch {
    return null; // storage is switched off: the client works without it
  }
}

export function readSavedState(): Tree {
  const saved = readPersisted<unknown>([storageKey]);
  return isRecord(saved) ? saved : {};
}

/** Lays what was saved over the initial state; lists are merged element by element. Nothing else can take a record's place. */
export const mergeSaved = <T>(initial: T, saved: unknown): T =>
  mergeDeep(initial, saved, (held, kept) => {
    if (Array.isArray(held)) return Array.isArray(kept) ? [...kept, ...held.slice(kept.length)] : held;
    return isRecord(held) ? held : kept;
  });

type MayKeep = (state: Tree, when: NonNullable<SavedPaths["when"]>) => boolean;
type Value = { path: string[]; value: unknown };

const isSame = (a: Value[], b: Value[]) =>
  a.length === b.length && a.every(({ path, value }, index) => value === b[index]!.value && path.join() === b[index]!.path.join());

/**
 * Writes the paths that may be kept after every change that touches one of them.
 * Only the store keys that changed in this tab are replaced, so that two tabs do not undo each other's drafts and settings,
 * and what was kept stays while the session of a reloaded page is still being checked.
 */
export function createSaver(entries: SavedPaths[], mayKeep: MayKeep, initial: Tree) {
  const collect = (state: Tree, key: string): Value[] =>
    entries
      .filter((entry) => entry.key === key && (!entry.when || mayKeep(state, entry.when)))
      .flatMap((entry) => entry.paths.map((path) => ({ path: path.split("."), value: at(state[key], path.split(".")) })))
      .filter(({ value }) => value !== undefined);

  const written = new Map(entries.map(({ key }) => [key, collect(initial, key)]));
  let isSignedIn = mayKeep(initial, {});

  return function save(state: Tree) {
    // the next user must find nothing of the last one's, not even what this page was never allowed to take up
    const wasSignedIn = isSignedIn;
    isSignedIn = mayKeep(state, {});
    const hasLeft = wasSignedIn && !isSignedIn;
    const changed: [string, Value[]][] = [];
    for (const [key, before] of written) {
      const values = collect(state, key);
      if (hasLeft || !isSame(values, before)) changed.push([key, values]);
    }
    if (!changed.length) return;

    const next: Tree = { ...readSavedState(), _persist: { version: 1 } };
    for (const [key, values] of changed) {
      written.set(key, values);
      const part: Tree = {};
      for (const { path, value } of values) put(part, path, value);
      if (values.length) next[key] = part;
      else delete next[key];
    }
    try {
      localStorage.setItem(storageKey, JSON.stringify(next));
    } catch {
      // full or switched off: the store goes on in memory
    }
  };
}
