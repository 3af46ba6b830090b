import { DatabaseSync, type SQLInputValue, type StatementSync } from "node:sqlite";
import { setTimeout as rest } from "node:timers/promises";

export type Value = SQLInputValue;
/** A piece of SQL with its values; what callers send stands only in the values. */
export type Sql = { sql: string; values: Value[] };

/** What outlives a power cut is worth waiting for the disk; tests don't. */
export const durability = { synchronous: "FULL" };

/** Its types do not know yet that it can be closed. */
type Statement = StatementSync & { close(): void };
/** The latest ones stay prepared. */
const mostStatements = 500;

/** One database file, or one in memory, with its prepared statements. */
export class Database {
  readonly #connection: DatabaseSync;
  readonly #statements = new Map<string, Statement>();
  readonly #remembered = new Map<string, unknown>();
  #changes = 0;
  #version = 0;
  #checkedAt = -Infinity;
  #depth = 0;
  #last: (() => void)[] = [];
  #waiting: { tell: () => void; undo?: (() => void) | undefined }[] = [];

  constructor(file: string, options: { readOnly?: boolean } = {}) {
    // another program that writes is waited for, not failed upon
    this.#connection = new DatabaseSync(file, { timeout: 2000, ...options });
    this.#connection.exec(
      `PRAGMA journal_mode = WAL; PRAGMA synchronous = ${durability.synchronous}; PRAGMA cache_size = -65536; PRAGMA temp_store = MEMORY`,
    );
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

  /** What was worked out from the data holds until something is written; what other programs write counts within a second. */
  remember<Result>(key: string, work: () => Result): Result {
    const { changes } = this.first<{ changes: number }>("SELECT total_changes() AS changes")!;
    const isOld = performance.now() > this.#checkedAt + 1000;
    const version = isOld ? this.first<{ data_version: number }>("PRAGMA data_version")!.data_version : this.#version;
    if (isOld) this.#checkedAt = performance.now();
    if (changes !== this.#changes || version !== this.#version || this.#remembered.size >= 10_000) this.#remembered.clear();
    this.#changes = changes;
    this.#version = version;
    if (!this.#remembered.has(key)) this.#remembered.set(key, work());
    return this.#remembered.get(key) as Result;
  }

  forget(key: string): void {
    this.#remembered.delete(key);
  }

  /** All or nothing. The work must not wait for anything, or other requests' writes would fall into it. */
  transaction<Result>(work: () => Result): Result {
    const [begin, commit, rollback] =
      this.#depth === 0
        ? ["BEGIN IMMEDIATE", "COMMIT", "ROLLBACK"]
        : ["SAVEPOINT inner", "RELEASE inner", "ROLLBACK TO inner; RELEASE inner"];
    this.exec(begin!);
    this.#depth += 1;
    const [last, told] = [this.#last.length, this.#waiting.length];
    let result: Result;
    try {
      result = work();
      if (result instanceof Promise) throw new Error("A transaction must not wait");
      if (this.#depth === 1) for (const finish of this.#last) finish();
      this.exec(commit!);
    } catch (error) {
      // a full disk has ended the transaction already
      if (this.#connection.isTransaction) this.exec(rollback!);
      this.#remembered.clear();
      this.#last.length = last;
      this.#giveUp(told);
      throw error;
    } finally {
      this.#depth -= 1;
    }
    if (this.#depth === 0) {
      this.#last = [];
      this.#tell();
    }
    return result;
  }

  /**
   * The same for long work, which lets others have their turn by awaiting `pause`. Whatever is written meanwhile is stored or
   * lost with it, so the data have to be closed to everybody else. What has to outlast a failure all the same is held by `hold`, which
   * gives what puts it back.
   */
  async transactionInSteps(work: (pause: () => Promise<void>) => Promise<void>, hold = () => () => {}): Promise<void> {
    if (this.#depth > 0) throw new Error("Long work cannot be part of a transaction");
    this.exec("BEGIN IMMEDIATE");
    this.#depth = 1;
    let begun = performance.now();
    const pause = async () => {
      await rest(performance.now() - begun);
      // a full disk ends it, and what came next would be stored by itself
      if (!this.#connection.isTransaction) throw new Error("The database has given up the transaction");
      begun = performance.now();
    };
    try {
      await work(pause);
      for (const finish of this.#last) finish();
      this.exec("COMMIT");
    } catch (error) {
      const putBack = this.#connection.isTransaction ? hold() : undefined;
      if (putBack) this.exec("ROLLBACK");
      this.#remembered.clear();
      this.#giveUp(0);
      putBack?.();
      throw error;
    } finally {
      this.#last = [];
      this.#depth = 0;
    }
    this.#tell();
  }

  /** Writes what follows from all the rest: at the end of the outermost transaction, and stored with it or not at all. */
  beforeCommit(finish: () => void): void {
    if (this.#depth === 0) this.transaction(finish);
    else this.#last.push(finish);
  }

  /**
   * Tells others of what is written once it is stored for good: after the outermost transaction, and never if that fails. Then `undo`
   * takes back what was prepared for it.
   */
  whenStored(tell: () => void, undo?: () => void): void {
    if (this.#depth === 0) tell();
    else this.#waiting.push({ tell, undo });
  }

  #giveUp(from: number): void {
    for (const { undo } of this.#waiting.splice(from)) undo?.();
  }

  /** One that cannot be told keeps nobody else from it. */
  #tell(): void {
    const failures: unknown[] = [];
    for (const { tell } of this.#waiting.splice(0)) {
      try {
        tell();
      } catch (error) {
        failures.push(error);
      }
    }
    if (failures.length > 0) throw failures[0];
  }

  close(): void {
    this.#connection.close();
  }

  /** Callers build queries without end, by how many values they ask for. */
  #prepare(sql: string): Statement {
    const statement = this.#statements.get(sql) ?? (this.#connection.prepare(sql) as Statement);
    this.#statements.delete(sql);
    this.#statements.set(sql, statement);
    if (this.#statements.size > mostStatements) {
      const [oldest] = this.#statements;
      this.#statements.delete(oldest![0]);
      // the database's part of it would stay until the connection ends
      oldest![1].close();
    }
    return statement;
  }
}
