import type { ReactionSummary } from "#common/records/post.ts";
import type { Reaction } from "#common/records/reaction.ts";
import type { Joins } from "#core/records/join.ts";

/** The reactions to a post, with the oldest one for each emoji. */
export const reactionsToPosts: Joins = { reactions: { joins: { entity: "reaction" } } };

export type JoinedReactionSummary = Omit<ReactionSummary, "entity"> & { entity: Pick<Reaction, "text" | "createdAt"> | null };

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    "post.reactions": JoinedReactionSummary[];
  }
}
