/*
 * Builds the data of a public page by starting from the requested records and following their
 * declared links and relations recursively. All calls of the inner function fill one shared
 * result, grouped by kind and id, which also tells them which records have already been collected.
 */
import type { Id, Records } from "#common/api.ts";
import { pick } from "./kind.ts";
import { pairsOf } from "./responseBuilder.ts";
import type { Store } from "./store.ts";
import type { Row } from "./table.ts";

/** Public properties by kind. Use a function if they depend on the record. */
export type PublicProperties = Record<string, string[] | ((record: Row) => string[])>;

/** Returns records for visitors, with only public properties and relations. */
export function recordsForVisitors(store: Store, kind: string, ids: Id[], publicProperties: PublicProperties): Records {
  const data: Records = {};

  function add(name: string, recordIds: Id[]): void {
    const { record } = store.kinds.get(name)!;
    const allowed = publicProperties[name];
    // Applies to linked kinds too: a public relation to an undeclared kind fails the whole call,
    // even if no ids are linked.
    if (!allowed) throw new Error(`No public properties are declared for "${name}"`);
    const entries = (data[name] ??= {});
    // Skipping collected records ends the recursion when records refer to each other.
    const missing = recordIds.filter((id) => !entries[id]);
    for (const found of store.find(record, "id IN (SELECT value FROM json_each(?))", JSON.stringify(missing))) {
      const row: Row = found;
      const properties = typeof allowed === "function" ? allowed(row) : allowed;
      const entry: Row & { id: Id } = { id: found.id, ...pick(row, properties) };
      // Must be stored before links are followed, or a cycle would lead back here endlessly.
      entries[found.id] = entry;
      for (const property of properties) {
        // A public property "course" matches either the field "courseId" or a relation named
        // "course".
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
