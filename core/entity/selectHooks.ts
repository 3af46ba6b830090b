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
  const { entity, joins, read, part } = source;
  const takeUp = sharedSelect(source);

  function useOperations({ relations, filters = part.getInitialState().filters }: SelectOptions) {
    const appStore = useAppStore();
    const query = useRef({ relations, filters });
    query.current = { relations, filters };
    return useMemo(() => takeUp(appStore, () => query.current), [appStore]);
  }

  return {
    /** Returns the list of the picker. */
    useSelect(options: SelectOptions = {}) {
      const state = useAppSelector(read);
      const list = useRecords<T>(entity, state.ids, joins);
      const { join, take, search, clear, load, updateFilters, updateOrder, changePage, changeRowsPerPage } = useOperations(options);
      const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

      const { autoload } = options;
      useLayoutEffect(() => {
        const leave = join();
        return () => {
          clearTimeout(timer.current);
          leave();
        };
      }, [join]);
      // Runs before the first paint, which then shows a loading list instead of an empty one.
      useLayoutEffect(() => {
        if (autoload) take();
      }, [autoload, take]);

      return {
        ...state,
        load,
        updateFilters,
        updateOrder,
        changePage,
        changeRowsPerPage,
        list,
        /** Whether the service searches, sorts and paginates the list. Otherwise, it is loaded completely. */
        isPaged: part.paged,
        hasMore: part.paged && state.ids.length < state.total,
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
     * Returns the selected records for a closed picker. Records that the loaded list lacks are requested one by one, once for all pickers.
     */
    useChosen(ids: Id[], options: SelectOptions = {}) {
      const records = useRecords<T>(entity, ids, joins);
      const { join, prepare, find, load, status: statusNow } = useOperations(options);
      const known = new Set(records.map(({ id }) => id));
      const missing = ids.filter((id) => !known.has(id));
      const wanted = missing.join();
      const bringsAll = !!options.autoload && !part.paged;
      const status = useAppSelector((root) => (bringsAll && wanted ? read(root).status : "success"));
      const [answer, setAnswer] = useState<{ to: string; isWhole: boolean }>();

      const { autoload } = options;
      useEffect(() => join(), [join]);
      useEffect(() => {
        if (autoload) prepare();
      }, [autoload, prepare]);

      const isAnswered = answer?.to === wanted;
      useEffect(() => {
        // The effect above may have just requested the list.
        if (!wanted || isAnswered || status !== "success" || (bringsAll && statusNow() !== "success")) return;
        let isCurrent = true;
        void Promise.all(wanted.split(",").map(find)).then(
          (found) => isCurrent && setAnswer({ to: wanted, isWhole: !found.includes(false) }),
        );
        return () => void (isCurrent = false);
      }, [wanted, isAnswered, status, bringsAll, statusNow, find]);

      const hasFailed = status === "error" || (isAnswered && !answer.isWhole);
      return {
        records,
        /** Ids of records that were deleted or that the user cannot read. */
        gone: isAnswered && answer.isWhole ? missing : [],
        /** Status of the missing records. Deleted ones do not count as loading. */
        status: !wanted ? "success" : hasFailed ? "error" : isAnswered ? "success" : "loading",
        reload: () => (status === "error" ? void load() : setAnswer(undefined)),
      } as const;
    },
  };
}
