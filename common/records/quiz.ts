import { calculated, choice, declareRecord, flag, link, links, many, number, owned, text, type RecordOf } from "../record.ts";

/** Only active tests can be assigned. */
export const quizStatuses = ["active", "block"] as const;
export type QuizStatus = (typeof quizStatuses)[number];

const ordering = number({ integer: true, min: 0 });

/** Test, composed of questions from the question bank. */
export const quiz = declareRecord(
  "quiz",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    status: choice(quizStatuses, { required: true, default: "active" }),
    /** Share of correct answers needed to pass, from 0 to 1. Without it, a reviewer decides. */
    passGrade: number({ min: 0, max: 1 }),
    /** Time limit in minutes; 0 for none. */
    time: number({ integer: true, min: 0, max: 600, default: 60 }),
    /** Whether earlier questions can be revisited. */
    backtrack: flag(),
  },
  {
    questions: owned("quizQuizQuestion", "quizId", "ordering"),
    responsible: owned("quizResponsible", "quizId", "ordering"),
    vacancies: links("vacancy", "quizzes"),
    results: many("quizResult", "quizId"),
    tokens: many("token", "quizId"),
  },
  calculated<{
    /** Number of attempts. */
    submitted: number;
  }>(),
);

/** Question of a test, with its position. */
export const quizQuizQuestion = declareRecord("quizQuizQuestion", {
  quizId: link("quiz", { required: true }),
  questionId: link("quizQuestion", { required: true }),
  ordering,
});

/** Reviewer of a test's results. */
export const quizResponsible = declareRecord("quizResponsible", {
  quizId: link("quiz", { required: true }),
  userId: link("user", { required: true }),
  ordering,
});

export type Quiz = RecordOf<typeof quiz>;
