import { isAnyOf } from "@reduxjs/toolkit";
import type { Id } from "#common/api.ts";
import type { Joins } from "../records/join.ts";
import type { SentLists } from "../requests/listChanges.ts";
import type { RootState } from "../state/hooks.ts";
import type { SavedPaths } from "../state/saved.ts";
import { addToStore, sliceReader } from "../state/stores.ts";
import { createItemSlice, type ItemState } from "./itemSlice.ts";
import { createListSlice, type Filters, type ListState } from "./listSlice.ts";

export type EntityStoreOptions = {
  /** Key in the root store, such as "loans". It contains the item, the list and the picker's list. */
  key: string;
  /** Prefix of the action types, if it differs from the key. */
  name?: string;
  path: string;
  /** Record kind, as named in responses. */
  entity: string;
  /** Relations requested with the list, with a single record, and with the pickers' list. */
  relations?: { list?: string[]; item?: string[]; select?: string[] };
  /** Properties that contain ids of other records, with their kind. */
  joins?: Joins;
  /** Whether the service paginates, searches and filters the list. */
  paged?: boolean;
  /** Whether further pages are appended to the list. */
  appendsPages?: boolean;
  /** Delays reloading, so that several changes cause one request. Defaults to `paged`. */
  delaysReload?: boolean;
  /** Initial state of the list and of the pickers' list, where it differs from the default. */
  list?: Partial<ListState>;
  select?: Partial<ListState>;
  /** Filters a completely loaded list in the browser. Without it, the service filters. */
  matches?: (record: any, filters: Filters) => boolean;
  /** Returns the path from which a single record is loaded, if it differs. */
  loadPathOf?: (id: Id) => string | undefined;
  /** Lists that pages change without a form, by their name in bodies. */
  sentLists?: SentLists;
  /** State of the list that is saved across reloads, and the condition for saving it. */
  saved?: { list: (keyof ListState | `filters.${string}`)[]; when: SavedPaths["when"]; savedAs?: SavedPaths["savedAs"] };
  /** Returns the record's name in messages and titles, if it is not `name`. */
  nameOf?: (record: { id: string; [property: string]: unknown }) => string;
};

type EntityState = { item: ItemState; list: ListState; select: ListState };

/**
 * Creates the store of one kind of record: its list, the list of its pickers and the current record. Features with other needs can use
 * these parts directly.
 */
export function entityStore({ key, name = key, path, entity, saved, ...options }: EntityStoreOptions) {
  const {
    paged = false,
    delaysReload = paged,
    relations = {},
    joins = {},
    matches,
    nameOf = (record) => String(record.name ?? ""),
  } = options;
  const item = createItemSlice({ name, path, entity, nameOf, loadPathOf: options.loadPathOf, sentLists: options.sentLists });
  const isRemoval = item.requests.remove.fulfilled.match;
  const isChange = isAnyOf(item.requests.create.fulfilled, item.requests.update.fulfilled);
  const list = createListSlice({
    type: `${name}/list`,
    path,
    paged,
    isRemoval,
    isChange,
    appendsPages: options.appendsPages,
    initial: options.list,
  });
  const select = createListSlice({ type: `${name}/select`, path, paged, isRemoval, appendsPages: true, initial: options.select });

  addToStore({ key: `${key}.item`, reducer: item.reducer });
  addToStore({ key: `${key}.list`, reducer: list.reducer, saved: saved && { ...saved, paths: saved.list } });
  addToStore({ key: `${key}.select`, reducer: select.reducer });
  const initial = { item: item.getInitialState(), list: list.getInitialState(), select: select.getInitialState() };
  const readSlices = sliceReader<EntityState>(key);
  /** Returns the states of the item, the list and the picker's list, also before they are in the root store. */
  function read(state: RootState) {
    const slices = readSlices(state);
    return slices?.item ? slices : initial;
  }
  return { name, path, entity, relations, joins, delaysReload, matches, nameOf, read, item, list, select };
}

export type EntityStore = ReturnType<typeof entityStore>;
