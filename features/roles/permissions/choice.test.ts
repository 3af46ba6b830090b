/*
 * Tests how permissions pull each other in, using small catalogues written as strings. The first
 * table covers the order of dependencies, the next two cover toggling and the state of a check
 * box, and the last test covers speed. The real `isGrantable` is used, so the real permission
 * names in the data matter.
 */
import { expect, test } from "vitest";
import { isGrantable } from "#common/permissions/roles.ts";
import type { RolesBlock } from "#core/feature.ts";
import { Catalogue } from "./catalogue.ts";
import { press, tickOf } from "./choice.ts";

/** Creates a group of permissions: "A: B C" is the permission A, which requires B and C. */
const block = (...rows: string[]) =>
  ({
    title: "",
    list: rows.map((row) => {
      // "A: B C" splits into "A" and " B C"; the filter drops the empty piece before B. Without a
      // colon, `needs` is empty.
      const [key = "", needs = ""] = row.split(":");
      return { type: "permissions", key, title: key, description: "", dependencies: needs.split(" ").filter(Boolean) };
    }),
  }) as unknown as RolesBlock;
const words = (text: string) => text.split(" ").filter(Boolean);

// D comes before B, which requires it, and appears once even if reached twice. In the circle, A
// itself is listed. When A is declared twice, the first declaration counts.
test.each([
  [["A: B C", "B: D"], "A", "D B C"],
  [["A: B C", "B: D", "C: D B"], "A", "D B C"],
  [["A: nowhere"], "A", "nowhere"],
  [["A: B", "B: C", "C: A"], "A", "A C B"],
  [["A: B", "A: C"], "A", "B"],
])("of %j, %s needs %s, in this order", (rows, key, needs) => expect(new Catalogue([block(...rows)]).needsOf(key)).toEqual(words(needs)));

const [read, write] = ["roles.module.read", "roles.module.write"];
/**
 * `hire` reaches `look` only through `candidates.create`, which the cases expect to be added only
 * when "recruiter" is held.
 */
const blocks = [
  block("see", "change: see", "erase: change", "hire: see candidates.create"),
  block("candidates.create: look", "look"),
  block(read, `${write}: ${read}`),
  block(`report: see ${write}`, "export: report"),
];
const catalogue = new Catalogue(blocks);

// Order matters in the last column: held keys, then pressed ones, then additions. Pressing "erase"
// with "see" held lacks "change", giving "see erase change".
test.each([
  // single permissions
  ["see", "", "", "see"],
  ["change", "", "see", "change see"],
  ["erase", "see", "change", "see erase change"],
  ["see", "erase see change", "erase change", ""],
  ["see", "other see", "", "other"],
  ["change", "see change", "", "see"],
  // permissions that the user may not grant are neither listed nor added
  ["hire", "", "look see", "hire look see"],
  ["hire", "recruiter", "look see candidates.create", "recruiter hire look see candidates.create"],
  ["report", "", `${read} see`, `report ${read} see`],
  // whole groups
  ["see change erase hire", "change", "look", "change see erase hire look"],
  ["see change erase hire", "see change erase hire report", "report", ""],
  ["report export", "report", `${read} see`, `report export ${read} see`],
  [`${read} ${write}`, `${write} ${read}`, "", write],
])("pressing %o with %o held asks about %o and leaves %o", (keys, before, others, after) => {
  const held = words(before);
  // `false` means that the user cannot grant everything.
  const change = press(catalogue, words(keys), held, (key) => isGrantable(key, held, false));
  expect(change.others).toEqual(words(others));
  expect(change.apply(held)).toEqual(words(after));
});

// Keys that cannot be granted do not count: `read` alone makes its pair "on", while `write` alone
// is "off" even when held.
test.each([
  ["see change", "", "off"],
  ["see change", "see", "part"],
  ["see change", "change see", "on"],
  [`${read} ${write}`, read, "on"],
  [write, write, "off"],
  ["", "see", "off"],
])("the box of %o with %o held is %s", (keys, before, tick) => {
  const held = words(before);
  expect(tickOf(words(keys), held, (key) => isGrantable(key, held, false))).toBe(tick);
});

test("hundreds of keys that all hang together are followed without delay", () => {
  const keys = Array.from({ length: 250 }, (_, index) => `key${index}`);
  // Each key requires all earlier ones, so the number of paths doubles with every key. This
  // finishes only if each key is visited once.
  const tangle = new Catalogue([block(...keys.map((key, index) => `${key}: ${keys.slice(0, index).join(" ")}`))]);
  expect(press(tangle, [keys[249]!], [], () => true).others).toHaveLength(249);
  // Removing the first key from a full selection takes the other 249 with it.
  expect(press(tangle, [keys[0]!], keys, () => true).others).toHaveLength(249);
});
