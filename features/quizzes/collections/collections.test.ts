import { expect, test } from "vitest";
import { rowsOf } from "#kit/tree/rows.ts";
import { formatBreadcrumbs, levelsOf, searchCollections } from "./collections.ts";
import { dropInto, getProjection } from "./projection.ts";

const entry = (id: string, parentId: string | null, ordering: number) => ({ id, parentId, ordering, title: id });
/** A contains a1 and a2, and a1 contains x. B and C are on the same level as A. The tree omits "lost", whose parent was deleted. */
const all = [
  entry("C", null, 2),
  entry("a2", "A", 1),
  entry("x", "a1", 0),
  entry("A", null, 0),
  entry("a1", "A", 0),
  entry("B", null, 1),
  entry("lost", "deleted", 0),
];
const records = Object.fromEntries(all.map((one) => [one.id, one]));
const rows = (collapsed: string[] = []) =>
  rowsOf({ levels: levelsOf(all), records, expanded: ["A", "a1"].filter((id) => !collapsed.includes(id)) });

test("the tree has parents before their children, whatever the original order", () => {
  expect(rows().map(({ id, depth }) => `${id}${depth}`)).toEqual(["A0", "a11", "x2", "a21", "B0", "C0"]);
});

test.each([
  // dragged collection, row that it is over, horizontal offset (15 px for each level), expected level, expected parent
  ["B", "A", 400, 0, null],
  ["B", "B", 0, 0, null],
  ["B", "B", 7, 0, null],
  ["B", "B", 7.5, 1, "A"],
  ["B", "B", 30, 2, "a2"],
  ["B", "B", 400, 2, "a2"],
  ["a2", "a2", -7.5, 1, "A"],
  ["a2", "a2", -8, 0, null],
  ["a2", "a2", -400, 0, null],
  ["C", "a1", -400, 1, "A"],
  ["C", "x", 0, 2, "a1"],
  ["C", "a2", 0, 1, "A"],
  ["C", "a2", 30, 2, "a1"],
  ["C", "a2", 45, 3, "x"],
  ["A", "C", 0, 0, null],
  ["A", "C", 15, 1, "C"],
])("%s dragged over %s with an offset of %d px moves to level %i in %s", (id, over, offset, depth, parentId) => {
  expect(getProjection(rows([id]), id, over, offset)).toMatchObject({ depth, parentId });
});

test.each([
  // dropped collection, row that it is dropped on, new parent, expected position below the parent, expected order of all collections
  ["A", "C", null, 2, "a1 x a2 B C A"],
  ["C", "a1", "A", 0, "A C a1 x a2 B"],
  ["a2", "B", null, 2, "A a1 x B a2 C"],
  ["B", "a2", "A", 1, "A a1 x B a2 C"],
])("%s dropped on the row of %s, with the new parent %s, gets the position %i", (id, over, parentId, ordering, order) => {
  const dropped = dropInto(
    rowsOf({ levels: levelsOf(all), records, expanded: Object.keys(records) }).map(({ record }) => record),
    id,
    over,
    parentId,
  );
  expect([dropped.ordering, dropped.order.map((one) => one.id).join(" ")]).toEqual([ordering, order]);
});

test("a search ignores upper and lower case, and returns each collection with its parents", () => {
  const found = (text: string) => searchCollections(all, text).map((path) => [path.at(-1)!.id, formatBreadcrumbs(path)]);
  expect(found("X")).toEqual([["x", "A / a1"]]);
  expect(found("b")).toEqual([["B", ""]]);
  expect(found("lost")).toEqual([["lost", ""]]);
});
