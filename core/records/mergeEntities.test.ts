/*
 * Checks how incoming records are merged into two cached people inside an Immer producer, as in a
 * reducer. The tests share `cached` as the base state, so results can be compared with it by value
 * for content and by reference for identity.
 */
import { createNextState } from "@reduxjs/toolkit";
import { expect, test } from "vitest";
import { mergeEntities } from "./mergeEntities.ts";

type Person = { id: string; name: string; tags?: string[]; manager?: { id: string } | null; label?: string };
const cached: Record<string, Person> = {
  1: { id: "1", name: "Ann", tags: ["a", "b"], manager: { id: "2" } },
  2: { id: "2", name: "Bob", tags: ["a"] },
};
const merge = (incoming: Record<string, Partial<Person>>, extra?: (record: Partial<Person>) => Partial<Person>) =>
  createNextState(cached, (draft) => void mergeEntities(draft, incoming, extra));

test("merges incoming properties into cached ones, replaces lists, and adds derived properties", () => {
  const merged = merge({ 1: { name: "Anna", tags: ["c"], manager: null }, 3: { id: "3", name: "Cid" } }, ({ name }) => ({
    label: `${name}!`,
  }));
  expect(merged).toEqual({
    1: { id: "1", name: "Anna", tags: ["c"], manager: null, label: "Anna!" },
    2: cached[2],
    3: { id: "3", name: "Cid", label: "Cid!" },
  });
});

test("unchanged records keep their identity", () => {
  // The clone has equal values but new references, so this passes only if equal properties, nested
  // ones included, are never assigned to the draft.
  expect(merge(structuredClone(cached))).toBe(cached);
  const renamed = merge({ ...structuredClone(cached), 1: { name: "Anna", tags: ["a", "b"] } });
  expect(renamed[2]).toBe(cached[2]);
  expect(renamed[1]!.tags).toBe(cached[1]!.tags);
});

test("a second merge includes the changes of the first", () => {
  const merged = createNextState(cached, (draft) => {
    mergeEntities(draft, { 2: { name: "Rob" }, 3: { id: "3", name: "Cid" } });
    // Person 3 exists only in the draft by now. Merging against the original `cached` would lose
    // the id and the name "Cid".
    mergeEntities(draft, { 2: { tags: [] }, 3: { tags: ["c"] } });
  });
  expect(merged).toEqual({ ...cached, 2: { id: "2", name: "Rob", tags: [] }, 3: { id: "3", name: "Cid", tags: ["c"] } });
});
