import { linksOf } from "./links.ts";
import type { Store } from "./store.ts";
import { quoted } from "./table.ts";

/** What cannot be without the record goes with it; everything else only loses its link. */
export function unlink(store: Store, kind: string, id: string): void {
  for (const { record } of store.kinds.values()) {
    for (const [member, field] of Object.entries(record.fields)) {
      if (field.type !== "link" || field.kind !== kind) continue;
      if (field.required || field.owner) {
        const lost = store.all<{ id: string }>(`SELECT id FROM ${quoted(record.kind)} WHERE ${quoted(member)} = ?`, id);
        for (const row of lost) store.remove(record, row.id);
      } else store.run(`UPDATE ${quoted(record.kind)} SET ${quoted(member)} = NULL WHERE ${quoted(member)} = ?`, id);
    }
    for (const [member, relation] of Object.entries(record.relations)) {
      if (relation.type !== "links") continue;
      const { table, from, to } = linksOf(record.kind, member, relation);
      if (record.kind === kind) store.run(`DELETE FROM ${table} WHERE ${from} = ?`, id);
      if (relation.kind === kind) store.run(`DELETE FROM ${table} WHERE ${to} = ?`, id);
    }
  }
}
