import { calculated, declareRecord, flag, link, links, text, type RecordOf } from "../record.ts";

/** A comment on a record. Each feature with comments adds its own link: `extend(comment, { postId: link("post", { owner: true }) })`. */
export const comment = declareRecord(
  "comment",
  {
    /** Optional if files are attached. */
    text: text({ max: 10_000 }),
    /** Author; null once deleted. */
    userId: link("user"),
    /** Changed after it was sent. */
    edited: flag(),
  },
  { files: links("file") },
  calculated<{
    /** Position among the comments on the same record; the newest has 0. */
    ordering?: number;
    /** Id of the next older comment on the same record. */
    follows?: string;
  }>(),
);

export type Comment = RecordOf<typeof comment>;
