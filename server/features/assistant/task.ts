import type { LanguageCode } from "#common/api.ts";

/** Something that people do with the client: a question as they put it, and how it is done. */
export type Task = {
  /**
   * What a question has to speak of, in the words of `words.ts`, for this to be its answer. What it may speak of besides stands
   * behind a "?": of anything else this task knows nothing.
   */
  asks: string[];
} & Record<LanguageCode, readonly [question: string, answer: string]>;
