import type { Id } from "#common/api.ts";
import { lostKinds, type Losses, type Lost } from "#common/losses.ts";
import { isDeletedWithLinked } from "#common/record.ts";
import { userRoute, type Call, type Route } from "./call.ts";
import { dependentsOf } from "./data/dependents.ts";
import { linksOf } from "./data/links.ts";
import type { Store } from "./data/store.ts";
import { quoted } from "./data/table.ts";
import type { Resource } from "./resource.ts";
import { permitted } from "./writing.ts";

const toLostList = (counts: ReadonlyMap<string, number>): Lost[] =>
  lostKinds.flatMap((kind) => {
    const count = counts.get(kind) ?? 0;
    return count > 0 ? [{ kind, count }] : [];
  });

/** Counts, by kind, the records that are deleted together with the given ones. The given records' own rows are not counted. */
export function countDependents(store: Store, kind: string, ids: Id[]): Lost[] {
  const owned = Object.values(store.kinds.get(kind)!.record.relations).filter(({ type }) => type === "owned");
  const ownedKinds = new Set(owned.map((relation) => relation.kind));
  const countedIds = new Set(ids);
  const counts = new Map<string, number>();
  const pending = new Map([[kind, ids]]);
  // One query per kind, since there may be thousands of records. The loop also visits kinds that are added meanwhile.
  for (const [deletedKind, deletedIds] of pending) {
    pending.delete(deletedKind);
    for (const { record, condition } of dependentsOf(store.kinds, deletedKind)) {
      const isCounted = lostKinds.some((lost) => lost === record.kind) || dependentsOf(store.kinds, record.kind).length > 0;
      if (!isCounted) continue;
      const select = `SELECT id FROM (SELECT value AS deletedId FROM json_each(?)) CROSS JOIN ${quoted(record.kind)} WHERE ${condition.replace("?", "deletedId")}`;
      const found = store.all<{ id: Id }>(select, JSON.stringify(deletedIds)).flatMap(({ id }) => (countedIds.has(id) ? [] : id));
      if (found.length === 0) continue;
      for (const id of found) countedIds.add(id);
      pending.set(record.kind, [...(pending.get(record.kind) ?? []), ...found]);
      if (!ownedKinds.has(record.kind)) counts.set(record.kind, (counts.get(record.kind) ?? 0) + found.length);
    }
  }
  return toLostList(counts);
}

/** Counts, by kind, the records that lose a link when the given record is deleted. */
export function countUnlinked(store: Store, kind: string, id: Id): Lost[] {
  const counts = new Map<string, number>();
  function count(linkingKind: string, table: string, column: string) {
    const { found } = store.first<{ found: number }>(`SELECT count(*) AS found FROM ${table} WHERE ${column} = ?`, id)!;
    counts.set(linkingKind, (counts.get(linkingKind) ?? 0) + found);
  }
  for (const { record } of store.kinds.values()) {
    for (const [property, field] of Object.entries(record.fields))
      if (field.type === "link" && field.kind === kind && !isDeletedWithLinked(field))
        count(record.kind, quoted(record.kind), quoted(property));
    for (const [property, relation] of Object.entries(record.relations)) {
      // With `as`, the links belong to the deleted record itself, so the other record loses nothing.
      if (relation.type !== "links" || relation.kind !== kind || relation.as !== undefined) continue;
      const { table, to } = linksOf(record.kind, property, relation);
      count(record.kind, table, to);
    }
  }
  return toLostList(counts);
}

/** Route that counts the other records affected by a deletion. If the deletion would be refused, so is the request. */
export const lossesRoute = (
  path: string,
  kind: Resource,
  findLosses: (call: Call, id: Id) => Losses = ({ store }, id) => ({
    deleted: countDependents(store, kind.record.kind, [id]),
    left: countUnlinked(store, kind.record.kind, id),
  }),
): Route =>
  userRoute("GET", `${path}/:id/losses`, (call) => {
    const record = permitted(call, kind);
    kind.checkRemoval?.(call, record);
    return { data: findLosses(call, record.id) };
  });
