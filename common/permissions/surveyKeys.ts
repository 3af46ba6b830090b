import type { Id } from "../api.ts";
import type { Permission } from "./index.ts";

/** Permissions for data of employees and of candidates. */
export type KeysByKind = { users: Permission; candidates: Permission };

/** Permissions to list, read and delete results. */
export const resultKeys = {
  list: { users: "surveys.results.users.other.read", candidates: "surveys.results.candidates.read" },
  read: { users: "surveys.information.users.results.other.read", candidates: "surveys.information.candidates.results.read" },
  delete: { users: "surveys.results.users.delete", candidates: "surveys.results.candidates.delete" },
} satisfies Record<string, KeysByKind>;

/** Permissions for evaluations. */
export const runKeys = {
  read: { users: "surveys.evaluation.results.user.read", candidates: "surveys.evaluation.results.candidate.read" },
  rate: { users: "surveys.evaluation.results.user.verification", candidates: "surveys.evaluation.results.candidate.verification" },
  delete: { users: "surveys.evaluation.results.user.delete", candidates: "surveys.evaluation.results.candidate.delete" },
} satisfies Record<string, KeysByKind>;

export type Subject = { userId?: Id | null; candidateId?: Id | null };

/** Returns the permissions for a subject, any of which is sufficient. For an unknown subject, both kinds apply. */
export function keysForSubject({ users, candidates }: KeysByKind, { userId, candidateId }: Subject): Permission[] {
  if (userId) return [users];
  return candidateId ? [candidates] : [users, candidates];
}

/** Returns the person that an evaluation is about. */
export const subjectOf = (run: { evaluateeId?: Id | null; evaluatee_candidateId?: Id | null }): Subject => ({
  userId: run.evaluateeId ?? null,
  candidateId: run.evaluatee_candidateId ?? null,
});
