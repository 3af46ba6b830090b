/*
 * Exercises the store against real SQLite files. The migration tests open one database file
 * several times with different declarations of the same kinds, because the `Store` constructor
 * runs `prepareTables`, so each opening adapts what the previous one left behind. The stored
 * `user_version` decides how much is repaired. The other tests cover rollback and the release of
 * prepared statements.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { DatabaseSync, type StatementSync } from "node:sqlite";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { declareRecord, flag, json, links, number, text, type RecordDeclaration } from "#common/record.ts";
import { Clock } from "../clock.ts";
import { Person } from "../person.ts";
import { Kinds } from "./kinds.ts";
import { list } from "./list.ts";
import { Store } from "./store.ts";

let folder: string;
beforeEach(() => (folder = mkdtempSync(join(tmpdir(), "vorkan-"))));
afterEach(() => rmSync(folder, { recursive: true }));

/**
 * The path is the same for each call within a test, so a second call migrates existing data. Close
 * the previous store first.
 */
function open(record: RecordDeclaration): Store {
  return new Store(join(folder, "company.db"), new Kinds([{ record }]), new Clock());
}

const contextFor = (store: Store) => ({ store, person: new Person("", []), now: new Date() });

it("opens the data of an older version", () => {
  const old = declareRecord("dish", { name: text({ required: true }), origin: text({ folded: true }) });
  const before = open(old);
  const id = before.insert(old, { name: "Борщ", origin: "Київ" });
  before.close();

  // The quote in "o'clock" must be doubled for the column's DEFAULT clause. `name` becomes folded,
  // so its new key column has to be filled from the stored name.
  const dish = declareRecord("dish", {
    name: text({ required: true, folded: true }),
    price: number({ default: 5 }),
    unit: text({ default: "o'clock" }),
    spicy: flag(),
    tags: json<string[]>({ default: ["new"] }),
  });
  const after = open(dish);
  expect(after.get(dish, id)).toEqual({
    id,
    name: "Борщ",
    price: 5,
    unit: "o'clock",
    spicy: false,
    tags: ["new"],
    createdAt: expect.any(String),
    updatedAt: expect.any(String),
  });
  const find = (search: string) => list(contextFor(after), { record: dish }, { search, orderBy: "name" }).total;
  // `origin` is no longer declared: its column stays, but the rebuilt search index covers only
  // `name_key`, so "київ" finds nothing.
  expect([find("БОРЩ"), find("київ")]).toEqual([1, 0]);
  after.close();

  // Unchanged triggers leave the index as it is, so the new name is found only if the update
  // trigger maintains it.
  const again = open(dish);
  again.update(dish, id, { name: "Узвар" });
  expect(list(contextFor(again), { record: dish }, { search: "узвар", orderBy: "name" }).total).toBe(1);
  again.close();
});

it("completes records that an older version has stored since, and refuses the data of a newer one", () => {
  const old = declareRecord("dish", { name: text() });
  const dish = declareRecord("dish", {
    name: text({ folded: true }),
    spicy: flag(),
    tags: json<string[]>({ required: true, default: [] }),
  });
  open(dish).close();
  const older = open(old);
  const ids = ["Борщ", "Узвар"].map((name) => older.insert(old, { name }));
  // The columns of earlier databases have no defaults, and their versions store a lower number.
  older.run("UPDATE dish SET spicy = NULL, tags = NULL WHERE id = ?", ids[1]!);
  // Must follow the opening, which stores the current number. No column is missing now, so only
  // this lower number makes `prepareTables` fill in values and sort keys.
  older.exec("PRAGMA user_version = 2");
  older.close();
  const current = open(dish);
  expect(ids.map((id) => current.get(dish, id))).toMatchObject([
    { spicy: false, tags: [] },
    { spicy: false, tags: [] },
  ]);
  // `get` also reads NULL as false. In SQL, NOT NULL is NULL and matches nothing, so this checks
  // the stored values.
  expect(current.find(dish, "NOT spicy")).toHaveLength(2);
  expect(list(contextFor(current), { record: dish }, { search: "узвар", orderBy: "name" }).total).toBe(1);
  current.exec("PRAGMA user_version = 1000");
  current.close();
  expect(() => open(dish)).toThrow("newer version");
});

it("rolls back failed transactions, also nested ones", () => {
  const dish = declareRecord("dish", { name: text() });
  const store = open(dish);
  const fail = () => {
    store.insert(dish, { name: "lost" });
    throw new Error("burnt");
  };
  expect(() => store.transaction(fail)).toThrow("burnt");
  store.transaction(() => {
    store.insert(dish, { name: "kept" });
    // The error is caught inside the outer transaction, which therefore still commits "kept".
    expect(() => store.transaction(fail)).toThrow("burnt");
  });
  expect(store.find(dish, "true").map(({ name }) => name)).toEqual(["kept"]);
  store.close();
});

it("closes statements that were not used for long", () => {
  const store = open(declareRecord("dish", { name: text() }));
  const prepared = vi.spyOn(DatabaseSync.prototype, "prepare");
  // Each number results in another query, with a parameter like those of the service.
  const runQuery = (number: number) => store.first<{ found: number }>(`SELECT ${number} AS found FROM (SELECT ?)`, 1)!.found;
  const numbers = Array.from({ length: 2000 }, (_, index) => index);
  expect(numbers.map(runQuery)).toEqual(numbers);
  const isOpen = ({ value }: { value: unknown }) => {
    try {
      // `columns()` throws once a statement is finalized; an open one has the single column
      // `found`.
      return (value as StatementSync).columns().length > 0;
    } catch {
      return false;
    }
  };
  expect(prepared.mock.results.filter(isOpen).length).toBeLessThan(1000);
  // Repeats the oldest query, which must work even if its statement has been closed.
  expect(runQuery(0)).toBe(0);
  prepared.mockRestore();
  store.close();
});

it("keeps the links of an older version, whose table was named after both kinds", () => {
  const [dish, menu] = [declareRecord("dish", { name: text() }), declareRecord("menu", { name: text() })];
  const openWith = (...records: RecordDeclaration[]) =>
    new Store(join(folder, "company.db"), new Kinds(records.map((record) => ({ record }))), new Clock());
  const before = openWith(dish, menu);
  before.exec(
    `CREATE TABLE dish_menu (_row INTEGER PRIMARY KEY, menu TEXT, dish TEXT); INSERT INTO dish_menu (menu, dish) VALUES ('lunch', 'soup')`,
  );
  before.close();
  // `dishes` is declared first, so it takes over the rows of `dish_menu` and drops that table.
  // `extras` links the same two kinds but then finds no former table and stays empty.
  const after = openWith(dish, declareRecord("menu", { name: text() }, { dishes: links("dish"), extras: links("dish") }));
  expect(after.all(`SELECT owner, linked FROM "menu.dishes"`)).toEqual([{ owner: "lunch", linked: "soup" }]);
  expect(after.all(`SELECT owner FROM "menu.extras"`)).toEqual([]);
  after.close();
});
