import type { Permission } from "#common/permissions/index.ts";
import type { Token } from "#common/records/token.ts";
import type { Person } from "../../engine/person.ts";

const keys: Record<"survey" | "quiz", Permission[]> = {
  survey: [
    "surveys.users.other.assign",
    "surveys.candidates.assign",
    "surveys.evaluation.user.assign",
    "surveys.evaluation.candidate.assign",
  ],
  quiz: ["quizzes.users.other.assign", "quizzes.candidates.assign"],
};

/** Permissions to create links to forms or tests. */
export const canCreateLinks = (person: Person, kind: keyof typeof keys) => person.canAny(keys[kind]);

/**
 * Checks whether a person may see the URL of a link. Since anybody with the URL can answer in the recipient's name, only the recipient
 * (`userId`, or `holderId` for anonymous forms) and users who can create such links see it.
 */
export const canSeeLink = (person: Person, { userId, holderId, surveyId, quizId }: Partial<Token>): boolean =>
  userId === person.id ||
  holderId === person.id ||
  (!!surveyId && canCreateLinks(person, "survey")) ||
  (!!quizId && canCreateLinks(person, "quiz"));
