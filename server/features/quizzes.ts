import { vacancyQuizzes } from "#common/records/quiz.ts";
import type { Feature } from "../engine/feature.ts";
import { linkedTo } from "../engine/filters.ts";
import { collections } from "./quizzes/collections.ts";
import { questions } from "./quizzes/questions.ts";
import { results } from "./quizzes/results.ts";
import { tests } from "./quizzes/tests.ts";

const sections = [tests, questions, collections, results];

/** Tests: the bank of their questions, and what people know. */
export const quizzes: Feature = {
  kinds: sections.flatMap(({ kinds }) => kinds),
  routes: sections.flatMap(({ routes }) => routes),
  extensions: [{ adds: vacancyQuizzes, filters: { quizIds: linkedTo("quizzes") } }],
};
