import type { ReactionSummary } from "#common/records/post.ts";

type Reaction = Pick<ReactionSummary, "text" | "count" | "selfReaction">;
/** Reactions that the user has added (true) or removed (false), until the service responds. */
export type PendingReactions = Readonly<Record<string, boolean>>;

/** Applies pending reactions, so that a click is visible immediately. */
export function applyPendingReactions(reactions: readonly Reaction[], pending: PendingReactions): Reaction[] {
  const existing = reactions.map(({ text, count, selfReaction }) => {
    const isActive = pending[text] ?? selfReaction;
    return { text, count: count + Number(isActive) - Number(selfReaction), selfReaction: isActive };
  });
  const added = Object.keys(pending).filter((text) => pending[text] && !reactions.some((one) => one.text === text));
  return [...existing.filter(({ count }) => count > 0), ...added.map((text) => ({ text, count: 1, selfReaction: true }))];
}
