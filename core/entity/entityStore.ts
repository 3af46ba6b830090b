import { isAnyOf } from "@reduxjs/toolkit";
import type { Joins } from "../records/join.ts";
import type { RootState } from "../state/hooks.ts";
import type { SavedPaths } from "../state/saved.ts";
import { addToStore, partReader } from "../state/stores.ts";
import { itemPart, type ItemState } from "./itemPart.ts";
import { listPart, type Filters, type ListState } from "./listPart.ts";

export type EntityStoreOptions = {
  /** Place in the root store, where the item, the list and the choice for pickers lie side by side: "loans.list". */
  key: string;
  /** Names the actions where it differs from the key. */
  name?: string;
  path: string;
  /** The kind of record, as replies name it. */
  entity: string;
  /** Relations that the list and one record are loaded with. */
  relations?: { list?: string[]; item?: string[] };
  /** Which members hold the ids of other records, and of what kind. */
  joins?: Joins;
  /** The service pages, searches and filters the list. */
  paged?: boolean;
  /** The pages of the list add up. */
  grows?: boolean;
  /** Changes gather for a moment before the list loads again, as they always do where the service pages it. */
  waits?: boolean;
  list?: Partial<ListState>;
  select?: Partial<ListState>;
  /** Filters a list that is there as a whole. Without it the service is asked for what fits. */
  fits?: (record: any, filters: Filters) => boolean;
  /** What of the list outlives a reload, and for whom. */
  saved?: { list: (keyof ListState)[]; when: SavedPaths["when"] };
  /** How the record is called in messages and titles, where that is not its `name`. */
  nameOf?: (record: { id: string; [member: string]: unknown }) => string;
};

type EntityState = { item: ItemState; list: ListState; select: ListState };

/**
 * Everything the client keeps about one kind of record: its list, its list for pickers, the record on screen.
 * It is only these parts put together; a feature that outgrows it takes the parts themselves.
 */
export function entityStore({ key, name = key, path, entity, saved, ...options }: EntityStoreOptions) {
  const { paged = false, waits = paged, relations = {}, joins = {}, fits, nameOf = (record) => String(record.name ?? "") } = options;
  const item = itemPart({ name, path, entity, nameOf });
  const isRemoval = item.requests.remove.fulfilled.match;
  const isChange = isAnyOf(item.requests.create.fulfilled, item.requests.update.fulfilled);
  const list = listPart({ type: `${name}/list`, path, paged, isRemoval, isChange, grows: options.grows, initial: options.list });
  const select = listPart({ type: `${name}/select`, path, paged, isRemoval, grows: true, initial: options.select });

  addToStore({ key: `${key}.item`, reducer: item.reducer });
  addToStore({ key: `${key}.list`, reducer: list.reducer, saved: saved && { paths: saved.list, when: saved.when } });
  addToStore({ key: `${key}.select`, reducer: select.reducer });
  const initial = { item: item.getInitialState(), list: list.getInitialState(), select: select.getInitialState() };
  const readParts = partReader<EntityState>(key);
  /** All three join at once; others of the feature may have been there before. */
  function read(state: RootState) {
    const held = readParts(state);
    return held?.item ? held : initial;
  }
  return { name, path, entity, relations, joins, waits, fits, nameOf, read, item, list, select };
}

export type EntityStore = ReturnType<typeof entityStore>;
