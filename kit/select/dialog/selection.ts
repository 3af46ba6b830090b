import { nameMatchesSearch } from "#core/lib/search.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type SelectModalItem = {
  id: string;
  name: string;
  /** Colour of the dot before the name. */
  color?: string | null;
  /** Description in markdown. */
  note?: string | null;
  /** Shown next to the name if another item has the same one. */
  detail?: string | undefined;
  className?: string;
};

/** Selected id, or ids in the order of selection. */
export type Selection = string | string[];

export type SelectSort = { orderBy?: string; orderDir?: string };

/** Data of the dialog. The caller replaces it on changes. */
export type SelectModalData = {
  list: SelectModalItem[];
  multi?: boolean;
  selectedId?: string;
  selectedIds?: string[];
  /** Maximum number of ids. */
  max?: number;
  /** Whether `max` excludes the initially selected ids. */
  maxWithSelected?: boolean;
  /** Whether more records can be loaded. */
  loadMore?: boolean;
  exclude?: readonly string[];
  status?: RequestStatus | null;
  search?: string;
  /** Current order of a list that the caller sorts. The sort button passes it to `onSort`. */
  sort?: SelectSort;
  showSelectAll?: boolean;
};

/** Returns the maximum number of ids, if there is one. */
export function limitOf({ max, maxWithSelected, selectedIds = [] }: SelectModalData): number | undefined {
  return max === undefined ? undefined : max + (maxWithSelected ? selectedIds.length : 0);
}

/** Removes excluded records, except for selected ones, which can then be deselected. */
export function withoutExcluded({ list, exclude = [], selectedId, selectedIds = [] }: SelectModalData) {
  const hidden = new Set(exclude);
  for (const id of [selectedId, ...selectedIds]) if (id) hidden.delete(id);
  return hidden.size ? list.filter(({ id }) => !hidden.has(id)) : list;
}

type Direction = "asc" | "desc";

export function sortByName<T extends { name: string }>(list: readonly T[], language: string, direction: Direction): T[] {
  const { compare } = new Intl.Collator(language);
  return list.toSorted((a, b) => (direction === "asc" ? compare(a.name, b.name) : compare(b.name, a.name)));
}

/** Sorts by a numeric property. */
export function sortByNumber<T extends object>(list: readonly T[], property: string, direction: Direction): T[] {
  const numberOf = (record: T) => Number(record[property as keyof T] ?? 0);
  return list.toSorted((a, b) => (direction === "asc" ? numberOf(a) - numberOf(b) : numberOf(b) - numberOf(a)));
}

export const searchByName = <T extends { name: string }>(list: T[], search: string): T[] =>
  search.trim() ? list.filter(({ name }) => nameMatchesSearch(name, search)) : list;

export const toggle = (selected: string[], id: string) =>
  selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id];

/** Checks whether all displayed rows, or the maximum, are selected. */
export const isAllSelected = (selected: string[], shownCount: number, limit = Infinity) =>
  selected.length < limit ? selected.length === shownCount : selected.length === limit;

/** Adds the ids that the caller has added between `before` and `now`. Ids that the user has deselected are not added again. */
export function addCallerIds(selected: string[], before: readonly string[], now: readonly string[]): string[] {
  const added = now.filter((id) => !before.includes(id) && !selected.includes(id));
  return added.length ? [...selected, ...added] : selected;
}
