import type { Id } from "#common/api.ts";
import { post, type ReactionSummary } from "#common/records/post.ts";
import { reaction } from "#common/records/reaction.ts";
import type { Context } from "../../engine/context.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { canReadPost, visiblePosts } from "./permissions.ts";

/** Everybody who can read a post sees its reactions. */
export const reactionKind: Kind<typeof reaction> = {
  record: reaction,
  read: (person, { postId }, store) => {
    const target = postId ? store.get(post, postId) : undefined;
    return !!target && canReadPost(person, target, store);
  },
  visible(context) {
    const { sql, values } = visiblePosts(context);
    return { sql: `reaction.postId IN (SELECT id FROM post WHERE ${sql})`, values };
  },
  included: ["user"],
  indexes: [["postId", "text", "userId"]],
};

type ReactionCount = { postId: Id; entity: Id; count: number; isOwn: number };

/** Returns an entry per emoji of each post, in the order of the first reactions. */
export function sumReactions(response: ResponseBuilder, context: Context, ids: Id[]): ReadonlyMap<Id, ReactionSummary[]> {
  // with a single `min()`, the database takes the other columns from the same row: `entity` is the first reaction
  const counts = context.store.all<ReactionCount>(
    `SELECT postId, id AS entity, count(*) AS count, sum(userId = ?) AS isOwn, min(_row) AS first
     FROM reaction WHERE postId IN (SELECT value FROM json_each(?)) GROUP BY postId, text ORDER BY first`,
    context.person.id,
    JSON.stringify(ids),
  );
  const firstReactions = load(
    context,
    reactionKind,
    counts.map(({ entity }) => entity),
  );
  // The permission for the post applies to its reactions, so they are not checked one by one.
  response.add({ ...reactionKind, read: undefined }, firstReactions);
  const sums = new Map<Id, ReactionSummary[]>(ids.map((id) => [id, []]));
  for (const { postId, entity, count, isOwn } of counts) sums.get(postId)!.push({ entity, count, selfReaction: isOwn > 0 });
  return sums;
}
