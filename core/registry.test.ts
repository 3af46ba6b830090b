import { expect, test } from "vitest";
import { mergeDescriptor } from "./registry.ts";

const component = () => null;

test.each([
  ["lists are joined, what stood first stays first", { workers: [1] }, { workers: [2, 3] }, { workers: [1, 2, 3] }],
  [
    "records are joined by key, and the lists in them too",
    { errors: { 404: { skip: ["a"], methods: ["GET"] } } },
    { errors: { 404: { skip: ["b"] } } },
    { errors: { 404: { skip: ["a", "b"], methods: ["GET"] } } },
  ],
  ["of two single values the later one counts", { sw: { register: true } }, { sw: { register: false } }, { sw: { register: false } }],
  ["components are taken as they are", {}, { layout: { root: [component] } }, { layout: { root: [component] } }],
  ["an absent member changes nothing", { menu: { hr: [1] } }, { menu: undefined }, { menu: { hr: [1] } }],
])("%s", (_title, held, incoming, expected) => expect(mergeDescriptor(held, incoming)).toEqual(expected));

test("a later feature's entries do not grow into an earlier feature's own descriptor", () => {
  const first = { menu: { hr: ["a"] } };
  expect(mergeDescriptor(mergeDescriptor({}, first), { menu: { hr: ["b"] } })).toEqual({ menu: { hr: ["a", "b"] } });
  expect(first).toEqual({ menu: { hr: ["a"] } });
});
