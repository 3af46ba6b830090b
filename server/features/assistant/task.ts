import type { LanguageCode } from "#common/api.ts";

/** Task in the client: a typical question and its instructions. */
export type Task = {
  /**
   * Subjects that the question has to contain, as defined in `vocabulary.ts`; optional ones follow a "?". The task does not match if there are
   * others.
   */
  patterns: string[];
} & Record<LanguageCode, readonly [question: string, answer: string]>;
