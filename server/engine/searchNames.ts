import type { RecordDeclaration } from "#common/record.ts";
import type { Call } from "./call.ts";
import { visibleProperties } from "./data/kind.ts";
import type { Condition } from "./data/list.ts";
import { searchFor } from "./data/search.ts";
import { quoted } from "./data/table.ts";

/**
 * Linked records whose names are searched, by property. A record behind the linked one is declared as
 * `{ policyId: { through: policy, property: "typeId", to: type } }`.
 */
type LinkedRecords = Record<string, RecordDeclaration | { through: RecordDeclaration; property: string; to: RecordDeclaration }>;

const maxWords = 10;
const nameProperties = ["name", "firstName", "middleName", "lastName"];

/**
 * Returns the conditions for a search in the names of linked records that the user can see. They replace the normal search, so `search` is
 * empty. Suits records that link to few different ones.
 */
export function searchNames(call: Call, linkedRecords: LinkedRecords): { search: string; conditions: Condition[] } {
  const { query, store } = call;
  const words = (query.text("search") ?? "")
    .split(/[\s\0]+/)
    .filter(Boolean)
    .slice(0, maxWords);
  const sources = Object.entries(linkedRecords).flatMap(([property, target]) => {
    const [indirect, to] = "through" in target ? [target, target.to] : [undefined, target];
    const kind = store.kinds.get(to.kind)!;
    const visibleNames = nameProperties.filter((one) => one in kind.record.fields && visibleProperties(kind, call)(one));
    return visibleNames.length > 0 ? [{ property, indirect, record: kind.record, visibleNames, limit: kind.visible?.(call) }] : [];
  });
  const conditions = words.map((word): Condition => {
    const found = sources.flatMap(({ property, indirect, record, visibleNames, limit }) => {
      const match = searchFor(record, word, visibleNames)?.indexed;
      if (!match) return [];
      const ids = `SELECT id FROM ${quoted(record.kind)} WHERE (${match.sql})${limit ? ` AND (${limit.sql})` : ""}`;
      const linked = indirect ? `SELECT id FROM ${quoted(indirect.through.kind)} WHERE ${quoted(indirect.property)} IN (${ids})` : ids;
      const sql = `${quoted(property)} IN (${linked})`;
      return [{ sql, values: [...match.values, ...(limit?.values ?? [])] }];
    });
    return { sql: found.map(({ sql }) => sql).join(" OR ") || "false", values: found.flatMap(({ values }) => values) };
  });
  return { search: "", conditions };
}
