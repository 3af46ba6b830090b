/*
 * Builds the ordered list of permission entries for tests. A local helper puts the key "quizzes"
 * before a permission and its optional dependencies, and dividers split the list into three
 * groups: results of users, results of candidates, then tests and questions. The list is loaded on
 * demand by the descriptor of the roles block.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const entry = (permission: Permission, dependencies?: Permission[]) => permissionEntry("quizzes", permission, dependencies);
/**
 * Both dividers in the list are this same object, so it must not be changed for one place alone.
 */
const divider: PermissionEntry = { type: "divider" };
/**
 * Spread into the entry for verifying, which so depends on three permissions together with
 * "quizzes.questions.read". The entry for deleting gets this very array, not a copy.
 */
const readUserResults: Permission[] = ["quizzes.results.users.read", "quizzes.information.users.results.read"];
const readCandidateResults: Permission[] = ["quizzes.results.candidates.read", "quizzes.information.candidates.results.read"];

/** Permissions for tests, with those that they require. */
export const grants: PermissionEntry[] = [
  entry("quizzes.results.users.read"),
  entry("quizzes.information.users.results.read"),
  entry("quizzes.users.other.assign", ["quizzes.results.users.read", "quizzes.tests.read"]),
  entry("quizzes.results.users.verify", [...readUserResults, "quizzes.questions.read"]),
  entry("quizzes.results.users.delete", readUserResults),
  entry("quizzes.results.users.self.verify", ["quizzes.results.users.read", "quizzes.results.users.verify"]),
  entry("quizzes.results.users.self.delete", ["quizzes.results.users.read", "quizzes.results.users.self.verify"]),
  divider,
  entry("quizzes.results.candidates.read"),
  entry("quizzes.information.candidates.results.read"),
  // assigning tests to candidates and deleting their results also require the permission for employees' results
  entry("quizzes.candidates.assign", ["quizzes.results.users.read", "quizzes.tests.read", "candidates.information.testsForms.read"]),
  entry("quizzes.results.candidates.verify", [...readCandidateResults, "quizzes.questions.read"]),
  entry("quizzes.results.candidates.delete", ["quizzes.results.users.read", "quizzes.information.candidates.results.read"]),
  divider,
  entry("quizzes.tests.read"),
  entry("quizzes.questions.read"),
  entry("quizzes.module.write", ["quizzes.tests.read", "quizzes.questions.read"]),
  entry("quizzes.questions.write", ["quizzes.questions.read"]),
];
