import { useMemo, useState } from "react";
import type { entityHooks } from "#core/entity/hooks.ts";
import type { SelectOptions } from "#core/entity/selectHooks.ts";
import { CurrentModalContext, useCurrentModal } from "../modal/CurrentModal.tsx";
import { sortByNumber, type SelectModalData, type SelectModalItem } from "./dialog/selection.ts";
import type { CreationPage } from "./dialog/NoRecords.tsx";
import { SelectModal, type SelectModalProps } from "./dialog/SelectModal.tsx";

export type PickedRecord = { id: string; name?: string | null; color?: string | null; note?: string | null };

/** Source of a picker's records. */
export type RecordSource<T extends PickedRecord> = {
  hooks: Pick<ReturnType<typeof entityHooks<T>>, "useSelect" | "useSelected">;
  /** Returns the name of a record, if it is not `name`. */
  nameOf?: (record: T) => string;
  /** Returns a detail that distinguishes records with equal names. */
  detailOf?: (record: T) => string | undefined;
  /** `false` hides the notes of records. */
  isNote?: boolean;
  /** Page on which records can be created, offered if there are none. */
  creationPage?: CreationPage;
};

export type RecordListOptions = Pick<SelectOptions, "filters" | "relations"> & {
  /** Sorting field of the service for paginated lists. Complete lists are sorted by this number, descending. */
  sortBy?: string;
  /** Entries before the records, such as "No office". They have no chips. */
  extraItems?: SelectModalItem[];
};

export const toItem = <T extends PickedRecord>(record: T, nameOf?: (record: T) => string) => ({
  ...record,
  name: nameOf?.(record) ?? record.name ?? "",
});

/** Converts records to items of the dialog. Records with the same name also show a detail that distinguishes them. */
function toItems<T extends PickedRecord>(records: T[], { nameOf, detailOf }: RecordSource<T>): SelectModalItem[] {
  const items = records.map((record) => toItem(record, nameOf));
  const byName = Map.groupBy(items, ({ name }) => name);
  const isUnique = ({ name }: { name: string }) => byName.get(name)!.length === 1;
  return items.map((item) => (isUnique(item) ? item : { ...item, detail: detailOf?.(item) }));
}

type RecordSelectModalProps<T extends PickedRecord> = SelectModalProps & RecordListOptions & { source: RecordSource<T> };

/** Dialog with the records of a kind. It subscribes to their list, which closed pickers do not need to. */
export function RecordSelectModal<T extends PickedRecord>(props: RecordSelectModalProps<T>) {
  const { source, filters, relations, sortBy = "name", extraItems, ...handlers } = props;
  const modal = useCurrentModal<SelectModalData>();
  const { list, isPaged, hasMore, status, search, orderBy, orderDir, page, ...select } = source.hooks.useSelect({
    autoload: true,
    filters,
    relations,
  });
  const [isAscending, setAscending] = useState(false);
  // The service sorts paginated lists, and the dialog sorts by name. Only other orders are applied here.
  const isSortedHere = !isPaged && sortBy !== "name";
  const items = useMemo(() => {
    const sorted = isSortedHere ? sortByNumber(list, sortBy, isAscending ? "asc" : "desc") : list;
    return [...(extraItems ?? []), ...toItems(sorted, source)];
  }, [list, extraItems, isSortedHere, isAscending, source, sortBy]);
  // Existing rows stay visible while reloading.
  const isReloading = status === "loading" && page === 0 && list.length > 0;
  const value = useMemo(() => {
    const data: SelectModalData = { ...modal.data, list: items, status: isReloading ? "success" : status, loadMore: hasMore };
    if (isPaged) {
      data.search = search;
      // The sort button shows the direction only if the list is sorted by its field.
      data.sort = orderBy === sortBy ? { orderBy, orderDir } : {};
    }
    if (isSortedHere) data.sort = { orderDir: isAscending ? "asc" : "desc" };
    return { ...modal, data };
  }, [modal, items, status, hasMore, search, orderBy, orderDir, isAscending, isPaged, isSortedHere, sortBy, isReloading]);
  const sortInService = () => select.updateOrder({ field: sortBy });
  const sortHere = isSortedHere ? () => setAscending(!isAscending) : undefined;

  return (
    <CurrentModalContext value={value}>
      <SelectModal
        {...handlers}
        isNote={source.isNote ?? handlers.isNote}
        creationPage={source.creationPage}
        onSearch={isPaged ? select.updateSearch : undefined}
        onSort={isPaged ? sortInService : sortHere}
        onClear={() => (isPaged ? select.updateSearch("") : select.clear())}
        onLoadMore={() => select.changePage(page + 1)}
        onReload={select.load}
        onClose={() => {
          select.clear();
          handlers.onClose?.();
        }}
      />
    </CurrentModalContext>
  );
}
