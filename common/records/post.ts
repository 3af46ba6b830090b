import type { Id } from "../api.ts";
import { calculated, choice, declareRecord, link, text, type RecordOf } from "../record.ts";

/** The frame of a poster, width to height. */
export const posterRatios = ["4:5", "1:1", "16:9", "3:1", "4:1"] as const;
export type PosterRatio = (typeof posterRatios)[number];

/** How much of a post's width its poster takes, in per cent. */
export const posterSizes = ["30", "40", "50", "60", "70", "80", "90", "100"] as const;
export type PosterSize = (typeof posterSizes)[number];

/** One emoji under a post. */
export type ReactionSummary = {
  /** The oldest reaction with it. */
  entity: Id;
  text: string;
  count: number;
  /** Whoever asks has given it too. */
  selfReaction: boolean;
};

/** What somebody has written on a wall: that of the company, or that of a group. */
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
    /** Of the emojis the one comes first that was given first. */
    reactions?: ReactionSummary[];
    comments?: { count: number };
  }>(),
);

export type Post = RecordOf<typeof post>;
