/**
 * Merges the vacancy keys into `Permissions`; writing and publishing are limited to recruiter
 * roles, the comment keys are not.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    vacancies:
      | "vacancies.comments.other.delete"
      | "vacancies.comments.read"
      | "vacancies.comments.write"
      | "vacancies.module.read"
      | "vacancies.module.write"
      | "vacancies.publications.publish";
  }
}
