import type { Id } from "../api.ts";
import type { Permission } from "./index.ts";

/** The keys to what concerns employees, and to what concerns candidates. */
export type KeysByKind = { users: Permission; candidates: Permission };

/** To what was answered: to know of it, to read it, to delete it. */
export const resultKeys = {
  list: { users: "surveys.results.users.other.read", candidates: "surveys.results.candidates.read" },
  read: { users: "surveys.information.users.results.other.read", candidates: "surveys.information.candidates.results.read" },
  delete: { users: "surveys.results.users.delete", candidates: "surveys.results.candidates.delete" },
} satisfies Record<string, KeysByKind>;

/** To evaluations of somebody. */
export const runKeys = {
  read: { users: "surveys.evaluation.results.user.read", candidates: "surveys.evaluation.results.candidate.read" },
  rate: { users: "surveys.evaluation.results.user.verification", candidates: "surveys.evaluation.results.candidate.verification" },
  delete: { users: "surveys.evaluation.results.user.delete", candidates: "surveys.evaluation.results.candidate.delete" },
} satisfies Record<string, KeysByKind>;

export type Subject = { userId?: Id | null; candidateId?: Id | null };

/** One of these keys opens what concerns somebody. Where nobody is named, it may be anybody, and either is enough. */
export const keysTo = ({ users, candidates }: KeysByKind, { userId, candidateId }: Subject): Permission[] =>
  userId ? [users] : candidateId ? [candidates] : [users, candidates];

/** Whom an evaluation concerns. */
export const subjectOf = (run: { evaluateeId?: Id | null; evaluatee_candidateId?: Id | null }): Subject => ({
  userId: run.evaluateeId ?? null,
  candidateId: run.evaluatee_candidateId ?? null,
});
