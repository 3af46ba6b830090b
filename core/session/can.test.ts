import { expect, test } from "vitest";
import { can, type PermissionQuery } from "./can.ts";

const no = () => false;
const [read, write] = ["tags.module.read", "tags.module.write"] as const;

// `source` replaces the user's permissions, and `addition` is a further condition.
test.each<[string[], PermissionQuery, boolean]>([
  [[read], read, true],
  [[read], write, false],
  [[read, write], { required: [read, write] }, true],
  [[read], { required: [read, write] }, false],
  [[read], { required: [read, write], compare: "some" }, true],
  [[read], { required: [read], addition: no }, false],
  [[read], { required: [write], source: [write] }, true],
  [[read], { required: [read], source: [] }, false],
  // Any permission passes a query that requires none. With "some", only "all" does.
  [[read], {}, true],
  [[], {}, false],
  [[read], { compare: "some" }, false],
  [["all"], { required: [read, write] }, true],
  [["all"], { compare: "some" }, true],
  [["all"], { required: [read], addition: no }, false],
  [["all"], "owner", false],
  [["owner"], "owner", true],
  [["owner"], { required: [read], source: [], addition: no }, true],
])("a user with %j and the query %j: %s", (permissions, query, expected) => expect(can(permissions, query)).toBe(expected));
