import { calculated, choice, declareRecord, flag, link, links, many, number, owned, text, type RecordOf } from "../record.ts";

export const questionTypes = ["open", "variants"] as const;
export type QuizQuestionType = (typeof questionTypes)[number];

const ordering = number({ integer: true, min: 0 });

/** Question of the question bank. */
export const quizQuestion = declareRecord(
  "quizQuestion",
  {
    /** Name in lists. Participants see the text. */
    name: text({ required: true, max: 190, folded: true }),
    text: text({ required: true, max: 10_000 }),
    type: choice(questionTypes, { required: true, default: "open" }),
    /** Shows the options in random order. */
    shuffle: flag({ default: true }),
    /** Note for reviewers. */
    note: text({ max: 5000 }),
  },
  {
    options: owned("quizQuestionOption", "questionId", "ordering"),
    tags: links("tag"),
    collections: links("quizQuestionCollection"),
    /** One record per test that contains the question. */
    places: many("quizQuizQuestion", "questionId"),
  },
  calculated<{ quizzesCount: number }>(),
);

export const quizQuestionOption = declareRecord("quizQuestionOption", {
  questionId: link("quizQuestion", { required: true }),
  label: text({ required: true, max: 190 }),
  correct: flag(),
  ordering,
});

/** Folder of questions. */
export const quizQuestionCollection = declareRecord(
  "quizQuestionCollection",
  {
    title: text({ required: true, max: 190, folded: true }),
    parentId: link("quizQuestionCollection"),
    note: text({ max: 5000 }),
    /** Zero-based position among its siblings. */
    ordering: number({ integer: true, min: 0, required: true, default: 0 }),
  },
  { children: many("quizQuestionCollection", "parentId") },
);

export type QuizQuestion = RecordOf<typeof quizQuestion>;
export type QuizQuestionCollection = RecordOf<typeof quizQuestionCollection>;
