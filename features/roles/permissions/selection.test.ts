/*
 * Checks how toggling a permission check box spreads to the permissions it depends on and to those
 * that depend on it. Small catalogues are built from text rows, and tables of cases are run
 * through planToggle and checkStateOf. Keys, selections and expected results are written as
 * strings separated by spaces, so the order of the words in an expectation matters.
 */
import { expect, test } from "vitest";
import { isGrantable } from "#common/permissions/roles.ts";
import type { RolesBlock } from "#core/feature.ts";
import { Catalogue } from "./catalogue.ts";
import { planToggle, checkStateOf } from "./selection.ts";

/**
 * Empty pieces are dropped, so "" becomes an empty list rather than a list with one empty key.
 */
const words = (text: string) => text.split(" ").filter(Boolean);

/** Creates a group of permissions: "A: B C" is the permission A, which depends on B and C. */
const block = (...rows: string[]) =>
  ({
    title: "",
    list: rows.map((row) => {
      // "A: B C" splits into "A" and " B C", and words() removes the leading space. A row without
      // a colon gets no dependencies.
      const [key = "", dependencies = ""] = row.split(":");
      return { type: "permissions", key, title: key, description: "", dependencies: words(dependencies) };
    }),
  }) as unknown as RolesBlock;

// D, which A needs through B, comes before the direct dependencies B and C. The other rows show
// that an unknown key is still listed, that a cycle ends and includes the starting key, and that
// the first of two rows with the same key counts.
test.each([
  [["A: B C", "B: D"], "A", "D B C"],
  [["A: B C", "B: D", "C: D B"], "A", "D B C"],
  [["A: nowhere"], "A", "nowhere"],
  [["A: B", "B: C", "C: A"], "A", "A C B"],
  [["A: B", "A: C"], "A", "B"],
])("in %j, %s depends on %s, in this order", (rows, key, dependencies) =>
  expect(new Catalogue([block(...rows)]).dependenciesOf(key)).toEqual(words(dependencies)),
);

const read = "roles.module.read";
/** Only super users can grant this permission. "candidates.create" can only be granted to recruiter roles. */
const write = "roles.module.write";
const isSuperUser = false;
/**
 * The dependencies cross group borders on purpose: "hire" needs a permission of the second group,
 * and "report" needs two from different groups.
 */
const blocks = [
  block("see", "change: see", "erase: change", "hire: see candidates.create"),
  block("candidates.create: look", "look"),
  block(read, `${write}: ${read}`),
  block(`report: see ${write}`, "export: report"),
];
const catalogue = new Catalogue(blocks);

// A group that is partly selected is completed, not cleared. With "change" selected, toggling "see
// change erase hire" keeps "change" in front, then appends the missing keys, then "look", which
// "hire" needs through "candidates.create".
test.each([
  // single permissions
  ["see", "", "", "see"],
  ["change", "", "see", "change see"],
  ["erase", "see", "change", "see erase change"],
  ["see", "erase see change", "erase change", ""],
  ["see", "other see", "", "other"],
  ["change", "see change", "", "see"],
  // permissions that the user may not grant are neither listed nor changed
  ["hire", "", "look see", "hire look see"],
  ["hire", "recruiter", "look see candidates.create", "recruiter hire look see candidates.create"],
  ["report", "", `${read} see`, `report ${read} see`],
  // whole groups
  ["see change erase hire", "change", "look", "change see erase hire look"],
  ["see change erase hire", "see change erase hire report", "report", ""],
  ["report export", "report", `${read} see`, `report export ${read} see`],
  [`${read} ${write}`, `${write} ${read}`, "", write],
])("toggling %o with %o selected asks about %o and results in %o", (keys, before, additionalKeys, after) => {
  const selected = words(before);
  const change = planToggle(catalogue, words(keys), selected, (key) => isGrantable(key, selected, isSuperUser));
  expect(change.additionalKeys).toEqual(words(additionalKeys));
  expect(change.apply(selected)).toEqual(words(after));
});

// Permissions that cannot be granted don't count towards the total: with the read key selected,
// one of one is checked, so the state is "on". If nothing can be granted, it is "off", even for a
// selected key.
test.each([
  ["see change", "", "off"],
  ["see change", "see", "part"],
  ["see change", "change see", "on"],
  [`${read} ${write}`, read, "on"],
  [write, write, "off"],
  ["", "see", "off"],
])("the check box of %o with %o selected is %s", (keys, before, state) => {
  const selected = words(before);
  expect(checkStateOf(words(keys), selected, (key) => isGrantable(key, selected, isSuperUser))).toBe(state);
});

// without remembering visited permissions, this would never end
test("dependencies between hundreds of permissions are resolved quickly", () => {
  const keys = Array.from({ length: 250 }, (_, index) => `key${index}`);
  // Key number n depends on the n keys before it, so the number of paths doubles with each further
  // key.
  const tangle = new Catalogue([block(...keys.map((key, index) => `${key}: ${keys.slice(0, index).join(" ")}`))]);
  expect(planToggle(tangle, [keys[249]!], [], () => true).additionalKeys).toHaveLength(249);
  // The opposite direction: removing the first key takes the 249 keys that depend on it along.
  expect(planToggle(tangle, [keys[0]!], keys, () => true).additionalKeys).toHaveLength(249);
});
