import type { RecordDeclaration } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import { joinsOf, type PathOf, type RecordWith } from "../records/joined.ts";
import { requestNames } from "../records/requestNames.ts";
import type { SavedPaths } from "../state/saved.ts";
import { addToStore, sliceReader } from "../state/stores.ts";
import { keyedLists } from "./keyedLists.ts";
import { listHook } from "./listHook.ts";
import { createListSlice, type ListOptions, type ListState } from "./listSlice.ts";

type ListDeclaration<K extends Kind, P extends string> = Pick<ListOptions, "paged" | "path" | "params"> & {
  /** Key in the store, such as "locations.calendar". */
  key: string;
  record: RecordDeclaration<K>;
  /** Relations to load, which replace the ids in the records. */
  relations?: readonly P[];
  /** Relations as named in requests, if they differ, for example because responses always include them. */
  requestRelations?: string[];
  initial?: Partial<ListState>;
};

const sourceOf = <K extends Kind, P extends PathOf<K>>({ record, relations = [], requestRelations }: ListDeclaration<K, P>) => ({
  entity: record.kind,
  joins: joinsOf(record.kind, relations),
  relations: requestRelations ?? requestNames(record.kind, relations),
});

/**
 * Declares a list outside a section, such as one in a widget or in another feature's page. If it has several instances, such as the columns
 * of a board, the hook expects a key.
 */
export function declareList<K extends Kind, const P extends PathOf<K> = never>(
  options: ListDeclaration<K, P> & {
    /** Notifies the user if loading fails. */
    onError?: Parameters<typeof listHook>[0]["onError"];
    appendsPages?: boolean;
    /** Whether reloads after changes are debounced. */
    delaysReload?: boolean;
    /** State that is saved across reloads, for which lists, and the condition for saving it. */
    saved?: { lists: readonly string[]; properties: readonly (keyof ListState)[]; when: SavedPaths["when"] };
  },
) {
  const { key, path, params, paged = false, delaysReload = paged, appendsPages, initial, onError, saved } = options;
  const listSlice = createListSlice({ type: `${key}/list`, path, params, paged, appendsPages, initial });
  const paths = saved?.lists.flatMap((list) => saved.properties.map((property) => `${list}.${property}`));
  const { reducer } = addToStore({
    key,
    reducer: keyedLists(listSlice.reducer, saved?.lists),
    saved: paths && { paths, when: saved?.when },
  });
  const readAll = sliceReader<ReturnType<typeof reducer>>(key);
  const emptyList = listSlice.getInitialState();
  return listHook<RecordWith<K, P>>({
    ...sourceOf(options),
    slice: listSlice,
    delaysReload,
    onError,
    mainList: "",
    read: (state, list = "") => readAll(state)?.[list] ?? emptyList,
  });
}
