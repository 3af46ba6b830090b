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

/** Who gives people links to forms, or to tests. */
export const canHandOut = (person: Person, kind: keyof typeof keys) => person.canAny(keys[kind]);

/** With a link one answers in the name of its holder: others learn that there is one, but not where it leads. */
export const canFollow = (person: Person, { userId, holderId, surveyId, quizId }: Partial<Token>): boolean =>
  userId === person.id ||
  holderId === person.id ||
  (!!surveyId && canHandOut(person, "survey")) ||
  (!!quizId && canHandOut(person, "quiz"));
