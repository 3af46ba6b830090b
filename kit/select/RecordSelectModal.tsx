import { useMemo, useState } from "react";
import type { entityHooks } from "#core/entity/hooks.ts";
import type { SelectOptions } from "#core/entity/selectHooks.ts";
import { CurrentModalContext, useCurrentModal } from "../modal/CurrentModal.tsx";
import { sortByNumber, type SelectModalData, type SelectModalItem } from "./dialog/selection.ts";
import type { RecordsPage } from "./dialog/NoRecords.tsx";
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
  recordsPage?: RecordsPage;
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
  const hasOwnOrder = !isPaged && sortBy !== "name";
  const items = useMemo(() => {
    const ordered = hasOwnOrder ? sortByNumber(list, sortBy, isAscending) : list;
    const named = ordered.map((record) => toItem(record, source.nameOf));
    const byName = Map.groupBy(named, ({ name }) => name);
    const detailed = named.map((item) => (byName.get(item.name)!.length > 1 ? { ...item, detail: source.detailOf?.(item) } : item));
    return [...(extraItems ?? []), ...detailed];
  }, [list, extraItems, hasOwnOrder, isAscending, source, sortBy]);
  // Existing rows stay visible while reloading.
  const isReloading = status === "loading" && page === 0 && list.length > 0;
  const value = useMemo(() => {
    const sort = hasOwnOrder ? { orderDir: isAscending ? "asc" : "desc" } : orderBy === sortBy ? { orderBy, orderDir } : {};
    return {
      ...modal,
      data: {
        ...modal.data,
        list: items,
        status: isReloading ? "success" : status,
        loadMore: hasMore,
        ...(isPaged && { search }),
        ...((isPaged || hasOwnOrder) && { sort }),
      },
    };
  }, [modal, items, status, hasMore, search, orderBy, orderDir, isAscending, isPaged, hasOwnOrder, sortBy, isReloading]);

  return (
    <CurrentModalContext value={value}>
      <SelectModal
        {...handlers}
        isNote={source.isNote ?? handlers.isNote}
        recordsPage={source.recordsPage}
        onSearch={isPaged ? select.updateSearch : undefined}
        onSort={isPaged ? () => select.updateOrder({ field: sortBy }) : hasOwnOrder ? () => setAscending(!isAscending) : undefined}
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
