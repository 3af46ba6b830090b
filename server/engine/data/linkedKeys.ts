import type { RecordDeclaration } from "#common/record.ts";
import type { Database } from "./database.ts";
import type { Kinds } from "./kinds.ts";
import { quoted, sortColumn } from "./table.ts";
import { syncTriggers } from "./triggers.ts";

/**
 * Adds an indexed column with the sort key of a linked record, kept up to date by triggers. "department.name" sorts by the name of the
 * record in `departmentId`.
 */
export function trackLinkedKeys(database: Database, kinds: Kinds, { kind, fields }: RecordDeclaration, path: string): void {
  const [property, linkedProperty] = path.split(".") as [string, string];
  const field = fields[`${property}Id`];
  if (field?.type !== "link") throw new Error(`${kind} cannot be sorted by ${path}: it has no link "${property}Id"`);
  const linked = kinds.get(field.kind)!.record;
  const [table, linkedTable, column, link] = [kind, linked.kind, path, `${property}Id`].map(quoted);
  const key = sortColumn(linked, linkedProperty);
  const hasColumn = database.first("SELECT 1 FROM pragma_table_info(?) WHERE name = ?", kind, path) !== undefined;
  if (!hasColumn) database.exec(`ALTER TABLE ${table} ADD COLUMN ${column}`);

  const linkedKey = (row: string) => `(SELECT linked.${key} FROM ${linkedTable} AS linked WHERE linked.id = ${row}${link})`;
  const updateRow = `UPDATE ${table} SET ${column} = ${linkedKey("new.")} WHERE _row = new._row`;
  const updateLinkingRows = `UPDATE ${table} SET ${column} = new.${key} WHERE ${link} = new.id`;
  const isNew = syncTriggers(database, {
    [`${kind}.${path}.made`]: `AFTER INSERT ON ${table} WHEN new.${link} IS NOT NULL BEGIN ${updateRow}; END`,
    [`${kind}.${path}.linked`]: `AFTER UPDATE OF ${link} ON ${table} BEGIN ${updateRow}; END`,
    // Without foreign keys, a row can be stored before the record that it links to.
    [`${kind}.${path}.named`]: `AFTER INSERT ON ${linkedTable} BEGIN ${updateLinkingRows}; END`,
    [`${kind}.${path}.renamed`]: `AFTER UPDATE OF ${key} ON ${linkedTable} BEGIN ${updateLinkingRows}; END`,
  });
  if (isNew) database.exec(`UPDATE ${table} SET ${column} = ${linkedKey(`${table}.`)}`);
}
