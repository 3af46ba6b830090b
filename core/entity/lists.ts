import type { RecordDeclaration } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import { joinsOf, type PathOf, type RecordWith } from "../records/joined.ts";
import { requestNames } from "../records/requestNames.ts";
import type { SavedPaths } from "../state/saved.ts";
import { addToStore, partReader } from "../state/stores.ts";
import { keyedLists } from "./keyedLists.ts";
import { listHook } from "./listHook.ts";
import { listPart, type ListOptions, type ListState } from "./listPart.ts";
import { selectHooks } from "./selectHooks.ts";

type LoneListOptions<K extends Kind, P extends string> = Pick<ListOptions, "paged" | "path" | "params"> & {
  /** Key in the store, such as "locations.calendar". */
  key: string;
  record: RecordDeclaration<K>;
  /** Relations to load, which replace the ids in the records. */
  relations?: readonly P[];
  initial?: Partial<ListState>;
};

const sourceOf = <K extends Kind, P extends PathOf<K>>({ record, relations = [] }: LoneListOptions<K, P>) => ({
  entity: record.kind,
  joins: joinsOf(record.kind, relations),
  relations: requestNames(relations),
});

/**
 * Declares a list outside a section, such as one in a widget or in another feature's page. If it has several instances, such as the columns
 * of a board, the hook expects a key.
 */
export function declareList<K extends Kind, const P extends PathOf<K> = never>(
  options: LoneListOptions<K, P> & {
    /** Notifies the user if loading fails. */
    fail?: Parameters<typeof listHook>[0]["fail"];
    grows?: boolean;
    /** Whether reloads after changes are debounced. */
    waits?: boolean;
    /** State that is saved across reloads, for which lists, and the condition for saving it. */
    saved?: { of: readonly string[]; properties: readonly (keyof ListState)[]; when: SavedPaths["when"] };
  },
) {
  const { key, path, params, paged = false, waits = paged, grows, initial, fail, saved } = options;
  const part = listPart({ type: `${key}/list`, path, params, paged, grows, initial });
  const paths = saved?.of.flatMap((list) => saved.properties.map((property) => `${list}.${property}`));
  const { reducer } = addToStore({
    key,
    reducer: keyedLists(part.reducer, saved?.of),
    saved: paths && { paths, when: saved?.when },
  });
  const readAll = partReader<ReturnType<typeof reducer>>(key);
  const none = part.getInitialState();
  return listHook<RecordWith<K, P>>({
    ...sourceOf(options),
    part,
    waits,
    fail,
    mainList: "",
    read: (state, list = "") => readAll(state)?.[list] ?? none,
  });
}

/** Declares records for a picker besides those of the section. */
export function declareChoice<K extends Kind, const P extends PathOf<K> = never>(options: LoneListOptions<K, P> & { path: string }) {
  const { key, path, paged, initial } = options;
  const part = listPart({ type: `${key}/select`, path, paged, initial, grows: true });
  addToStore({ key, reducer: part.reducer });
  const readPart = partReader<ListState>(key);
  return selectHooks<RecordWith<K, P>>({
    ...sourceOf(options),
    path,
    name: key,
    part,
    read: (state) => readPart(state) ?? part.getInitialState(),
  });
}
