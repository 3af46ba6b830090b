import type { LanguageCode } from "#common/api.ts";

/** Task in the client: a typical question and its instructions. */
export type Task = {
  /**
   * Subjects from `vocabulary.ts` that a question must contain, and optional ones after a "?". A question with any other subject does not
   * match.
   */
  patterns: string[];
} & Record<LanguageCode, readonly [question: string, answer: string]>;
