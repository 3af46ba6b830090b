import { useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import type { Joins } from "../records/join.ts";
import { useRecords } from "../records/useRecords.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import { sharedSelect, type SelectQuery, type SelectSource } from "./sharedSelect.ts";

/** Search debounce in milliseconds. */
const searchDelay = 500;

/** Options of a picker. The filters default to those of the store. */
export type SelectOptions = Partial<SelectQuery> & {
  /** Loads the list at once instead of when the picker opens. */
  autoload?: boolean;
};

/** Returns the hooks of pickers: for the dialog with the list, and for the closed field with the selected records. */
export function selectHooks<T extends { id: Id }>(source: SelectSource & { entity: string; joins: Joins }) {
  const { entity, joins, read, slice } = source;
  const createOperations = sharedSelect(source);

  function useOperations({ relations = source.relations?.select, filters = slice.getInitialState().filters }: SelectOptions) {
    const appStore = useAppStore();
    const query = useRef({ relations, filters });
    query.current = { relations, filters };
    return useMemo(() => createOperations(appStore, () => query.current), [appStore]);
  }

  return {
    /** Returns the list of the picker. */
    useSelect(options: SelectOptions = {}) {
      const state = useAppSelector(read);
      const list = useRecords<T>(entity, state.ids, joins);
      const { register, refresh, search, clear, load, updateFilters, updateOrder, changePage, changeRowsPerPage } = useOperations(options);
      const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

      const { autoload } = options;
      useLayoutEffect(() => {
        const unregister = register();
        return () => {
          clearTimeout(timer.current);
          unregister();
        };
      }, [register]);
      // Runs before the first paint, which then shows a loading list instead of an empty one.
      useLayoutEffect(() => {
        if (autoload) refresh();
      }, [autoload, refresh]);

      return {
        ...state,
        load,
        updateFilters,
        updateOrder,
        changePage,
        changeRowsPerPage,
        list,
        /** Whether the service searches, sorts and paginates the list. Otherwise, it is loaded completely. */
        isPaged: slice.paged,
        hasMore: slice.paged && state.ids.length < state.total,
        updateSearch(text: string) {
          clearTimeout(timer.current);
          timer.current = setTimeout(search, text ? searchDelay : 0, text);
        },
        clear() {
          clearTimeout(timer.current);
          clear();
        },
      };
    },

    /**
     * Returns the selected records for a closed picker. Records that the loaded list lacks are requested one by one. Several pickers share a
     * request for the same record.
     */
    useSelected(ids: Id[], options: SelectOptions = {}) {
      const records = useRecords<T>(entity, ids, joins);
      const { register, prefetch, requestRecord, load, status: getListStatus } = useOperations(options);
      const cachedIds = new Set(records.map(({ id }) => id));
      const missingIds = ids.filter((id) => !cachedIds.has(id));
      const missingKey = missingIds.join();
      // A list that loads completely probably contains the missing records, so they are not requested before it has loaded.
      const awaitsList = !!options.autoload && !slice.paged;
      const listStatus = useAppSelector((root) => (awaitsList && missingKey ? read(root).status : "success"));
      const [lookup, setLookup] = useState<{ key: string; isComplete: boolean }>();

      const { autoload } = options;
      useEffect(() => register(), [register]);
      useEffect(() => {
        if (autoload) prefetch();
      }, [autoload, prefetch]);

      const isLookedUp = lookup?.key === missingKey;
      useEffect(() => {
        if (!missingKey || isLookedUp || listStatus !== "success") return;
        // The effect above may have just requested the list, so that the rendered status is outdated.
        if (awaitsList && getListStatus() !== "success") return;
        let isCurrent = true;
        void Promise.all(missingKey.split(",").map(requestRecord)).then(
          (successes) => isCurrent && setLookup({ key: missingKey, isComplete: !successes.includes(false) }),
        );
        return () => void (isCurrent = false);
      }, [missingKey, isLookedUp, listStatus, awaitsList, getListStatus, requestRecord]);

      const hasFailed = listStatus === "error" || (isLookedUp && !lookup.isComplete);
      const isFinished = !missingKey || isLookedUp;
      const statusWithoutError = isFinished ? "success" : "loading";
      return {
        records,
        /** Ids of records that were deleted or that the user cannot read. */
        deletedIds: isLookedUp && lookup.isComplete ? missingIds : [],
        /** Status of the missing records. Deleted ones do not count as loading. */
        status: hasFailed ? "error" : statusWithoutError,
        reload: () => (listStatus === "error" ? void load() : setLookup(undefined)),
      } as const;
    },
  };
}
