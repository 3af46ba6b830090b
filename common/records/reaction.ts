import { declareRecord, link, text, type RecordOf } from "../record.ts";

/** Emoji reaction of a user to a post. */
export const reaction = declareRecord("reaction", {
  text: text({ required: true, max: 50 }),
  postId: link("post", { required: true }),
  userId: link("user", { required: true }),
});

export type Reaction = RecordOf<typeof reaction>;
