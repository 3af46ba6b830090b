import { DatabaseSync, type SQLInputValue, type StatementSync } from "node:sqlite";

export type Value = SQLInputValue;
/** A piece of SQL with its values; what callers send stands only in the values. */
export type Sql = { sql: string; values: Value[] };

/** One database file, or one in memory, with its prepared statements. */
export class Database {
  readonly #connection: DatabaseSync;
  readonly #statements = new Map<string, StatementSync>();
  readonly #totals = new Map<string, { changes: number; total: number }>();
  #depth = 0;

  constructor(file: string) {
    this.#connection = new DatabaseSync(file);
    this.#connection.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA cache_size = -65536; PRAGMA temp_store = MEMORY");
  }

  exec(sql: string): void {
    this.#connection.exec(sql);
  }

  all<Row>(sql: string, ...values: Value[]): Row[] {
    return this.#prepare(sql).all(...values) as Row[];
  }

  first<Row>(sql: string, ...values: Value[]): Row | undefined {
    return this.#prepare(sql).get(...values) as Row | undefined;
  }

  run(sql: string, ...values: Value[]): number {
    return Number(this.#prepare(sql).run(...values).changes);
  }

  /** A count that is taken again only after something was written: counting is most of a plain list's cost. */
  total({ sql, values }: Sql): number {
    const changes = this.first<{ n: number }>("SELECT total_changes() AS n")!.n;
    const key = JSON.stringify([sql, values]);
    const known = this.#totals.get(key);
    if (known?.changes === changes) return known.total;
    const { total } = this.first<{ total: number }>(sql, ...values)!;
    if (this.#totals.size >= 1000) this.#totals.clear();
    this.#totals.set(key, { changes, total });
    return total;
  }

  /** All or nothing. The work must not wait for anything, or other requests' writes would fall into it. */
  transaction<Result>(work: () => Result): Result {
    const [begin, commit, rollback] =
      this.#depth === 0 ? ["BEGIN IMMEDIATE", "COMMIT", "ROLLBACK"] : ["SAVEPOINT inner", "RELEASE inner", "ROLLBACK TO inner; RELEASE inner"];
    this.exec(begin!);
    this.#depth += 1;
    try {
      const result = work();
      this.exec(commit!);
      return result;
    } catch (error) {
      this.exec(rollback!);
      throw error;
    } finally {
      this.#depth -= 1;
    }
  }

  close(): void {
    this.#connection.close();
  }

  #prepare(sql: string): StatementSync {
    let statement = this.#statements.get(sql);
    if (!statement) this.#statements.set(sql, (statement = this.#connection.prepare(sql)));
    return statement;
  }
}
