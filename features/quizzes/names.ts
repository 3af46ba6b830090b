// Names shared by the descriptors and stores of the sections. `one` is the singular in translation keys, such as "addQuiz".

/** Tests. */
export const tests = {
  key: "quizzes",
  one: "Quiz",
  url: "/tests",
  title: "quizzes:navMenu.tests",
  module: "quizzes",
  permissions: { read: "quizzes.tests.read", write: "quizzes.module.write" },
} as const;

/** Question bank for all tests. */
export const questions = {
  key: "quizzes.questions",
  one: "Question",
  url: "/tests/questions",
  param: "questionId",
  module: "quizzes",
  permissions: { read: "quizzes.questions.read", write: "quizzes.questions.write" },
} as const;

/** Collections of questions, which are shown beside the list of questions. */
export const collections = {
  key: "quizzes.collections",
  one: "Collection",
  url: "/tests/question-collections",
  draftType: "tests/questions-collections",
  param: "questionCollectionId",
  title: "quizzes:navMenu.collections",
  module: "quizzes",
  permissions: questions.permissions,
} as const;

/** Results of tests. */
export const results = {
  key: "quizzes.results",
  one: "Result",
  url: "/tests/results",
  param: "resultId",
  module: "quizzes",
  permissions: { read: ["quizzes.results.users.read", "quizzes.results.candidates.read"], write: "quizzes.results.users.verify" },
  hasForm: false,
} as const;
