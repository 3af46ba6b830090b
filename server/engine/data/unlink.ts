import type { Store } from "./store.ts";
import { quoted } from "./table.ts";

/** What cannot be without the record goes with it; everything else only loses its link. */
export function unlink(store: Store, kind: string, id: string): void {
  for (const { record } of store.kinds.values()) {
    for (const [member, field] of Object.entries(record.fields)) {
      if (field.type !== "link" || field.kind !== kind) continue;
      if (field.required) {
        const lost = store.all<{ id: string }>(`SELECT id FROM ${quoted(record.kind)} WHERE ${quoted(member)} = ?`, id);
        for (const row of lost) store.remove(record, row.id);
      } else store.run(`UPDATE ${quoted(record.kind)} SET ${quoted(member)} = NULL WHERE ${quoted(member)} = ?`, id);
    }
    for (const relation of Object.values(record.relations)) {
      if (relation.type !== "links" || (record.kind !== kind && relation.kind !== kind)) continue;
      const table = linkTable(record.kind, relation.kind);
      store.run(`DELETE FROM ${quoted(table)} WHERE ${quoted(kind)} = ?`, id);
    }
  }
}

/** Both kinds may declare the same links; the table has one name for both. */
export const linkTable = (one: string, other: string) => [one, other].sort().join("_");
