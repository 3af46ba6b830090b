import { createNextState } from "@reduxjs/toolkit";
import { expect, test } from "vitest";
import { mergeEntities } from "./mergeEntities.ts";

type Person = { id: string; name: string; tags?: string[]; manager?: { id: string } | null; shown?: string };
const known: Record<string, Person> = {
  1: { id: "1", name: "Ann", tags: ["a", "b"], manager: { id: "2" } },
  2: { id: "2", name: "Bob", tags: ["a"] },
};
const merge = (...[incoming, extra]: [Record<string, Partial<Person>>, ((record: Partial<Person>) => Partial<Person>)?]) =>
  createNextState(known, (draft) => void mergeEntities(draft, incoming, extra));

test("incoming members are laid over the known ones, lists whole", () => {
  const merged = merge({ 1: { name: "Anna", tags: ["c"], manager: null }, 3: { id: "3", name: "Cid" } }, ({ name }) => ({
    shown: `${name}!`,
  }));
  expect(merged).toEqual({
    1: { id: "1", name: "Anna", tags: ["c"], manager: null, shown: "Anna!" },
    2: known[2],
    3: { id: "3", name: "Cid", shown: "Cid!" },
  });
});

test("records that bring nothing new stay the same objects", () => {
  expect(merge(structuredClone(known))).toBe(known);
  const renamed = merge({ ...structuredClone(known), 1: { name: "Anna", tags: ["a", "b"] } });
  expect(renamed[2]).toBe(known[2]);
  expect(renamed[1]!.tags).toBe(known[1]!.tags);
});

test("a second merge builds on what the first one changed", () => {
  const merged = createNextState(known, (draft) => {
    mergeEntities(draft, { 2: { name: "Rob" }, 3: { id: "3", name: "Cid" } });
    mergeEntities(draft, { 2: { tags: [] }, 3: { tags: ["c"] } });
  });
  expect(merged).toEqual({ ...known, 2: { id: "2", name: "Rob", tags: [] }, 3: { id: "3", name: "Cid", tags: ["c"] } });
});
