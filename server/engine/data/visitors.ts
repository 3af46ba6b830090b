import type { Id, Records } from "#common/api.ts";
import { pick } from "./kind.ts";
import { pairsOf } from "./reply.ts";
import type { Store } from "./store.ts";
import type { Row } from "./table.ts";

/** Public properties by kind. Use a function if they depend on the record. */
export type Shown = Record<string, string[] | ((record: Row) => string[])>;

/** Returns records for visitors, with only public properties and relations. */
export function showVisitors(store: Store, kind: string, ids: Id[], shown: Shown): Records {
  const data: Records = {};

  function add(name: string, wanted: Id[]): void {
    const { record } = store.kinds.get(name)!;
    const named = shown[name];
    if (!named) throw new Error(`Nothing says what visitors see of a "${name}"`);
    const present = (data[name] ??= {});
    const missing = wanted.filter((id) => !present[id]);
    for (const found of store.find(record, "id IN (SELECT value FROM json_each(?))", JSON.stringify(missing))) {
      const row: Row = found;
      const properties = typeof named === "function" ? named(row) : named;
      const entry: Row & { id: Id } = { id: found.id, ...pick(row, properties) };
      present[found.id] = entry;
      for (const property of properties) {
        const [field, relation] = [record.fields[`${property}Id`], record.relations[property]];
        if (field?.type === "link") {
          entry[property] = row[`${property}Id`];
          if (entry[property]) add(field.kind, [entry[property] as Id]);
        } else if (relation) {
          const linked = pairsOf(store, name, property, relation, [found.id]).map(({ to }) => to);
          entry[property] = linked;
          add(relation.kind, linked);
        }
      }
    }
  }

  add(kind, ids);
  return data;
}
