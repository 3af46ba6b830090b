import { calculated, choice, declareRecord, flag, link, links, many, number, owned, text, type RecordOf } from "../record.ts";

/** Only active tests are given to people. */
export const quizStatuses = ["active", "block"] as const;
export type QuizStatus = (typeof quizStatuses)[number];

const ordering = number({ integer: true, min: 0 });

/** A test: questions from the company's bank, to be answered in one go. */
export const quiz = declareRecord(
  "quiz",
  {
    name: text({ required: true, max: 190, folded: true }),
    description: text({ max: 5000 }),
    status: choice(quizStatuses, { required: true, default: "active" }),
    /** The share of right answers that it takes to pass, from 0 to 1. Without one somebody decides. */
    passGrade: number({ min: 0, max: 1 }),
    /** In minutes; 0 sets no limit. */
    time: number({ integer: true, min: 0, max: 600, default: 60 }),
    /** Whoever takes it may go back to earlier questions. */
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
    /** How often it was begun. */
    submitted: number;
  }>(),
);

/** The place of a question in a test. */
export const quizQuizQuestion = declareRecord("quizQuizQuestion", {
  quizId: link("quiz", { required: true }),
  questionId: link("quizQuestion", { required: true }),
  ordering,
});

/** Who judges the results of a test. */
export const quizResponsible = declareRecord("quizResponsible", {
  quizId: link("quiz", { required: true }),
  userId: link("user", { required: true }),
  ordering,
});

export type Quiz = RecordOf<typeof quiz>;
