// @vitest-environment jsdom
import { expect, it } from "vitest";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { httpClient } from "#core/requests/http.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { rowsOf } from "#kit/tree/rows.ts";
import { reorderSiblings } from "./tree/rows.ts";
import { loadLevels, readTree } from "./tree/treeStore.ts";

/**
 * Ids double as names, which lets the expected rows be written as short strings.
 */
const names = ["A", "a1", "a2", "B", "b1", "C"];
const articles = Object.fromEntries(names.map((id) => [id, { id, name: id } as KnowledgeArticle]));
/**
 * The key `null` holds the top level. C names a child that has no record, so expanding C must not
 * add a row.
 */
const levels = { null: ["A", "B", "C"], A: ["a1", "a2"], B: ["b1"], C: ["deleted"] };
const tree = (expanded: string[], exclude?: string[]) => rowsOf({ levels, expanded, records: articles, exclude });

// In the last case A is both expanded and excluded, so a1 and a2 disappear together with it.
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

// With A expanded the rows are A, a1, a2, B, C. Dropping a1 on C, outside its own level, moves it
// behind its last sibling and gives a2a1. Dropping B on itself changes nothing.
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

it("requests the top articles separately from those below others, as every server expects", async () => {
  const queries: object[] = [];
  // Stands in for the server: it notes the parents of each request and answers with one child for
  // each of them.
  httpClient.send = async (config) => {
    const { parentIds } = config.params as { parentIds: string[] };
    queries.push(parentIds);
    // The query names the top level with the string "null", whereas a top article itself has a
    // real `null` as its parent.
    const children = parentIds.map((parent) => ({ id: `below ${parent}`, parent: parent === "null" ? null : parent }));
    const knowledgeArticle = Object.fromEntries(children.map((child) => [child.id, child]));
    return { config, data: { data: { knowledgeArticle }, result: Object.keys(knowledgeArticle) }, status: 200, headers: {} };
  };
  const store = createAppStore();
  await store.dispatch(loadLevels({ parents: ["null", "A", "B"] }));
  // Three parents lead to two requests, with the top level first. The answers to both must end up
  // in the same `levels`.
  expect(queries).toEqual([["null"], ["A", "B"]]);
  expect(readTree(store.getState()).levels).toEqual({ null: ["below null"], A: ["below A"], B: ["below B"] });
});
