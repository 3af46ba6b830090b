import { expect, it } from "vitest";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { rowsOf } from "#kit/tree/rows.ts";
import { reorderSiblings } from "./tree/rows.ts";

const names = ["A", "a1", "a2", "B", "b1", "C"];
const articles = Object.fromEntries(names.map((id) => [id, { id, name: id } as KnowledgeArticle]));
const levels = { null: ["A", "B", "C"], A: ["a1", "a2"], B: ["b1"], C: ["deleted"] };
const tree = (expanded: string[], exclude?: string[]) => rowsOf({ levels, expanded, records: articles, exclude });

it.each([
  { expanded: [], exclude: undefined, shown: "A B C" },
  { expanded: ["A", "C"], exclude: undefined, shown: "A a1 a2 B C" },
  { expanded: ["A", "B"], exclude: ["A"], shown: "B b1 C" },
])("with $expanded expanded and $exclude excluded, the tree shows $shown", ({ expanded, exclude, shown }) => {
  expect(
    tree(expanded, exclude)
      .map(({ id }) => id)
      .join(" "),
  ).toBe(shown);
});

it.each([
  ["C", "a1", "ACB"],
  ["B", "A", "BAC"],
  ["a1", "a2", "a2a1"],
  ["a1", "C", "a2a1"],
  ["B", "B", "ABC"],
])("%s dropped on %s stays among its siblings: %s", (id, over, order) => {
  const rows = tree(["A"]);
  expect(
    reorderSiblings(
      rows,
      id,
      rows.findIndex((row) => row.id === over),
    ).join(""),
  ).toBe(order);
});
