import { calculated, declareRecord, flag, link, links, text, type RecordOf } from "../record.ts";

/**
 * What somebody wrote beside a record. Each feature whose records can be talked about adds its own link to them:
 * `extend(comment, { postId: link("post", { owner: true }) })`.
 */
export const comment = declareRecord(
  "comment",
  {
    /** Nothing where a file says enough. */
    text: text({ max: 10_000 }),
    /** Who wrote it; nothing once they are gone. */
    userId: link("user"),
    /** It was changed after it had been written. */
    edited: flag(),
  },
  { files: links("file") },
  calculated<{
    /** Its place among those beside the same record: the newest one has 0. */
    ordering?: number;
    /** The one that was the newest before it. */
    follows?: string;
  }>(),
);

export type Comment = RecordOf<typeof comment>;
