import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { isRecord, mergeDeep } from "../lib/record.ts";

/** Which paths of a store key outlive a reload, and for whom. */
export type SavedPaths = {
  key: string;
  paths: readonly string[];
  /** Further conditions, besides a signed-in user. */
  when?: { permissions?: Permission[]; module?: TenantModule | TenantModule[] };
  /** The paths belong to the browser, whoever uses it: they are always kept, also when somebody signs out. */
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

function clearStorage() {
  try {
    localStorage.removeItem(storageKey);
  } catch {
    // there is none
  }
}

function readSavedState(): Tree {
  const saved = readPersisted<unknown>([storageKey]);
  return isRecord(saved) ? saved : {};
}

/** Lays what was saved over the initial state; lists are merged element by element. Nothing else can take a record's place. */
export const mergeSaved = <T>(initial: T, saved: unknown): T =>
  mergeDeep(initial, saved, (held, kept) => {
    if (Array.isArray(held)) return Array.isArray(kept) ? [...kept, ...held.slice(kept.length)] : held;
    return isRecord(held) ? held : kept;
  });

type CanKeep = (state: Tree, when: NonNullable<SavedPaths["when"]>) => boolean;

/** Lays what changed from `before` to `now` over what is there: two tabs keep each other's drafts and choices. */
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

/**
 * Writes the paths that may be kept after every change that touches one of them. What was kept stays while the session of a
 * reloaded page is still being checked.
 */
export function createSaver(canKeep: CanKeep, initial: Tree) {
  const places: { path: string[]; isShared: boolean; when: SavedPaths["when"] }[] = [];
  const look = (state: Tree) =>
    places.map(({ path, isShared, when = {} }) => ({ value: at(state, path), isKept: isShared || canKeep(state, when) }));
  let held = look(initial);
  let isSignedIn = canKeep(initial, {});
  let view = viewOf(initial);

  /** Keeps further parts of the state from now on. They begin with what was kept of them. */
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
    // somebody has signed in or out in another tab: nothing of this one may outlive it, until it has done the same
    if (stored && view && ![view, viewOf(state)].includes(viewOf(stored))) return;
    held = now;
    isSignedIn = canKeep(state, {});
    if (!stored) return;
    view = viewOf(state);
    const next: Tree = hasLeft ? {} : { ...stored };
    next._persist = { version: 1 };
    // the next user must find nothing of the last one's, not even what this page was never allowed to take up
    if (hasLeft) for (const { path, isShared } of places) if (isShared) put(next, path, at(stored, path));
    for (const [index, { path }] of places.entries()) {
      const [was, is] = [before[index]!, now[index]!];
      if (is.isKept) put(next, path, rebase(was.value, is.value, at(next, path)));
      else if (was.isKept) drop(next, path);
    }
    try {
      localStorage.setItem(storageKey, JSON.stringify(next));
    } catch {
      // full or switched off: the store goes on in memory, but whoever has left leaves nothing
      if (hasLeft) clearStorage();
    }
  }
  return { follow, save };
}
