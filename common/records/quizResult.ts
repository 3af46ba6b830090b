import { choice, declareRecord, flag, link, moment, number, owned, text, type RecordOf } from "../record.ts";
import { questionTypes } from "./quizQuestion.ts";

/** "finished" attempts wait for a review. */
export const quizResultStatuses = ["failed", "passed", "started", "finished"] as const;
export type QuizResultStatus = (typeof quizResultStatuses)[number];

/** Verdicts on open answers: partly correct, correct and wrong. "zero" counts like "minus", but reviewers cannot select it. */
export const answerVerdicts = ["any", "plus", "minus", "zero"] as const;
export type AnswerVerdict = (typeof answerVerdicts)[number];

const grade = number({ min: 0, max: 1 });

/** Attempt at a test by an employee or a candidate. */
export const quizResult = declareRecord(
  "quizResult",
  {
    quizId: link("quiz"),
    userId: link("user", { guards: true }),
    candidateId: link("candidate", { guards: true }),
    status: choice(quizResultStatuses, { required: true, default: "started" }),
    grade,
    note: text({ max: 5000 }),
    reviewerId: link("user"),
    assignedById: link("user"),
    /** When the link to the test was created. */
    assignedAt: moment(),
    endedAt: moment(),
  },
  { answers: owned("quizAnswer", "resultId", "questionOrdering") },
);

/** Answer with a copy of its question. */
export const quizAnswer = declareRecord(
  "quizAnswer",
  {
    resultId: link("quizResult", { required: true }),
    questionId: link("quizQuestion"),
    questionName: text(),
    questionText: text(),
    questionType: choice(questionTypes, { required: true }),
    questionOrdering: number({ integer: true }),
    text: text({ trim: false, max: 65_000 }),
    /** Score of an answer with options. */
    grade,
    /** Verdict on an open answer. */
    status: choice(answerVerdicts),
    comment: text({ max: 5000 }),
    reviewerId: link("user"),
  },
  { options: owned("quizAnswerOption", "answerId", "ordering") },
);

export const quizAnswerOption = declareRecord("quizAnswerOption", {
  answerId: link("quizAnswer", { required: true }),
  label: text(),
  correct: flag(),
  selected: flag(),
  ordering: number({ integer: true }),
});

export type QuizResult = RecordOf<typeof quizResult>;
export type QuizAnswer = RecordOf<typeof quizAnswer>;
export type QuizAnswerOption = RecordOf<typeof quizAnswerOption>;
