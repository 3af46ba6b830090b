import { useMemo, useState } from "react";
import type { Id } from "#common/api.ts";
import { get } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { listParams, type ListQuery } from "#core/requests/query.ts";
import { useAllFiles, files } from "../store.ts";

const ask = <Result>(query: ListQuery, more: Record<string, unknown>, signal: AbortSignal) =>
  get<Result>(["files"], { params: listParams({ ...query, filters: { ...query.filters, ...more } }), signal });

const requests = declareRequests(
  "files.places",
  {
    at: ({ query, index }: { query: ListQuery; index: number }, signal) => ask<Id>(query, { index }, signal),
    of: ({ query, id }: { query: ListQuery; id: Id }, signal) => ask<Id[]>(query, { ids: id, withIndex: true }, signal),
  },
  { tell: files.item.actions.touchResponse },
);

type Known = { key: string; ids: Record<number, Id> };

/** Returns the positions of files in the list, so that any of them can be opened without loading the pages between. */
export function useListPositions() {
  const { search, filters, orderBy, orderDir, ids, total } = useAllFiles();
  const { at, of } = requests.useRequests();
  const query = useMemo(() => ({ search, filters, orderBy, orderDir }), [search, filters, orderBy, orderDir]);
  // positions change with the request and after files were removed
  const key = JSON.stringify([query, total]);
  const [known, setKnown] = useState<Known>({ key, ids: {} });
  const found = known.key === key ? known.ids : {};
  const learn = (index: number, id: Id) => setKnown((held) => ({ key, ids: { ...(held.key === key ? held.ids : {}), [index]: id } }));

  return {
    total,
    /** Returns the file at a position, if it is known. */
    idAt: (index: number): Id | undefined => ids[index] ?? found[index],
    indexOf(id: Id): number | undefined {
      const place = ids.indexOf(id);
      const other = Object.entries(found).find(([, held]) => held === id)?.[0];
      return place >= 0 ? place : other === undefined ? undefined : Number(other);
    },
    async loadAt(index: number): Promise<Id | undefined> {
      const reply = await at({ query, index });
      if (reply) learn(index, reply.result);
      return reply?.result;
    },
    /** Resolves with undefined if the file is not in this list. */
    async loadPlaceOf(id: Id): Promise<number | undefined> {
      const reply = await of({ query, id });
      const index = reply?.entities.file?.[id]?.index;
      if (typeof index === "number") learn(index, id);
      return typeof index === "number" ? index : undefined;
    },
  };
}
