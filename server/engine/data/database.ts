import { DatabaseSync, type SQLInputValue, type StatementSync } from "node:sqlite";
import { setTimeout as wait } from "node:timers/promises";

export type Value = SQLInputValue;
/** SQL with its parameters. User input must only be in `values`. */
export type Sql = { sql: string; values: Value[] };

/** Waits for the disk, to survive power failures. Tests disable this. */
export const durability = { synchronous: "FULL" };

/** Node's types lack this method. */
type Statement = StatementSync & { close(): void };
/** Maximum number of cached statements. */
const maxStatements = 500;
/** Maximum number of results cached by `remember`. */
const maxResults = 10_000;

/** SQLite database in a file or in memory, with cached statements. */
export class Database {
  readonly #connection: DatabaseSync;
  readonly #statements = new Map<string, Statement>();
  readonly #cache = new Map<string, unknown>();
  /** Number of writes by this connection at the last use of the cache. */
  #changes = 0;
  /** Changes with writes by other processes. */
  #version = 0;
  /** When `#version` was last updated. */
  #checkedAt = -Infinity;
  /** Common table expressions that replace tables in queries. "main.comment" still refers to the table itself. */
  replacedTables = "";
  /** Number of nested transactions. */
  #depth = 0;
  #beforeCommitCallbacks: (() => void)[] = [];
  #afterCommitCallbacks: { callback: () => void; undo?: (() => void) | undefined }[] = [];

  constructor(file: string, options: { readOnly?: boolean } = {}) {
    // Waits for locks of other processes.
    this.#connection = new DatabaseSync(file, { timeout: 2000, ...options });
    this.#connection.exec(
      `PRAGMA journal_mode = WAL; PRAGMA synchronous = ${durability.synchronous}; PRAGMA cache_size = -65536; PRAGMA temp_store = MEMORY`,
    );
  }

  exec(sql: string): void {
    this.#connection.exec(sql);
  }

  all<Row>(sql: string, ...values: Value[]): Row[] {
    return this.#prepare(this.#replaceTables(sql)).all(...values) as Row[];
  }

  first<Row>(sql: string, ...values: Value[]): Row | undefined {
    return this.#prepare(this.#replaceTables(sql)).get(...values) as Row | undefined;
  }

  run(sql: string, ...values: Value[]): number {
    return Number(this.#prepare(sql).run(...values).changes);
  }

  /** Caches a result until the next write. Writes by other processes are noticed within a second. */
  remember<Result>(key: string, work: () => Result): Result {
    const { changes } = this.first<{ changes: number }>("SELECT total_changes() AS changes")!;
    let hasChanged = changes !== this.#changes;
    this.#changes = changes;
    if (performance.now() > this.#checkedAt + 1000) {
      const version = this.first<{ data_version: number }>("PRAGMA data_version")!.data_version;
      hasChanged ||= version !== this.#version;
      this.#version = version;
      this.#checkedAt = performance.now();
    }
    if (hasChanged || this.#cache.size >= maxResults) this.#cache.clear();
    if (!this.#cache.has(key)) this.#cache.set(key, work());
    return this.#cache.get(key) as Result;
  }

  forget(key: string): void {
    this.#cache.delete(key);
  }

  /** Runs the work in a transaction. It must be synchronous, because otherwise writes of other requests would be included. */
  transaction<Result>(work: () => Result): Result {
    const [begin, commit, rollback] =
      this.#depth === 0
        ? ["BEGIN IMMEDIATE", "COMMIT", "ROLLBACK"]
        : ["SAVEPOINT inner", "RELEASE inner", "ROLLBACK TO inner; RELEASE inner"];
    this.exec(begin!);
    this.#depth += 1;
    const [beforeCount, afterCount] = [this.#beforeCommitCallbacks.length, this.#afterCommitCallbacks.length];
    let result: Result;
    try {
      result = work();
      if (result instanceof Promise) throw new Error("A transaction must be synchronous");
      if (this.#depth === 1) for (const callback of this.#beforeCommitCallbacks) callback();
      this.exec(commit!);
    } catch (error) {
      // After some errors, such as a full disk, SQLite has already ended the transaction.
      if (this.#connection.isTransaction) this.exec(rollback!);
      this.#cache.clear();
      this.#beforeCommitCallbacks.length = beforeCount;
      this.#undoFrom(afterCount);
      throw error;
    } finally {
      this.#depth -= 1;
    }
    if (this.#depth === 0) {
      this.#beforeCommitCallbacks = [];
      this.#runAfterCommit();
    }
    return result;
  }

  /**
   * Runs long work in a transaction. The work awaits `pause` to let other requests run. Their writes would become part of the transaction, so
   * the caller must prevent them. `backUp` saves data that has to survive a rollback, and returns a function that restores it.
   */
  async transactionInSteps(work: (pause: () => Promise<void>) => Promise<void>, backUp = () => () => {}): Promise<void> {
    if (this.#depth > 0) throw new Error("Long work cannot be part of a transaction");
    this.exec("BEGIN IMMEDIATE");
    this.#depth = 1;
    let startedAt = performance.now();
    const pause = async () => {
      // Leaves half of the time to requests.
      await wait(performance.now() - startedAt);
      // SQLite ends the transaction after some errors, such as a full disk. Further statements would be committed separately.
      if (!this.#connection.isTransaction) throw new Error("The database has ended the transaction");
      startedAt = performance.now();
    };
    try {
      await work(pause);
      for (const callback of this.#beforeCommitCallbacks) callback();
      this.exec("COMMIT");
    } catch (error) {
      // Without a transaction, SQLite has already rolled back, so there is nothing left to save.
      const restore = this.#connection.isTransaction ? backUp() : undefined;
      if (restore) this.exec("ROLLBACK");
      this.#cache.clear();
      this.#undoFrom(0);
      restore?.();
      throw error;
    } finally {
      this.#beforeCommitCallbacks = [];
      this.#depth = 0;
    }
    this.#runAfterCommit();
  }

  /** Runs a function at the end of the outermost transaction, as part of it. */
  beforeCommit(callback: () => void): void {
    if (this.#depth === 0) this.transaction(callback);
    else this.#beforeCommitCallbacks.push(callback);
  }

  /** Runs a function after the outermost transaction has been committed. If the transaction fails, `undo` runs instead. */
  afterCommit(callback: () => void, undo?: () => void): void {
    if (this.#depth === 0) callback();
    else this.#afterCommitCallbacks.push({ callback, undo });
  }

  #undoFrom(from: number): void {
    for (const { undo } of this.#afterCommitCallbacks.splice(from)) undo?.();
  }

  /** Runs all callbacks, even if one fails, and then throws the first error. */
  #runAfterCommit(): void {
    const failures: unknown[] = [];
    for (const { callback } of this.#afterCommitCallbacks.splice(0)) {
      try {
        callback();
      } catch (error) {
        failures.push(error);
      }
    }
    if (failures.length > 0) throw failures[0];
  }

  close(): void {
    this.#connection.close();
  }

  #replaceTables(sql: string): string {
    if (!this.replacedTables) return sql;
    return sql.replace(/^\s*(SELECT|WITH RECURSIVE)\b/, (_, start) =>
      start === "SELECT" ? `WITH ${this.replacedTables} SELECT` : `WITH RECURSIVE ${this.replacedTables},`,
    );
  }

  /** Returns a cached statement. Callers create many variants, so the least recently used ones are closed. */
  #prepare(sql: string): Statement {
    const statement = this.#statements.get(sql) ?? (this.#connection.prepare(sql) as Statement);
    this.#statements.delete(sql);
    this.#statements.set(sql, statement);
    if (this.#statements.size > maxStatements) {
      const [oldestSql, oldest] = this.#statements.entries().next().value!;
      this.#statements.delete(oldestSql);
      oldest.close();
    }
    return statement;
  }
}
