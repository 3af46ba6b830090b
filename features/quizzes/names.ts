// What the sections go by: said once, for their descriptors and for their stores.

/** The tests themselves. */
export const tests = {
  key: "quizzes",
  one: "Quiz",
  address: "/tests",
  title: "quizzes:navMenu.tests",
  module: "quizzes",
  permissions: { read: "quizzes.tests.read", write: "quizzes.module.write" },
} as const;

/** The bank of questions from which tests are put together. */
export const questions = {
  key: "quizzes.questions",
  one: "Question",
  address: "/tests/questions",
  param: "questionId",
  module: "quizzes",
  permissions: { read: "quizzes.questions.read", write: "quizzes.questions.write" },
} as const;

/** What questions are filed in. They are listed beside the questions. */
export const collections = {
  key: "quizzes.collections",
  one: "Collection",
  address: "/tests/question-collections",
  param: "questionCollectionId",
  title: "quizzes:navMenu.collections",
  module: "quizzes",
  permissions: questions.permissions,
} as const;

/** What came of the tests that people took. */
export const results = {
  key: "quizzes.results",
  one: "Result",
  address: "/tests/results",
  param: "resultId",
  module: "quizzes",
  permissions: { read: ["quizzes.results.users.read", "quizzes.results.candidates.read"], write: "quizzes.results.users.verify" },
  hasForm: false,
} as const;
