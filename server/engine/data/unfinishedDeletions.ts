import type { Id } from "#common/api.ts";
import { clearableLinksTo, dependentsOf, linkRowsOf } from "./dependents.ts";
import type { Store } from "./store.ts";
import { quoted } from "./table.ts";

/** Deleted record to which other rows still refer. */
type Deletion = { deletedId: Id; kind: string };

/** Differences between the rows of a table and the result of the deletion. */
type Changes = {
  /** Conditions for the rows that are to be deleted. */
  deleted: string[];
  /** Columns that link to deleted records, with the kind of the latter. */
  unlinked: Map<string, string>;
};

/**
 * Deletions that concern too many other rows for one transaction, which are deleted or changed in portions. Until then, all queries return
 * the same as afterwards.
 */
export class UnfinishedDeletions {
  readonly #store: Store;
  #deletions: Deletion[] = [];

  constructor(store: Store) {
    this.#store = store;
    store.exec("CREATE TABLE IF NOT EXISTS unfinishedDeletion (deletedId TEXT PRIMARY KEY, kind TEXT NOT NULL)");
    this.#load();
  }

  get next(): Deletion | undefined {
    return this.#deletions[0];
  }

  add(kind: string, id: Id): void {
    this.#write("INSERT INTO unfinishedDeletion (kind, deletedId) VALUES (?, ?)", kind, id);
  }

  remove(id: Id): void {
    this.#write("DELETE FROM unfinishedDeletion WHERE deletedId = ?", id);
  }

  #write(sql: string, ...values: string[]): void {
    this.#store.run(sql, ...values);
    this.#load();
    this.#store.afterCommit(
      () => {},
      () => this.#load(),
    );
  }

  #load(): void {
    this.#deletions = this.#store.all<Deletion>("SELECT deletedId, kind FROM main.unfinishedDeletion ORDER BY rowid");
    const tables = new Map<string, Changes>();
    for (const deletion of this.#deletions) this.#collectChanges(deletion, tables);
    this.#store.replacedTables = [...tables].map(([table, changes]) => this.#replacementOf(table, changes)).join(", ");
  }

  #collectChanges({ deletedId, kind }: Deletion, tables: Map<string, Changes>): void {
    const { kinds } = this.#store;
    const id = `'${deletedId.replaceAll("'", "''")}'`;
    const changesOf = (table: string): Changes => {
      if (!tables.has(table)) tables.set(table, { deleted: [], unlinked: new Map() });
      return tables.get(table)!;
    };
    const exists = (table: string, condition: string) =>
      this.#store.first(`SELECT 1 FROM main.${table} WHERE ${condition} LIMIT 1`) !== undefined;

    for (const { record, table, condition } of dependentsOf(kinds, kind)) {
      const isDeleted = condition.replace("?", id);
      if (!exists(table, isDeleted)) continue;
      changesOf(table).deleted.push(isDeleted);
      // Rows that depend on these, such as the reactions to a comment.
      for (const nested of dependentsOf(kinds, record.kind))
        changesOf(nested.table).deleted.push(
          `EXISTS (SELECT 1 FROM (SELECT id AS parentId FROM main.${table} WHERE ${isDeleted}) WHERE ${nested.condition.replace("?", "parentId")})`,
        );
    }
    for (const { table, condition } of linkRowsOf(kinds, kind).others) {
      const isDeleted = condition.replace("?", id);
      if (exists(table, isDeleted)) changesOf(table).deleted.push(isDeleted);
    }
    for (const { table, column } of clearableLinksTo(kinds, kind)) {
      if (exists(table, `${column} = ${id}`)) changesOf(table).unlinked.set(column, kind);
    }
  }

  #replacementOf(table: string, { deleted, unlinked }: Changes): string {
    const remaining = deleted.length > 0 ? `(SELECT * FROM main.${table} WHERE (${deleted.join(" OR ")}) IS NOT TRUE)` : `main.${table}`;
    const columns = this.#store.all<{ name: string }>("SELECT name FROM pragma_table_info(?)", table.replaceAll('"', ""));
    const values = columns.map(({ name }) => {
      const column = quoted(name);
      return unlinked.has(column) ? `${linkedAlias(column)}.id AS ${column}` : `row.${column}`;
    });
    // Unlike an expression, a join still uses the index of the column.
    const joins = [...unlinked].map(([column, kind]) => {
      const linked = linkedAlias(column);
      return ` LEFT JOIN main.${quoted(kind)} AS ${linked} ON ${linked}.id = row.${column}`;
    });
    return `${table} AS NOT MATERIALIZED (SELECT ${values.join(", ")} FROM ${remaining} AS row${joins.join("")})`;
  }
}

/** Returns the name of the joined table for a column, such as "linked userId". */
const linkedAlias = (column: string) => column.replace('"', '"linked ');
