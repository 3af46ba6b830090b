import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const divider = { type: "divider" } as const;
const line = (permission: Permission, ...needs: Permission[]): PermissionEntry => ({
  ...permissionEntry("surveys", permission, needs),
  tooltip: `surveys:rolesBlock.tooltip.${permission}`,
});

const forms = "surveys.forms.read";
const evaluations = "surveys.evaluation.read";
const [userResults, userAnswers] = ["surveys.results.users.other.read", "surveys.information.users.results.other.read"] as const;
const [candidateResults, candidateAnswers] = ["surveys.results.candidates.read", "surveys.information.candidates.results.read"] as const;
const [userRuns, candidateRuns] = ["surveys.evaluation.results.user.read", "surveys.evaluation.results.candidate.read"] as const;

/** Permissions for surveys, with those that they require. */
export const grants: PermissionEntry[] = [
  line(userResults),
  line(userAnswers, userResults),
  line("surveys.users.other.assign", forms, userResults, userAnswers),
  line("surveys.results.users.delete", userAnswers),
  line("surveys.results.self.delete", userAnswers),
  line(userRuns, userAnswers, evaluations),
  line("surveys.evaluation.user.assign", userRuns),
  line("surveys.evaluation.results.user.verification", userRuns),
  line("surveys.evaluation.results.user.delete", userRuns),
  divider,
  line(candidateResults),
  line(candidateAnswers, candidateResults),
  line("surveys.candidates.assign", forms, candidateResults, candidateAnswers, "candidates.information.testsForms.read"),
  line("surveys.results.candidates.delete", candidateAnswers),
  divider,
  line(candidateRuns, candidateAnswers, evaluations),
  line("surveys.evaluation.candidate.assign", candidateRuns),
  line("surveys.evaluation.results.candidate.verification", candidateRuns),
  line("surveys.evaluation.results.candidate.delete", candidateRuns),
  divider,
  line(forms),
  line("surveys.module.write", forms),
  divider,
  line(evaluations, forms),
  line("surveys.evaluation.write", evaluations),
];
