/*
 * Checks how descriptors of features are combined: what is concatenated, merged by key, replaced
 * or left alone, and that the inputs stay unchanged.
 */
import { expect, test } from "vitest";
import { mergeDescriptor } from "./registry.ts";

/**
 * `toEqual` compares functions by reference, so the layout case needs this very function in the
 * result.
 */
const component = () => null;

test.each([
  ["lists are concatenated", { workers: [1] }, { workers: [2, 3] }, { workers: [1, 2, 3] }],
  [
    "objects are merged by key, including their lists",
    { errors: { 404: { skip: ["a"], methods: ["GET"] } } },
    { errors: { 404: { skip: ["b"] } } },
    { errors: { 404: { skip: ["a", "b"], methods: ["GET"] } } },
  ],
  ["single values are replaced", { sw: { register: true } }, { sw: { register: false } }, { sw: { register: false } }],
  ["components are not merged", {}, { layout: { root: [component] } }, { layout: { root: [component] } }],
  ["an undefined property changes nothing", { menu: { hr: [1] } }, { menu: undefined }, { menu: { hr: [1] } }],
])("%s", (_title, current, incoming, expected) => expect(mergeDescriptor(current, incoming)).toEqual(expected));

test("merging does not change the descriptor of an earlier feature", () => {
  // The inner merge may take over this list as it is, so the outer one has to build a new array
  // instead of appending "b" in place.
  const first = { menu: { hr: ["a"] } };
  expect(mergeDescriptor(mergeDescriptor({}, first), { menu: { hr: ["b"] } })).toEqual({ menu: { hr: ["a", "b"] } });
  expect(first).toEqual({ menu: { hr: ["a"] } });
});
