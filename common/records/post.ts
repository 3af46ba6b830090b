import type { Id } from "../api.ts";
import { calculated, choice, declareRecord, link, text, type RecordOf } from "../record.ts";

/** Aspect ratios of posters, width to height. */
export const posterRatios = ["4:5", "1:1", "16:9", "3:1", "4:1"] as const;
export type PosterRatio = (typeof posterRatios)[number];

/** Poster widths in percent of the post. */
export const posterSizes = ["30", "40", "50", "60", "70", "80", "90", "100"] as const;
export type PosterSize = (typeof posterSizes)[number];

/** All reactions to a post with the same emoji. */
export type ReactionSummary = {
  /** Id of the oldest reaction, which contains the emoji. */
  entity: Id;
  count: number;
  /** Whether the current user reacted with it. */
  selfReaction: boolean;
};

/** Post on the news wall or on a group's wall. */
export const post = declareRecord(
  "post",
  {
    text: text({ required: true, max: 5000, folded: true }),
    poster: link("file"),
    posterAspectRatio: choice(posterRatios),
    posterSize: choice(posterSizes),
    userId: link("user"),
  },
  {},
  calculated<{
    /** Ordered by the first reaction with each emoji. */
    reactions?: ReactionSummary[];
    comments?: { count: number };
  }>(),
);

export type Post = RecordOf<typeof post>;
