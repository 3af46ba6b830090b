import type { Permission } from "#common/permissions/index.ts";
import { keysForSubject, type KeysByKind } from "#common/permissions/surveyKeys.ts";
import type { Token } from "#common/records/token.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { canSeeCandidate } from "../candidates/public.ts";
import { evaluateeOf } from "./evaluatee.ts";

/** Permissions to assign, which creates links: forms and tests by the kind of the recipient, evaluations by that of the evaluated person. */
export const assignPermissions = {
  survey: { users: "surveys.users.other.assign", candidates: "surveys.candidates.assign" },
  evaluation: { users: "surveys.evaluation.user.assign", candidates: "surveys.evaluation.candidate.assign" },
  quiz: { users: "quizzes.users.other.assign", candidates: "quizzes.candidates.assign" },
} satisfies Record<string, KeysByKind>;

const linkKeys: Record<"survey" | "quiz", Permission[]> = {
  survey: [...Object.values(assignPermissions.survey), ...Object.values(assignPermissions.evaluation)],
  quiz: Object.values(assignPermissions.quiz),
};

/** Checks whether a person can create any links to forms or to tests. `canCreateLink` checks the permission for a particular link. */
export const canCreateLinks = (person: Person, kind: keyof typeof linkKeys) => person.canAny(linkKeys[kind]);

/** Checks whether a person could create a link. A public one has no recipient, so the permission for either kind is enough. */
export function canCreateLink(person: Person, link: Partial<Token>, store: Store): boolean {
  if (!link.surveyId && !link.quizId) return false;
  const evaluatee = evaluateeOf(store, link.respondentId);
  const subject = evaluatee ?? link;
  const surveyPermissions = evaluatee ? assignPermissions.evaluation : assignPermissions.survey;
  const permissions = keysForSubject(link.quizId ? assignPermissions.quiz : surveyPermissions, subject);
  return person.canAny(permissions) && canSeeCandidate(person, subject.candidateId, store);
}

/** Condition for the links that a user could create, for lists. It does not check the candidate's office. */
export function creatableLinks({ person }: Pick<Context, "person">): Sql {
  /** Returns `keysForSubject` as SQL. */
  const isPermitted = (byKind: KeysByKind, user: string, candidate: string) =>
    `CASE WHEN ${user} IS NOT NULL THEN ${person.can(byKind.users)} WHEN ${candidate} IS NOT NULL THEN ${person.can(byKind.candidates)}
      ELSE ${person.canAny(Object.values(byKind))} END`;
  const sql = `CASE WHEN token.quizId IS NOT NULL THEN ${isPermitted(assignPermissions.quiz, "token.userId", "token.candidateId")}
    WHEN token.surveyId IS NULL THEN false
    WHEN token.respondentId IS NULL THEN ${isPermitted(assignPermissions.survey, "token.userId", "token.candidateId")}
    ELSE (SELECT ${isPermitted(assignPermissions.evaluation, "run.evaluateeId", 'run."evaluatee_candidateId"')} FROM surveyEvaluationResultRespondent AS respondent
      JOIN surveyEvaluationResult AS run ON run.id = respondent.evaluationResultsId WHERE respondent.id = token.respondentId) END`;
  return { sql, values: [] };
}

/**
 * Checks whether a person may see the URL of a link. Since anybody with the URL can answer in the recipient's name, only the recipient
 * (`userId`, or `holderId` for anonymous forms) and users who could create the link see it.
 */
export const canSeeLink = (person: Person, link: Partial<Token>, store: Store): boolean =>
  link.userId === person.id ? !link.isUntold : link.holderId === person.id || canCreateLink(person, link, store);
