import { noop } from "#core/requests/errors.ts";
import type { PickedRecord, RecordSource } from "./RecordSelectModal.tsx";

const state = { status: "success", search: "", filters: {}, orderBy: "name", orderDir: "asc", page: 0, perPage: 0 } as const;
const operations = { clear: noop, updateSearch: noop, updateFilters: noop, updateOrder: noop, changePage: noop, changeRowsPerPage: noop };

/** Lets pickers choose from a list that the client itself has, as they do from the records of the service. */
export const localRecords = <T extends PickedRecord>(useAll: () => T[]): RecordSource<T>["hooks"] => ({
  useSelect() {
    const list = useAll();
    return { ...state, ...operations, load: async () => {}, list, ids: [], total: list.length, isPaged: false, hasMore: false };
  },
  useChosen: (ids) => ({ records: useAll().filter(({ id }) => ids.includes(id)), gone: [], status: "success", reload: noop }),
});
