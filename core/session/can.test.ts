import { expect, test } from "vitest";
import { can, type PermissionQuery } from "./can.ts";

const no = () => false;

test.each<[string[], PermissionQuery, boolean]>([
  [["a", "b"], ["a", "b"], true],
  [["a"], ["a", "b"], false],
  [["a"], { required: ["a", "b"], compare: "some" }, true],
  [["a"], { required: ["a"], addition: no }, false],
  [["a"], { required: ["b"], source: ["b"] }, true],
  [["a"], { required: ["a"], source: [] }, false],
  // a query without keys asks whether the user may do anything at all
  [["a"], [], true],
  [[], [], false],
  [["a"], { compare: "some" }, false],
  [["all"], ["a", "b"], true],
  [["all"], { compare: "some" }, true],
  [["all"], { required: ["a"], addition: no }, false],
  [["all"], ["owner"], false],
  [["owner"], ["owner", "a"], true],
  [["owner"], { required: ["a"], source: [], addition: no }, true],
])("a user with %j and the query %j: %s", (permissions, query, expected) => expect(can(permissions, query)).toBe(expected));
