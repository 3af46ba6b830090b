import { declareRecord, link, text, type RecordOf } from "../record.ts";

/** One emoji that somebody has given to a post. */
export const reaction = declareRecord("reaction", {
  text: text({ required: true, max: 50 }),
  postId: link("post", { required: true }),
  userId: link("user", { required: true }),
});

export type Reaction = RecordOf<typeof reaction>;
