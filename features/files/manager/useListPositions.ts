import { useMemo, useState } from "react";
import type { Id } from "#common/api.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { listParams, type ListQuery } from "#core/requests/query.ts";
import { useAllFiles, files } from "../store.ts";

const requestList = <Result>(query: ListQuery, extraFilters: Record<string, unknown>, signal: AbortSignal) =>
  get<Result>(["files"], { params: listParams({ ...query, filters: { ...query.filters, ...extraFilters } }), signal });

const requests = declareRequests(
  "files.places",
  {
    loadId: ({ query, index }: { query: ListQuery; index: number }, signal) => requestList<Id>(query, { index }, signal),
    loadIndex: ({ query, id }: { query: ListQuery; id: Id }, signal) => requestList<Id[]>(query, { ids: id, withIndex: true }, signal),
  },
  { showMessage: files.item.actions.touchResponse },
);

type LoadedIds = { key: string; ids: Record<number, Id> };

/** Returns the positions of files in the list, so that any of them can be opened without loading the pages between. */
export function useListPositions() {
  const { search, filters, orderBy, orderDir, ids, total } = useAllFiles();
  const { loadId, loadIndex } = requests.useRequests();
  const query = useMemo(() => ({ search, filters, orderBy, orderDir }), [search, filters, orderBy, orderDir]);
  // a position is valid only for the same search, filters and order, and until the number of files changes
  const key = JSON.stringify([query, total]);
  const [loadedPositions, setLoadedPositions] = useState<LoadedIds>({ key, ids: {} });
  const loadedIds = loadedPositions.key === key ? loadedPositions.ids : {};
  const saveId = (index: number, id: Id) =>
    setLoadedPositions((previous) => ({ key, ids: { ...(previous.key === key ? previous.ids : {}), [index]: id } }));

  return {
    total,
    /** Returns the id of the file at a position, if it has been loaded. */
    idAt: (index: number): Id | undefined => ids[index] ?? loadedIds[index],
    indexOf(id: Id): number | undefined {
      const index = ids.indexOf(id);
      if (index >= 0) return index;
      const loadedEntry = Object.entries(loadedIds).find(([, loadedId]) => loadedId === id);
      return loadedEntry && Number(loadedEntry[0]);
    },
    async loadAt(index: number): Promise<Id | undefined> {
      const response = await loadId({ query, index });
      if (response) saveId(index, response.result);
      return response?.result;
    },
    /** Resolves with undefined if the file is not in this list. */
    async loadIndexOf(id: Id): Promise<number | undefined> {
      const response = await loadIndex({ query, id });
      const index = response?.entities.file?.[id]?.index;
      if (typeof index === "number") saveId(index, id);
      return typeof index === "number" ? index : undefined;
    },
  };
}
