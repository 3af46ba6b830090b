/*
 * Connects tests to vacancies, and test results to the users and candidates who took them.
 * Vacancies hold the ids of tests, while each result refers to its person through a link field.
 */
import { extend, links, many } from "../../record.ts";
import { candidate } from "../candidate.ts";
import { user } from "../user.ts";
import { vacancy } from "../vacancy.ts";

/** Tests used by a vacancy. */
export const vacancyQuizzes = extend(vacancy, { quizzes: links("quiz") });
/** Results of tests that people took. */
export const userQuizResults = extend(user, { quizResults: many("quizResult", "userId", "-createdAt") }, ["quizResults.quiz"]);
/**
 * Newest results first, found through `candidateId` instead of `userId`.
 */
export const candidateQuizResults = extend(candidate, { quizResults: many("quizResult", "candidateId", "-createdAt") }, [
  "quizResults.quiz",
]);

declare module "../../record.ts" {
  interface Extensions {
    vacancyQuizzes: typeof vacancyQuizzes;
    userQuizResults: typeof userQuizResults;
    candidateQuizResults: typeof candidateQuizResults;
  }
}
