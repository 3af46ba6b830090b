import type { Permission } from "#common/permissions/index.ts";
import type { QuizResult } from "#common/records/quizResult.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { canSeeCandidate, visibleCandidates } from "../candidates/public.ts";

type Result = Partial<QuizResult>;

/** Selects results of tests for which the user is responsible. */
export const isResponsibleSql = "quizId IN (SELECT quizId FROM quizResponsible WHERE userId = ?)";

/** Counts the results of tests for which the user is responsible. */
export const countResultsForResponsible = (store: Store, { id }: Person): number =>
  store.first<{ count: number }>(`SELECT count(*) AS count FROM quizResult WHERE ${isResponsibleSql}`, id)!.count;

/** Checks whether a person is responsible for the test of a result. */
export const isResponsible = ({ id }: Person, { quizId }: Result, store: Store): boolean =>
  !!quizId && store.first("SELECT 1 FROM quizResponsible WHERE quizId = ? AND userId = ?", quizId, id) !== undefined;

/** Returns a rule that requires the permission for the result's respondent. If the respondent was deleted, either permission is enough. */
const byRespondent =
  (keys: { users: Permission; candidates: Permission; own: Permission }) =>
  (person: Person, { userId, candidateId }: Result, store: Store): boolean => {
    if (!canSeeCandidate(person, candidateId, store)) return false;
    if (userId) return person.can(userId === person.id ? keys.own : keys.users);
    return candidateId ? person.can(keys.candidates) : person.canAny([keys.users, keys.candidates]);
  };

const canVerify = byRespondent({
  users: "quizzes.results.users.verify",
  candidates: "quizzes.results.candidates.verify",
  own: "quizzes.results.users.self.verify",
});
/** Permission to read results on the pages of people. */
const canReadOnProfile = byRespondent({
  users: "quizzes.information.users.results.read",
  candidates: "quizzes.information.candidates.results.read",
  own: "quizzes.information.users.results.read",
});

export const canDelete = byRespondent({
  users: "quizzes.results.users.delete",
  candidates: "quizzes.results.candidates.delete",
  own: "quizzes.results.users.self.delete",
});

export const canGrade = (person: Person, result: Result, store: Store): boolean =>
  canVerify(person, result, store) || isResponsible(person, result, store);

/** Everybody who can read a result can read its answers, including the correct options. */
export const canReadResult = (person: Person, result: Result, store: Store): boolean =>
  canReadOnProfile(person, result, store) || canGrade(person, result, store);

/** Selects the results that the permissions include, the user's own, and those of tests for which the user is responsible. */
const resultsFor =
  (ofUsers: Permission[], ofCandidates: Permission[]) =>
  (context: Context): Sql | undefined => {
    const { person } = context;
    const candidateCondition = visibleCandidates(context);
    const [canReadUsers, canReadCandidates] = [person.canAny(ofUsers), person.canAny(ofCandidates)];
    if (canReadUsers && canReadCandidates && !candidateCondition) return undefined;
    const hasVisibleCandidate =
      candidateCondition && `(candidateId IS NULL OR candidateId IN (SELECT id FROM candidate WHERE ${candidateCondition.sql}))`;
    const conditions: Sql[] = [
      ...(canReadUsers ? [{ sql: "candidateId IS NULL", values: [] }] : []),
      ...(canReadCandidates
        ? [{ sql: ["userId IS NULL", hasVisibleCandidate].filter(Boolean).join(" AND "), values: candidateCondition?.values ?? [] }]
        : []),
      { sql: "userId = ?", values: [person.id] },
      { sql: isResponsibleSql, values: [person.id] },
    ];
    return { sql: conditions.map(({ sql }) => `(${sql})`).join(" OR "), values: conditions.flatMap(({ values }) => values) };
  };

/** Results shown in the list. */
export const listedResults = resultsFor(["quizzes.results.users.read"], ["quizzes.results.candidates.read"]);

/** Results that the user may open by their URL. */
export const visibleResults = resultsFor(
  ["quizzes.results.users.read", "quizzes.information.users.results.read", "quizzes.results.users.verify", "quizzes.results.users.delete"],
  [
    "quizzes.results.candidates.read",
    "quizzes.information.candidates.results.read",
    "quizzes.results.candidates.verify",
    "quizzes.results.candidates.delete",
  ],
);
