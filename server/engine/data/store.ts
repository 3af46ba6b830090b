import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import type { LinksRelation, RecordDeclaration, RelationsOf } from "#common/record.ts";
import type { Clock } from "../clock.ts";
import { Database, type Value } from "./database.ts";
import { createDefaultRecords } from "./defaultRecords.ts";
import type { Kinds } from "./kinds.ts";
import { linksOf } from "./links.ts";
import { prepareTables } from "./schema.ts";
import { quoted, tableOf, type Row, type Stored, type Table, type Values } from "./table.ts";
import { UnfinishedDeletions } from "./unfinishedDeletions.ts";
import { prepareDeletion, unlink, type RowLimit } from "./unlink.ts";

/** Properties with links to any number of records. */
type LinksProperty<D> = keyof RelationsOf<D, LinksRelation> & string;

/** Maximum number of other rows that a deletion changes at once, so that other requests hardly wait. Tests reduce it. */
export const deletionPortion = { rows: 500 };

/** Records of one company. All writes use this class, which updates sort keys, timestamps and links. */
export class Store extends Database {
  readonly kinds: Kinds;
  readonly #clock: Clock;
  readonly #unfinishedDeletions: UnfinishedDeletions;
  #hasAnySql?: string;

  constructor(file: string, kinds: Kinds, clock: Clock) {
    super(file);
    this.kinds = kinds;
    this.#clock = clock;
    prepareTables(this, kinds);
    this.#unfinishedDeletions = new UnfinishedDeletions(this);
    createDefaultRecords(this);
  }

  now(): Date {
    return this.#clock.now();
  }

  get<D extends RecordDeclaration>(record: D, id: string): Stored<D> | undefined {
    return this.find(record, "id = ?", id)[0];
  }

  /** Checks whether a record of any kind has this id. */
  has(id: Id): boolean {
    this.#hasAnySql ??= [...this.kinds.values()]
      .map(({ record }) => `SELECT 1 FROM ${tableOf(record).name} WHERE id = ?1`)
      .join(" UNION ALL ");
    return this.first(this.#hasAnySql, id) !== undefined;
  }

  /** Returns the records that match a condition. User input must only be in `values`. */
  find<D extends RecordDeclaration>(record: D, condition: string, ...values: Value[]): Stored<D>[] {
    const table = this.#table(record);
    return this.all<Row>(`SELECT ${table.select} FROM ${table.name} WHERE ${condition}`, ...values).map(table.toRecord);
  }

  /** Inserts a record. Missing properties get their defaults. */
  insert<D extends RecordDeclaration>(record: D, values: Values<D>): string {
    const { name, defaults, toColumns } = this.#table(record);
    const now = this.#clock.now().toISOString();
    const definedValues = Object.entries(values).filter(([, value]) => value !== undefined);
    const columns = toColumns({ ...defaults, id: randomUUID(), createdAt: now, updatedAt: now, ...Object.fromEntries(definedValues) });
    const names = Object.keys(columns);
    this.run(
      `INSERT INTO ${name} (${names.map(quoted).join(", ")}) VALUES (${names.map(() => "?").join(", ")})`,
      ...Object.values(columns),
    );
    return columns.id as string;
  }

  update<D extends RecordDeclaration>(record: D, id: string, values: Values<D>): void {
    const table = this.#table(record);
    const columns = table.toColumns({ updatedAt: this.#clock.now().toISOString(), ...values });
    const set = Object.keys(columns).map((column) => `${quoted(column)} = ?`);
    this.run(`UPDATE ${table.name} SET ${set.join(", ")} WHERE id = ?`, ...Object.values(columns), id);
  }

  /** Returns the ids of linked records, in order. */
  getLinks<D extends RecordDeclaration>(record: D, id: Id, property: LinksProperty<D>): Id[] {
    const { table, from, to } = this.#linksOf(record, property);
    return this.all<{ id: Id }>(`SELECT ${to} AS id FROM ${table} WHERE ${from} = ? ORDER BY _row`, id).map((row) => row.id);
  }

  /** Adds links to further records. */
  addLinks<D extends RecordDeclaration>(record: D, id: Id, property: LinksProperty<D>, ids: Iterable<Id>): void {
    const { table, from, to } = this.#linksOf(record, property);
    for (const linked of ids) this.run(`INSERT OR IGNORE INTO ${table} (${from}, ${to}) VALUES (?, ?)`, id, linked);
  }

  /** Replaces the links of a property. */
  setLinks<D extends RecordDeclaration>(record: D, id: Id, property: LinksProperty<D>, ids: Iterable<Id>): void {
    const { table, from } = this.#linksOf(record, property);
    this.run(`DELETE FROM ${table} WHERE ${from} = ?`, id);
    this.addLinks(record, id, property, ids);
  }

  /** Deletes a record and all links to it. */
  remove(record: RecordDeclaration, id: string): void {
    this.transaction(() => this.removeInTransaction(record, id));
  }

  /** Deletes a record within the current transaction. A separate one per row would be slow. */
  removeInTransaction(record: RecordDeclaration, id: string, limit: RowLimit = { left: deletionPortion.rows }): void {
    prepareDeletion(this, record.kind, id);
    if (!unlink(this, record.kind, id, limit)) this.#unfinishedDeletions.add(record.kind, id);
    limit.left -= this.run(`DELETE FROM ${tableOf(record).name} WHERE id = ?`, id);
  }

  /** Whether a deletion was too large for one transaction. `continueDeletion` does the rest. */
  get hasUnfinishedDeletions(): boolean {
    return this.#unfinishedDeletions.next !== undefined;
  }

  continueDeletion(): void {
    const { next } = this.#unfinishedDeletions;
    if (!next) return;
    this.transaction(() => {
      if (unlink(this, next.kind, next.deletedId, { left: deletionPortion.rows })) this.#unfinishedDeletions.remove(next.deletedId);
    });
  }

  #linksOf(record: RecordDeclaration, property: string) {
    const { kind, relations } = this.kinds.fullRecord(record);
    return linksOf(kind, property, relations[property] as LinksRelation);
  }

  /** Includes columns that features have added to the declaration. */
  #table<D extends RecordDeclaration>(record: D): Table<D> {
    return tableOf(this.kinds.fullRecord(record));
  }
}
