/**
 * Merges the survey keys into `Permissions`, with evaluations and plain results under separate
 * prefixes.
 */
export {};

/**
 * `resultKeys` and `runKeys` pair the user and candidate variants of these strings, and
 * `recruiterOnlyPermissions` lists both keys for assigning candidates. The compiler checks all of
 * them against this union, so a renamed key has to change there too.
 */
declare module "./index.ts" {
  interface Permissions {
    surveys:
      | "surveys.candidates.assign"
      | "surveys.evaluation.candidate.assign"
      | "surveys.evaluation.read"
      | "surveys.evaluation.results.candidate.delete"
      | "surveys.evaluation.results.candidate.read"
      | "surveys.evaluation.results.candidate.verification"
      | "surveys.evaluation.results.user.delete"
      | "surveys.evaluation.results.user.read"
      | "surveys.evaluation.results.user.verification"
      | "surveys.evaluation.user.assign"
      | "surveys.evaluation.write"
      | "surveys.forms.read"
      | "surveys.information.candidates.results.read"
      | "surveys.information.users.results.other.read"
      | "surveys.module.write"
      | "surveys.results.candidates.delete"
      | "surveys.results.candidates.read"
      | "surveys.results.self.delete"
      | "surveys.results.users.delete"
      | "surveys.results.users.other.read"
      | "surveys.users.other.assign";
  }
}
