/*
 * Declares the survey permissions in the order of the list, split by dividers into users,
 * candidates, evaluations of candidates, forms and evaluations. Each entry names the permissions
 * it requires, which together form chains: userRuns requires userAnswers, which requires
 * userResults. A requirement may be listed further down than the entry that needs it, as with
 * forms.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const divider = { type: "divider" } as const;
/**
 * Everything after the first argument is a requirement. The tooltip key contains the full
 * permission, so a new entry needs a text under that name.
 */
const entry = (permission: Permission, ...required: Permission[]): PermissionEntry => ({
  ...permissionEntry("surveys", permission, required),
  tooltip: `surveys:rolesBlock.tooltip.${permission}`,
});

/**
 * Permissions that others require get a constant, so that an entry and its references cannot drift
 * apart.
 */
const forms = "surveys.forms.read";
const evaluations = "surveys.evaluation.read";
/**
 * Without "as const", the destructured values would widen to string and no longer fit Permission.
 */
const [userResults, userAnswers] = ["surveys.results.users.other.read", "surveys.information.users.results.other.read"] as const;
const [candidateResults, candidateAnswers] = ["surveys.results.candidates.read", "surveys.information.candidates.results.read"] as const;
const [userRuns, candidateRuns] = ["surveys.evaluation.results.user.read", "surveys.evaluation.results.candidate.read"] as const;

/** Permissions for surveys, with those that they require. */
export const grants: PermissionEntry[] = [
  entry(userResults),
  entry(userAnswers, userResults),
  entry("surveys.users.other.assign", forms, userResults, userAnswers),
  entry("surveys.results.users.delete", userAnswers),
  entry("surveys.results.self.delete", userAnswers),
  entry(userRuns, userAnswers, evaluations),
  entry("surveys.evaluation.user.assign", userRuns),
  entry("surveys.evaluation.results.user.verification", userRuns),
  entry("surveys.evaluation.results.user.delete", userRuns),
  divider,
  entry(candidateResults),
  entry(candidateAnswers, candidateResults),
  entry("surveys.candidates.assign", forms, candidateResults, candidateAnswers, "candidates.information.testsForms.read"),
  entry("surveys.results.candidates.delete", candidateAnswers),
  divider,
  entry(candidateRuns, candidateAnswers, evaluations),
  entry("surveys.evaluation.candidate.assign", candidateRuns),
  entry("surveys.evaluation.results.candidate.verification", candidateRuns),
  entry("surveys.evaluation.results.candidate.delete", candidateRuns),
  divider,
  entry(forms),
  entry("surveys.module.write", forms),
  divider,
  entry(evaluations, forms),
  entry("surveys.evaluation.write", evaluations),
];
