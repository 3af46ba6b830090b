import { useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import type { Joins } from "../records/join.ts";
import { useRecords } from "../records/useRecords.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import { sharedSelect, type SelectQuery, type SelectSource } from "./sharedSelect.ts";

/** A search text settles for this long before the service is asked. */
const searchDelay = 500;

/** Without filters of its own a picker takes those that the store begins with. */
export type SelectOptions = Partial<SelectQuery> & {
  /** Load at once, and not only when somebody comes to choose. */
  autoload?: boolean;
};

/** The hooks of pickers: one for the dialog that shows their list, one for a closed field that shows what is chosen. */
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
    /** The list that pickers choose from, for the place where it is shown. */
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
      // before the first frame, which then shows a list that loads and not an empty one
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
        /** The service searches, sorts and pages the list; otherwise it is there as a whole. */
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
     * The chosen records, for a picker that is closed. They may be on no page that was loaded: what the list does not
     * bring is asked for one by one, and only once for all pickers that miss it.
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
        // the list may have been asked for a moment ago, by the effect above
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
        /** Those that are not to be had: they were deleted, or are nothing for this user. */
        gone: isAnswered && answer.isWhole ? missing : [],
        /** How it stands with those that are not there. A record that exists no more is nothing to wait for. */
        status: !wanted ? "success" : hasFailed ? "error" : isAnswered ? "success" : "loading",
        reload: () => (status === "error" ? void load() : setAnswer(undefined)),
      } as const;
    },
  };
}
