/*
 * Assembles the quizzes feature from its parts: record kinds and routes are flattened into one
 * list each, next to the settings, the handler for a person leaving and the extensions of other
 * records.
 */
import { vacancyQuizzes, candidateQuizResults, userQuizResults } from "#common/records/added/quizzes.ts";
import type { Feature } from "../engine/feature.ts";
import { linkedTo } from "../engine/filters.ts";
import { attemptKind, attemptRoutes } from "./quizzes/attempts.ts";
import { collections } from "./quizzes/collections.ts";
import { linkRoutes } from "./quizzes/links.ts";
import { quizSettings, notifySuccessors } from "./quizzes/notifications.ts";
import { questions } from "./quizzes/questions.ts";
import { results } from "./quizzes/results.ts";
import { tests } from "./quizzes/tests.ts";

/**
 * Each entry brings both `kinds` and `routes`. Links and attempts export plain route arrays, so
 * they are spread in separately below.
 */
const sections = [tests, questions, collections, results];

/** Tests: their questions, links and results. */
export const quizzes: Feature = {
  kinds: [...sections.flatMap(({ kinds }) => kinds), attemptKind],
  routes: [...sections.flatMap(({ routes }) => routes), ...linkRoutes, ...attemptRoutes],
  settings: quizSettings,
  on: { personLeaves: notifySuccessors },
  extensions: [
    { extension: vacancyQuizzes, filters: { quizIds: linkedTo("quizzes") } },
    { extension: userQuizResults },
    { extension: candidateQuizResults },
  ],
};
