/**
 * Merges the quiz keys into `Permissions`, with separate keys for the results of candidates and of
 * users.
 */
export {};

/**
 * Other tables repeat some of these strings and are checked against this union: renaming
 * "quizzes.candidates.assign" also requires a change in `recruiterOnlyPermissions`.
 */
declare module "./index.ts" {
  interface Permissions {
    quizzes:
      | "quizzes.candidates.assign"
      | "quizzes.information.candidates.results.read"
      | "quizzes.information.users.results.read"
      | "quizzes.module.write"
      | "quizzes.questions.read"
      | "quizzes.questions.write"
      | "quizzes.results.candidates.delete"
      | "quizzes.results.candidates.read"
      | "quizzes.results.candidates.verify"
      | "quizzes.results.users.delete"
      | "quizzes.results.users.read"
      | "quizzes.results.users.self.delete"
      | "quizzes.results.users.self.verify"
      | "quizzes.results.users.verify"
      | "quizzes.tests.read"
      | "quizzes.users.other.assign";
  }
}
