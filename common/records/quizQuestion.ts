import { calculated, choice, declareRecord, flag, link, links, many, number, owned, text, type RecordOf } from "../record.ts";

export const questionTypes = ["open", "variants"] as const;
export type QuizQuestionType = (typeof questionTypes)[number];

const ordering = number({ integer: true, min: 0 });

/** A question of the company's bank, from which tests are put together. */
export const quizQuestion = declareRecord(
  "quizQuestion",
  {
    /** By which lists call it; whoever answers it reads the text. */
    name: text({ required: true, max: 190, folded: true }),
    text: text({ required: true, max: 10_000 }),
    type: choice(questionTypes, { required: true, default: "open" }),
    /** Everybody finds the options in another order. */
    shuffle: flag({ default: true }),
    /** For those who judge the answers. */
    note: text({ max: 5000 }),
  },
  {
    options: owned("quizQuestionOption", "questionId", "ordering"),
    tags: links("tag"),
    collections: links("quizQuestionCollection"),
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

/** Questions are filed in collections, which lie in one another like folders. */
export const quizQuestionCollection = declareRecord(
  "quizQuestionCollection",
  {
    title: text({ required: true, max: 190, folded: true }),
    parentId: link("quizQuestionCollection"),
    note: text({ max: 5000 }),
    /** Its place among those with the same parent, from 0. */
    ordering: number({ integer: true, min: 0, required: true, default: 0 }),
  },
  { children: many("quizQuestionCollection", "parentId") },
);

export type QuizQuestion = RecordOf<typeof quizQuestion>;
export type QuizQuestionCollection = RecordOf<typeof quizQuestionCollection>;
