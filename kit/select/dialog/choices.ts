import { holdsSearched } from "#core/lib/search.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type SelectModalItem = {
  id: string;
  name: string;
  /** Shown as a dot before the name. */
  color?: string | null;
  /** A text in markdown for whoever wants to know more. */
  note?: string | null;
  /** Stands beside the name where another item is called the same. */
  detail?: string | undefined;
  className?: string;
};

/** One id, or the list of them in the order in which they were ticked. */
export type Choice = string | string[];

export type SelectSort = { orderBy?: string; orderDir?: string };

/** What the dialog reads. Its opener sets it and replaces it as a whole whenever something of it changes. */
export type SelectModalData = {
  list: SelectModalItem[];
  multi?: boolean;
  selectedId?: string;
  selectedIds?: string[];
  /** The most ids that may be chosen. */
  max?: number;
  /** The limit counts on top of the ids that were chosen before. */
  maxWithSelected?: boolean;
  loadMore?: boolean;
  exclude?: readonly string[];
  status?: RequestStatus | null;
  search?: string;
  /** The opener's own; it comes back when the sort button is pressed. */
  sort?: SelectSort;
  showSelectAll?: boolean;
};

/** How many ids may be chosen, if that is limited. */
export function limitOf({ max, maxWithSelected, selectedIds = [] }: SelectModalData): number | undefined {
  return max === undefined ? undefined : max + (maxWithSelected ? selectedIds.length : 0);
}

/** What is chosen already is offered even where it is excluded, so that the choice can be undone. */
export function withoutExcluded({ list, exclude = [], selectedId, selectedIds = [] }: SelectModalData) {
  const hidden = new Set(exclude);
  for (const id of [selectedId, ...selectedIds]) if (id) hidden.delete(id);
  return hidden.size ? list.filter(({ id }) => !hidden.has(id)) : list;
}

export function sortByName<T extends { name: string }>(list: readonly T[], language: string, isDescending: boolean): T[] {
  const { compare } = new Intl.Collator(language);
  return list.toSorted((a, b) => (isDescending ? compare(b.name, a.name) : compare(a.name, b.name)));
}

/** By a number that the records bear, the highest first unless it is turned round. */
export function sortByNumber<T extends object>(list: readonly T[], property: string, isAscending: boolean): T[] {
  const placeOf = (record: T) => Number(record[property as keyof T] ?? 0) * (isAscending ? 1 : -1);
  return list.toSorted((a, b) => placeOf(a) - placeOf(b));
}

export const searchByName = <T extends { name: string }>(list: T[], search: string): T[] =>
  search.trim() ? list.filter(({ name }) => holdsSearched(name, search)) : list;

export const toggle = (chosen: string[], id: string) => (chosen.includes(id) ? chosen.filter((held) => held !== id) : [...chosen, id]);

/** Whether "Select all" has nothing left to add: all that is shown is chosen, or as much as may be. */
export const isAllSelected = (chosen: string[], shownCount: number, limit?: number) =>
  chosen.length === (limit === undefined || chosen.length < limit ? shownCount : limit);

/** Lays the ids that an opener has added since over the choice; what was unticked meanwhile stays so. */
export function syncWithOpener(chosen: string[], before: readonly string[], now: readonly string[]): string[] {
  const added = now.filter((id) => !before.includes(id) && !chosen.includes(id));
  return added.length ? [...chosen, ...added] : chosen;
}
