import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { QuizResult } from "#common/records/quizResult.ts";
import type { PermissionQuery } from "#core/session/can.ts";

export type Viewer = { id: Id | null; can: (query: PermissionQuery) => boolean };
type Respondent = Pick<QuizResult, "userId" | "candidateId">;
type PermissionKeys = { users: Permission; candidates: Permission; own: Permission };

/**
 * Returns a function that checks the permission for a result, which depends on whose result it is. If the respondent was deleted, the
 * permission for employees or for candidates is enough.
 */
const createPermissionCheck =
  ({ users, candidates, own }: PermissionKeys) =>
  ({ userId, candidateId }: Respondent, { id, can }: Viewer): boolean => {
    if (userId) return can(userId === id ? own : users);
    return can(candidateId ? candidates : { required: [users, candidates], compare: "some" });
  };

export const canDelete = createPermissionCheck({
  users: "quizzes.results.users.delete",
  candidates: "quizzes.results.candidates.delete",
  own: "quizzes.results.users.self.delete",
});

/** Checks whether the user may open a result without being responsible for the test. */
export const canOpenResult = createPermissionCheck({
  users: "quizzes.information.users.results.read",
  candidates: "quizzes.information.candidates.results.read",
  // there is no separate permission for one's own results
  own: "quizzes.information.users.results.read",
});

const canVerify = createPermissionCheck({
  users: "quizzes.results.users.verify",
  candidates: "quizzes.results.candidates.verify",
  own: "quizzes.results.users.self.verify",
});

type ReviewableResult = Respondent &
  Pick<QuizResult, "status"> & {
    responsible?: readonly { id: Id }[] | null;
    quiz?: { passGrade?: number | null } | null;
  };

const isResponsible = ({ responsible }: Pick<ReviewableResult, "responsible">, { id }: Viewer) =>
  !!responsible?.some((person) => person.id === id);

/** Checks whether the user may review a result, regardless of its status. */
export const canGrade = (result: ReviewableResult, viewer: Viewer) => isResponsible(result, viewer) || canVerify(result, viewer);

/**
 * Returns the review action for the menu of a result. "reVerify" is for reviewed results without a pass grade: the reviewer has decided
 * whether the test was passed, and can change that.
 */
export function reviewActionOf(result: ReviewableResult, viewer: Viewer): "verify" | "reVerify" | undefined {
  if (!canGrade(result, viewer)) return undefined;
  const isReviewed = result.status === "passed" || result.status === "failed";
  if (isReviewed && !result.quiz?.passGrade) return "reVerify";
  return result.status === "finished" || isResponsible(result, viewer) ? "verify" : undefined;
}
