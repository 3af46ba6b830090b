import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const line = (permission: Permission, dependencies?: Permission[]) => permissionEntry("quizzes", permission, dependencies);
const divider: PermissionEntry = { type: "divider" };
const ofUsers: Permission[] = ["quizzes.results.users.read", "quizzes.information.users.results.read"];
const ofCandidates: Permission[] = ["quizzes.results.candidates.read", "quizzes.information.candidates.results.read"];

/** Permissions for tests, with those that they require. */
export const grants: PermissionEntry[] = [
  line("quizzes.results.users.read"),
  line("quizzes.information.users.results.read"),
  line("quizzes.users.other.assign", ["quizzes.results.users.read", "quizzes.tests.read"]),
  line("quizzes.results.users.verify", [...ofUsers, "quizzes.questions.read"]),
  line("quizzes.results.users.delete", ofUsers),
  line("quizzes.results.users.self.verify", ["quizzes.results.users.read", "quizzes.results.users.verify"]),
  line("quizzes.results.users.self.delete", ["quizzes.results.users.read", "quizzes.results.users.self.verify"]),
  divider,
  line("quizzes.results.candidates.read"),
  line("quizzes.information.candidates.results.read"),
  line("quizzes.candidates.assign", ["quizzes.results.users.read", "quizzes.tests.read", "candidates.information.testsForms.read"]),
  line("quizzes.results.candidates.verify", [...ofCandidates, "quizzes.questions.read"]),
  line("quizzes.results.candidates.delete", ["quizzes.results.users.read", "quizzes.information.candidates.results.read"]),
  divider,
  line("quizzes.tests.read"),
  line("quizzes.questions.read"),
  line("quizzes.module.write", ["quizzes.tests.read", "quizzes.questions.read"]),
  line("quizzes.questions.write", ["quizzes.questions.read"]),
];
