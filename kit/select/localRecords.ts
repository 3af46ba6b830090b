/*
 * Gives a list in the client the same hooks as records from the service, so the pickers can use
 * either. The list is reported as complete, and the operations for searching, sorting and paging
 * do nothing.
 */
import { noop } from "#core/requests/errors.ts";
import type { PickedRecord, RecordSource } from "./RecordSelectModal.tsx";

const state = { status: "success", search: "", filters: {}, orderBy: "name", orderDir: "asc", page: 0, perPage: 0 } as const;
const operations = { clear: noop, updateSearch: noop, updateFilters: noop, updateOrder: noop, changePage: noop, changeRowsPerPage: noop };

/** Creates picker hooks for a list that is available in the client. */
export const localRecords = <T extends PickedRecord>(useAll: () => T[]): RecordSource<T>["hooks"] => ({
  useSelect() {
    const list = useAll();
    return { ...state, ...operations, load: async () => {}, list, ids: [], total: list.length, isPaged: false, hasMore: false };
  },
  // Ids without a record are left out, and not reported as deleted.
  useSelected: (ids) => ({ records: useAll().filter(({ id }) => ids.includes(id)), deletedIds: [], status: "success", reload: noop }),
});
